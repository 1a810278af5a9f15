/*
 * Walks a phone-sized journey through each way of paying in and checks the outcome twice: on the
 * page and in the exchange's own books, which run within reach of the test. One session serves all
 * the tests, so `customer` makes an account per test, and holdings and deposits never mix. The
 * payment helpers build on each other: `walletPay` picks a card in the sheet that `walletOpen`
 * brings up, and `bankDecide` then answers on the bank's page inside the app. Faults, held
 * payments and dropped connections are set through `session.control` just before the step they
 * should hit.
 */
import type { Page } from 'playwright-core';
import { framePress, phoneSignedIn, type Session, sessionStart } from './session';

let session: Session;
beforeAll(async () => {
  session = await sessionStart();
});
afterAll(() => session.close());

/** A new user with nothing in their account. */
async function customer(name: string, path: string) {
  // Emails derive from the name, so each test passes a name of its own: 'wallet', 'card',
  // 'patient', 'away', 'zen'.
  const email = `${name}@korvex.test`;
  await session.control('account-add', { email, balances: { main: {} } });
  const { accounts, deposits, ledger } = session.exchange.exchange;
  const account = accounts.byEmail(email)!;
  return {
    email,
    page: await phoneSignedIn(session, path, email),
    // Asks the ledger at each call, so the same function serves before and after a payment. It
    // gives text, which lets '98.25' be compared exactly.
    balance: (ticker: string) => ledger.holding(account, 'main', ticker).available.toFixed(),
    statuses: () => deposits.of(account).map(({ status }) => status),
  };
}

/** Opens the wallet's sheet from the Google Pay button. */
async function walletOpen(page: Page): Promise<Page> {
  await page.getByTestId('PlatformPayButton').click();
  await page.getByTestId('SwissDisclaimer').click();
  // The wait starts before the click that opens the sheet. Started afterwards, it could miss a
  // popup that had already come.
  const opening = page.waitForEvent('popup');
  await page.getByTestId('SwissDisclaimerAccept').click();
  return opening;
}

async function walletPay(page: Page, card: string) {
  const sheet = await walletOpen(page);
  await sheet.getByLabel('Card').selectOption(card);
  // The click returns without waiting for any navigation that it sets off in the sheet.
  await sheet.getByRole('button', { name: 'Pay' }).click({ noWaitAfter: true });
}

function bankDecide(page: Page, name: 'Approve' | 'Decline') {
  const bank = page.getByTestId('Deposit3DS').frameLocator('iframe');
  return framePress(bank.getByRole('button', { name }));
}

async function buyTabOpen(name: string) {
  // The amount of 100 comes with the address, so a first purchase can be submitted without filling
  // it in.
  const user = await customer(name, '/crypto/buy/BTC/EUR?amount=100');
  await user.page.getByTestId('BuyCryptoLandingStart').click();
  return user;
}

test('a deposit by Google Pay is credited once, and only when the bank approves', async () => {
  const { balance, page, statuses } = await customer('wallet', '/deposit?ticker=EUR');
  await page.getByTestId('DepositAmount').fill('100');
  // Of 100 paid, 98.25 is promised before any payment. The ledger must show the same figure in the
  // end.
  await page.getByTestId('DepositCredited').getByText('98.25').waitFor();
  // Closing the sheet unpaid must neither block the next attempt nor leave a deposit behind: the
  // list at the end holds just the two that were paid for.
  await (await walletOpen(page)).close();

  // Many requests have no body, and `postData()` gives null for them, hence the empty text. The
  // wait begins before paying so that the request can't slip by.
  const paying = page.waitForRequest((request) => /googlePay/.test(request.postData() ?? ''));
  await walletPay(page, '3220');
  expect((await paying).postDataJSON().beneficiary.deviceSessionId).toMatch(/^dsid_/);
  await bankDecide(page, 'Decline');
  await page.getByTestId('DepositSetback/declined').waitFor();
  // Read only after the page has told of the refusal, so a credit made in spite of it would show
  // here.
  expect(balance('EUR')).toBe('0');

  await walletPay(page, '3220');
  await bankDecide(page, 'Approve');
  await page.getByTestId('DepositSuccess').waitFor();
  expect(balance('EUR')).toBe('98.25');
  // Newest first: the approved attempt stands before the declined one.
  expect(statuses()).toEqual(['success', 'canceled']);
});

test('a new user adds a card, accepts the terms and buys bitcoin through the bank’s page', async () => {
  const { balance, page } = await buyTabOpen('card');
  await page.getByTestId('BuyCrypto/method').click();
  await page.getByTestId('Method/newCard').click();
  // Each key is also the end of a field's test ID, so the loop below needs no second list. The
  // number's last four digits come back as '**** 3220'.
  const fields = {
    cardNumber: '4000000000003220',
    expiryDate: '12/99',
    firstName: 'Ann',
    lastName: 'Lee',
    line1: 'Pylimo 1',
    city: 'Vilnius',
    zip: '01141',
  };
  for (const [name, text] of Object.entries(fields))
    await page.getByTestId(`AddCard/${name}`).fill(text);
  await page.getByTestId('AddCard/country').click();
  await page.getByTestId('Country/AT').click();
  // This takes back the wish to save the card. It still pays for this purchase, but the method is
  // Google Pay again afterwards.
  await page.getByTestId('AddCard/savedCard').click();
  const path = '/v2/settings/billing-address';
  // Only one answer gets lost, so the first press ends in the message and the second goes through
  // with the fields as they were, without filling them again.
  await session.control('fault', { path, method: 'POST', isAnswerLost: true, times: 1 });
  await page.getByTestId('AddCard/submit').click();
  await page.getByText('It’s safe to try again').waitFor();
  await page.getByTestId('AddCard/submit').click();

  await page.getByTestId('BuyCrypto/method').getByText('**** 3220').waitFor();
  await page.getByTestId('BuyCrypto/submit').click();
  await page.getByTestId('TermsAccept').click();
  await page.getByTestId('CardCvv').fill('123');
  await page.getByTestId('BuyCryptoConfirm/pay').click();
  await bankDecide(page, 'Approve');

  const told = await page
    .getByTestId('BuyCryptoSuccessModal')
    .getByText('You bought')
    .textContent();
  // The account began with nothing, so its whole BTC holding is what this purchase brought, and
  // the text must name exactly that.
  expect(told).toBe(`You bought ${balance('BTC')} BTC`);
  await page.getByTestId('Done').click();
  // The card wasn't saved.
  await page.getByTestId('BuyCrypto/method').getByText('Google Pay').waitFor();
});

test('a purchase is told its own end, and a lost answer isn’t called a failure', async () => {
  const { email, page, statuses } = await buyTabOpen('patient');
  const pending = page.getByTestId('BuyCryptoPendingModal');
  // Keeps this customer's payments open until the test ends them itself, so it can choose which of
  // the two ends first.
  await session.control('payment-hold', { email });
  const path = '/v2/crypto-buy/deposits/EUR_GOOGLE_PAY/BTC';
  // Used up by the first purchase; the second one gets its answer and reaches the pending window.
  await session.control('fault', { path, method: 'POST', isAnswerLost: true, times: 1 });
  await page.getByTestId('BuyCrypto/submit').click();
  await page.getByTestId('TermsAccept').click();
  await walletPay(page, '4242');
  await page.getByText('We don’t know if this went through').waitFor();
  await page.getByTestId('BuyCryptoConfirmModal').waitFor({ state: 'detached' });
  const { accounts, deposits } = session.exchange.exchange;
  // Picked while there is just one deposit. Once the second exists, it takes the first place in
  // the list.
  const [first] = deposits.of(accounts.byEmail(email)!);

  await page.getByTestId('BuyCrypto/fiat').fill('100');
  await page.getByTestId('BuyCrypto/submit').click();
  await walletPay(page, '4242');
  await pending.waitFor();
  // The older purchase succeeds while the page waits for the newer one, and the newer one is then
  // declined. The window must report the decline, not the success that came in first.
  await session.control('payment-settle', { email, id: first!.id });
  await session.control('payment-decline', { email });
  await page.getByTestId('BuyCryptoFailedModal').waitFor();
  // `count()` doesn't wait, so it proves something only because the failure is already showing.
  // The first purchase's success has its turn after Escape.
  expect(await page.getByTestId('BuyCryptoSuccessModal').count()).toBe(0);
  await page.keyboard.press('Escape');
  await page.getByTestId('BuyCryptoSuccessModal').waitFor();
  expect(statuses()).toEqual(['canceled', 'success']);
});

test('a purchase left on the bank’s page stays open, and its end is told though the socket missed it', async () => {
  const { email, page } = await buyTabOpen('away');
  await page.getByTestId('BuyCrypto/submit').click();
  await page.getByTestId('TermsAccept').click();
  await walletPay(page, '3220');
  // A button inside the frame shows that the bank's page has really come before the user leaves
  // it.
  await page.getByTestId('Deposit3DS').frameLocator('iframe').getByRole('button').first().waitFor();
  await page.goBack();
  await page.getByText('Your payment isn’t confirmed yet').waitFor();

  const { accounts, deposits } = session.exchange.exchange;
  // The deposit is settled directly in the exchange right after the drop, so the page has to learn
  // of its end without the live message.
  await session.control('drop', {});
  deposits.settle(deposits.of(accounts.byEmail(email)!)[0]!);
  await page.getByTestId('BuyCryptoSuccessModal').waitFor();
});

test('a Zen wallet is linked and pays a deposit', async () => {
  const { balance, page } = await customer('zen', '/deposit?ticker=EUR');
  await page.getByTestId('Zen').click();
  await page.getByTestId('ZenPhone').fill('+370 612 34567');
  // Listened for on the whole browser context, and before the click, as the wallet opens in a page
  // of its own.
  const opening = page.context().waitForEvent('page');
  await page.getByTestId('Submit').click();
  const zen = await opening;
  await page.getByTestId('ZenStatus').getByText('Waiting for you').waitFor();
  await zen.getByRole('button', { name: 'Approve' }).click();
  // Without `exact`, the text would match any part of a longer one and ignore case, so 'Not
  // connected' would do as well.
  await page.getByTestId('ZenStatus').getByText('Connected', { exact: true }).waitFor();

  await page.getByTestId('ZenContinue').click();
  const provider = page.frameLocator('iframe');
  await provider.getByLabel('Amount').fill('50');
  await framePress(provider.getByRole('button', { name: 'Pay' }));
  await page.getByTestId('DepositSuccess').waitFor();
  // Of the 50 paid, 0.5 is kept.
  expect(balance('EUR')).toBe('49.5');
});
