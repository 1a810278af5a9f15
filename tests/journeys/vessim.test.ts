/*
 * Links a browser wallet to an account in two places, the Vessim screens and the sign-in settings.
 * The wallet opens as a popup of the app, and `walletAnswer` plays its owner and returns the
 * address the app should show. Codes are then entered in the order of the modal's fields. Each
 * test has a session of its own, whose exchange is also read directly for the ledger and the
 * wallet's addresses.
 */
import type { Page } from 'playwright-core';
import { TestWallet } from '../../exchange/features/web3/testWallet';
import { addressChecksum } from '../../exchange/features/web3/Wallets';
import { phoneSignedIn, type Session, sessionStart } from './session';

let session: Session;
beforeEach(async () => {
  session = await sessionStart();
});
afterEach(() => session.close());

const email = 'totp@korvex.test';

/** Connects the test wallet's first account, and answers its request to sign. */
async function walletAnswer(page: Page, answer: 'Refuse' | 'Sign') {
  // The wait begins before the press, since the popup may open at once.
  const opened = page.waitForEvent('popup');
  await page.getByTestId('Wallet/test').click();
  const wallet = await opened;
  await wallet.getByText('Account 1').click();
  await wallet.getByText('Nonce').waitFor();
  // The window closes under the press.
  await wallet.getByRole('button', { name: answer }).evaluate((button: HTMLElement) => {
    // The timer lets `evaluate` return first. A direct click would close the window while the call
    // is still waiting for its answer.
    setTimeout(() => button.click());
  });
  await page.getByTestId('WalletSignModal').waitFor({ state: 'detached' });
  const [address] = await session.exchange.exchange.product(TestWallet).addresses();
  // Gives the mixed-case checksum form, which callers compare letter by letter with the address on
  // the screen.
  return addressChecksum(address!);
}

async function codesEnter(page: Page, testID: string, codes: unknown[]) {
  const modal = page.getByTestId(testID);
  for (const [index, code] of codes.entries()) {
    await modal.getByRole('textbox').nth(index).fill(String(code));
  }
  await modal.getByTestId('Submit').click();
}

/**
 * Asks for the code anew at each use, since one fetched earlier may have expired.
 */
const totp = async () => (await session.control('totp', { email })).code;

test('a user creates a Vessim and adds a wallet’s address, refusing once and then signing', async () => {
  const { accounts, ledger } = session.exchange.exchange;
  // Counts the account's ledger entries afresh at each call, to show at the end that none of these
  // steps booked anything.
  const entryCount = () => ledger.entries(accounts.byEmail(email)!).length;
  const entriesBefore = entryCount();
  const page = await phoneSignedIn(session, '/kx-vessim', email);
  await page.getByTestId('VessimCreateStart').click();
  await page.getByTestId('VessimTerms').click();
  await page.getByTestId('CreateVessimModal').getByTestId('Confirm').click();
  await page.getByTestId('VessimCreateModal').waitFor();
  await session.control('clock', { advance: 3000 });
  await page.getByTestId('Resolve').click();

  await page.getByTestId('VessimAddressAdd').click();
  await walletAnswer(page, 'Refuse');
  // After a refusal nothing may have been sent: there is no signature to send.
  expect(await session.control('requests', { path: '/v2/kx-vessim/address' })).toEqual([]);
  await page.getByTestId('VessimAddressAdd').click();
  const address = await walletAnswer(page, 'Sign');
  await codesEnter(page, 'TotpModal', ['000000']);
  await page.getByText('The code is wrong').waitFor();
  await codesEnter(page, 'TotpModal', [await totp()]);

  // Waiting fails when there are two.
  const listed = page.getByTestId('VessimWalletList').getByTestId('WalletAddress');
  expect(await listed.textContent()).toBe(address);
  expect(await page.getByTestId('VessimAddressCount').textContent()).toBe('2/5');
  // One challenge for the refused attempt and one for the signed, so the second attempt did not
  // reuse the first one's.
  expect(await session.control('requests', { path: '/v2/web3/auth/challenge' })).toHaveLength(2);
  expect(entryCount()).toBe(entriesBefore);
});

test('a wallet that reports its address in lower case is linked with the mailed code, and unlinked', async () => {
  const page = await phoneSignedIn(session, '/', email);
  await page.getByTestId('HomeAccount').click();
  await page.getByTestId('AccountSignIn').click();
  await page.getByTestId('Web3ConnectOpen').click();
  await page.getByTestId('Web3ConnectStart').click();
  const mailed = page.waitForResponse('**/v2/verification');
  const address = await walletAnswer(page, 'Sign');
  await mailed;
  const mail = await session.control('mail', { email });
  // The mailed code comes first because the modal asks for it in field 0.
  await codesEnter(page, 'EmailTotpModal', [mail?.code, await totp()]);
  await page.getByTestId('Web3SuccessModal').getByTestId('Resolve').click();
  expect(await page.getByTestId('WalletAddress').textContent()).toBe(address);

  await page.getByTestId('Web3Remove').click();
  await codesEnter(page, 'TotpModal', [await totp()]);
  await page.getByTestId('Web3ConnectStart').waitFor();
});

// Signs in without `email`, hence not as the account with an authenticator. The press must lead to
// the modal and on to the 2FA settings instead of a wallet window.
test('without a second factor no wallet is asked to sign', async () => {
  const page = await phoneSignedIn(session, '/kx-vessim');
  await page.getByTestId('VessimAddressAdd').click();
  await page.getByTestId('Web3TwoFaRequiredModal').getByTestId('Resolve').click();
  await page.getByTestId('Account2FA').waitFor();
});
