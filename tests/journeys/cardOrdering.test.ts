/*
 * Orders and pays for cards from the first visit to activation, with lost answers, refused PINs,
 * failed identity checks and top-ups through a wallet. Each test has its own session and adds the
 * holder before a phone signs in. The pages are worked as a user would, while balances and cards
 * are read straight from the engine. Steps that take time at the exchange are passed by moving its
 * clock.
 */
import type { Page } from 'playwright-core';
import { DAY, SECOND } from '../../exchange/engine/clock';
import { CardAccounts, referralCodeOf } from '../../exchange/features/cryptoCard/CardAccounts';
import { cardGreetingsSkip } from './cardGreetings';
import { pinType } from './pin';
import { framePress, phoneSignedIn, type Session, sessionStart } from './session';

let session: Session;
beforeEach(async () => {
  session = await sessionStart();
});
afterEach(() => session.close());

const email = 'holder@korvex.test';

/**
 * What it gives are functions, so each call reads the state of that moment and can be used before
 * and after a payment. Without a currency, the choice of the account is left to the card product.
 */
async function holderAdd(main: Record<string, string>) {
  await session.control('account-add', { email, balances: { main } });
  const { accounts, ledger, product } = session.exchange.exchange;
  const account = accounts.byEmail(email)!;
  return {
    balance: (ticker: string) => ledger.holding(account, 'main', ticker).available.toFixed(),
    cardAccount: (currency?: string) => product(CardAccounts).of(account, currency),
  };
}

/**
 * Signs in first and loads the path last, as the script that skips the greetings works only on
 * pages loaded after it. Each call opens a phone of its own.
 */
async function phoneOpen(path: string) {
  const page = await phoneSignedIn(session, 'about:blank', email);
  await cardGreetingsSkip(page);
  await page.goto(path);
  return page;
}

async function pinChoose(page: Page, pin: string) {
  for (const title of ['Choose a card PIN', 'Repeat your PIN']) {
    // Waits for each title, or the repeated PIN could be typed while the first step is still
    // shown.
    await page.getByText(title).waitFor();
    await pinType(page, pin);
  }
}

test('an invited user opens an account, orders a physical card, pays for it once and activates it', async () => {
  const { balance, cardAccount } = await holderAdd({ EUR: '50' });
  // The code in this link belongs to nobody. It is carried along through the opening of the
  // account and refused only when the card is ordered.
  const page = await phoneOpen('/card-referral/NOBODY');
  await page.getByTestId('GoToCard').click();
  await page.getByTestId('GetCard').click();
  await page.getByTestId('TermsAccept').waitFor();
  const path = '/crypto-card/v2/accounts';
  // The account is opened, but the page doesn't hear of it.
  await session.control('fault', { path, method: 'POST', isAnswerLost: true, times: 1 });
  await page.getByTestId('TermsAccept').click();
  // The account may be there: the same page then leads to it.
  await page.getByText('We don’t know if this went through').waitFor();
  await page.getByTestId('GetCard').getByText('Go to my card').click();
  await page.getByText('Opening your account').waitFor();
  // Lets the opening finish without a real wait.
  await session.control('clock', { advance: 10 * SECOND });
  await page.getByTestId('OrderCard').click();

  await page.getByTestId('OrderTab/physical').click();
  await page.getByTestId('OrderConfirm').click();
  await page.getByText('We don’t know this referral code').waitFor();
  // An empty code is no error, so the order goes on without a referral.
  await page.getByTestId('OrderReferral').getByRole('textbox').fill('');
  await page.getByTestId('OrderConfirm').click();
  await pinChoose(page, '1234');
  await page.getByText('This PIN is too easy to guess').waitFor();
  // Nobody reads that faster, and what is typed on at once belongs to the refused PIN.
  await page.waitForTimeout(600);
  await pinChoose(page, '2580');

  await page.getByText('Choose a country').click();
  await page.getByText('Austria').click();
  // The keys serve twice: as the names of the fields on the page and as those of the address that
  // the exchange must have stored.
  const address = { address1: 'Ring 12', address2: 'Top 4', city: 'Wien', postalCode: '1010' };
  for (const [field, text] of Object.entries(address))
    await page.getByTestId(`Delivery/${field}`).fill(text);
  await page.getByTestId('Submit').click();
  await page.getByTestId('Aggregator/Express courier').click();
  // The PIN is known to the page at this point but not yet sent with a paid order. It must not be
  // in the address, the history or the storage. The word boundaries keep a longer number that
  // contains 2580 from matching.
  expect(
    await page.evaluate('location.href + JSON.stringify([history.state, localStorage])'),
  ).not.toMatch(/\b2580\b/);
  // A double press must pay once: 50 less 22 leaves 28, and a second payment would leave 6.
  await page.getByTestId('FeePay').dblclick();
  await page.getByTestId('CryptoCardOrderSuccess').waitFor();
  expect(balance('EUR')).toBe('28');
  expect(cardAccount().cards).toMatchObject([
    { delivery: { address: { ...address, country: 'AUT' } }, pin: '2580', status: 'ordered' },
  ]);

  await page.getByTestId('GoToCard').click();
  await page.getByText('We are making your card').waitFor();
  // A card that is still being made can't be activated.
  expect(await page.getByTestId('CardActivate').count()).toBe(0);

  // After a day the card can be activated. The second phone starts after the jump and so loads the
  // later state.
  await session.control('clock', { advance: DAY });
  const later = await phoneOpen('/crypto-card/dashboard');
  await later.getByTestId('CardPage/physical').scrollIntoViewIfNeeded();
  await later.getByTestId('CardActivate').click();
  await later.getByText('Your card is active').waitFor();
  expect(cardAccount().cards[0]!.status).toBe('active');
});

test('the dollar account is opened after an expired and a failed check, and takes a referral', async () => {
  const { cardAccount } = await holderAdd({});
  const page = await phoneOpen('/usd-card');
  // The identity check runs in a frame of its own, whose buttons choose how it ends.
  const verifier = (name: string) =>
    framePress(page.frameLocator('iframe').getByRole('button', { name }));
  await page.getByTestId('GetCard').click();
  // An expired session needs a restart from the page. After the failure below, the frame can be
  // answered again right away.
  await verifier('Session unavailable');
  await page.getByTestId('KycRestart').click();
  await verifier('Fail');
  await page.getByText('We couldn’t confirm your identity').waitFor();
  await verifier('Pass');

  // Closing the terms loses nothing of the check.
  await page.getByTestId('CryptoCardTermsModal').getByTestId('ModalClose').click();
  // Leads back to the terms without another check.
  await page.getByTestId('KycContinue').click();
  await page.getByTestId('TermsAccept').click();
  await page
    .getByTestId('ReferralField')
    .fill(`x/card-referral/${referralCodeOf(session.exchange.exchange.demo.main)}`);
  await page.getByTestId('ReferralApply').click();
  await page.getByTestId('ReferralApplied').waitFor();
  expect(cardAccount('USD').status).not.toBe('not_initiated');
});

test('a top-up pays the reactivation in euros, and a declined one pays nothing', async () => {
  const { balance, cardAccount } = await holderAdd({ USDT: '100' });
  await session.control('card-grant', { email });
  // The account must exist before it can be closed, so this comes after the grant.
  await session.control('card-status', { email, status: 'closed' });
  const page = await phoneOpen('/crypto-card/dashboard');
  await page.getByTestId('Reactivate').click();

  async function walletPay(name: 'Approve' | 'Decline') {
    // Waits for the popup from before the press, because it may open at once.
    const opening = page.waitForEvent('popup');
    await page.getByTestId('PlatformPayButton').click();
    const sheet = await opening;
    await sheet.getByLabel('Card').selectOption('3220');
    // The press can close the popup, so nothing that follows it there is waited for.
    await sheet.getByRole('button', { name: 'Pay' }).click({ noWaitAfter: true });
    // The bank asks on the page itself, not in the popup of the wallet.
    const bank = page.getByTestId('Deposit3DS').frameLocator('iframe');
    await framePress(bank.getByRole('button', { name }));
  }
  // Declined first, to show that the account stays closed and that the same page allows another
  // try.
  await walletPay('Decline');
  await page.getByText('Your bank declined the payment').waitFor();
  expect(cardAccount().status).toBe('closed');

  await walletPay('Approve');
  await page.getByText('Your account is active again').waitFor();
  expect(cardAccount().status).toBe('finished');
  // The top-up alone pays, and the coins on the main balance aren't touched.
  expect(balance('USDT')).toBe('100');
});

test('a sheet that is closed during its top-up orders nothing, and says where the money is', async () => {
  const { balance, cardAccount } = await holderAdd({});
  await session.control('card-grant', { email });
  const page = await phoneOpen('/crypto-card/dashboard');
  const disposable = page.getByTestId('CardPage/disposable');
  await disposable.scrollIntoViewIfNeeded();
  await disposable.getByTestId('DetailsToggle').click();
  const opening = page.waitForEvent('popup');
  await page.getByTestId('PlatformPayButton').click();
  const wallet = await opening;
  // Closes the sheet while the wallet is still open, so the payment below arrives with no sheet
  // left to order the card.
  await page.goBack();
  await page.getByTestId('FeePay').waitFor({ state: 'hidden' });
  await wallet.getByRole('button', { name: 'Pay' }).click({ noWaitAfter: true });
  await page.getByText('Your top-up goes to your main balance').waitFor();
  // Gives the top-up time to arrive. The 9.6 euros then stay on the main balance, and the only
  // card is the one that came with the grant.
  await session.control('clock', { advance: 20 * SECOND });
  expect([balance('EUR'), cardAccount().cards.length]).toEqual(['9.6', 1]);
});

test('a paid order whose answer is lost says so, and the card appears', async () => {
  const { balance, cardAccount } = await holderAdd({ EUR: '5' });
  await session.control('card-grant', { email });
  const page = await phoneOpen('/crypto-card/dashboard');
  const path = `/crypto-card/v2/accounts/${cardAccount().id}/cards`;
  // Set on the path of this very account: the order is carried out and paid, and only its answer
  // gets lost.
  await session.control('fault', { isAnswerLost: true, method: 'POST', path });
  const disposable = page.getByTestId('CardPage/disposable');
  await disposable.scrollIntoViewIfNeeded();
  await disposable.getByTestId('DetailsToggle').click();
  await page.getByTestId('FeePay').click();
  await page.getByText('Check your cards and your main balance').waitFor();
  // The first card came with the grant, so the new one is second in the list. The page has to find
  // it by itself, as no answer named it.
  await disposable.getByText(cardAccount().cards[1]!.details.cardNumber.slice(-4)).waitFor();
  // One euro is gone from the 5, so the card was paid for once.
  expect(balance('EUR')).toBe('4');
});

test('where the card is only announced, so is its cashback', async () => {
  const page = await phoneSignedIn(session, 'about:blank');
  // The settings are put between single quotes in the script below, so they must not contain one.
  const settings = JSON.stringify({ state: { selectedRegion: 'ge' }, version: 3 });
  await page.addInitScript(
    `localStorage.setItem('storage/mmkv.default/store.devSettings', '${settings}')`,
  );
  await page.goto('/crypto-card');
  const landing = page.getByTestId('CryptoCardLanding');
  await landing.getByText('Get up to 8% back').waitFor();
  await landing.getByText('4%', { exact: true }).waitFor();
});
