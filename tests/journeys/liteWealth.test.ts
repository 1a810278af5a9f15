/*
 * Drives a phone page through Lite mode and checks its figures against the ledger of an exchange
 * that the test reaches directly as an object. One session serves both tests, so what a test does
 * to the exchange is still there for the next. The first test follows one deposit through a
 * conversion and a plan to the balance screen; the second makes the rates fail and looks at what
 * that screen says instead.
 */
import { phoneSignedIn, type Session, sessionStart } from './session';

let session: Session;
beforeAll(async () => {
  session = await sessionStart();
});
afterAll(() => session.close());

const SAVER = 'lite-saver@korvex.test';

/**
 * Looks the account up afresh on each call, so the figure is the one of that moment. It is
 * compared as text: '600', not '600.00'.
 */
const mainOf = (ticker: string) => {
  const { accounts, ledger } = session.exchange.exchange;
  return ledger.holding(accounts.byEmail(SAVER)!, 'main', ticker).available.toFixed();
};

test('in Lite 400 USDT become BTC and 300 a flexible plan; the balance tells where all of it is', async () => {
  await session.control('account-add', { email: SAVER, balances: { main: { USDT: '1000' } } });
  const page = await phoneSignedIn(session, '/?appMode=lite', SAVER);
  await page.getByTestId('LiteTotal').getByText('1,000.00').waitFor();

  await page.getByTestId('Tab/LiteExplore').click();
  await page.getByTestId('LitePair/USDT/BTC').click();
  await page.getByTestId('Convert/from/amount').fill('400');
  await page.getByTestId('Convert/submit').click();
  await page.getByTestId('Confirm').click();
  await page.getByTestId('Convert/SuccessModal/receive').waitFor();
  expect(mainOf('USDT')).toBe('600');

  await page.goto('/');
  await page.getByTestId('Tab/LiteEarn').click();
  await page.getByTestId('LiteEarnKind/flex').click();
  await page.getByTestId('TabPage-flex').getByTestId('LiteEarnTicker/USDT').click();
  await page.getByTestId('Lending/open/flex/amount').fill('300');
  await page.getByTestId('TabPage-flex').getByTestId('Submit').last().click();
  await page.getByTestId('EarnOpenFlexPlanModal').getByTestId('Confirm').click();
  await page.getByTestId('Earn/success/plans').click();
  await page.getByTestId('LiteEarnOverview').getByText('300.00 USDT').waitFor();

  await page.getByTestId('Tab/LiteBalance').click();
  const balance = page.getByTestId('LiteBalance');
  // 1000 − 400 = 600, so the row still counts the 300 put into the plan. The exact match keeps a
  // longer number such as 1,600 from passing.
  await balance.getByTestId('LiteBalance/USDT').getByText('600', { exact: true }).waitFor();
  // The test sets no rate, so the expected BTC is taken from the ledger.
  await balance.getByTestId('LiteBalance/BTC').getByText(mainOf('BTC')).waitFor();
  await balance.getByText('By balance').click();
  await balance.getByTestId('LiteBalance/earnFlex').getByText('300.00 USDT').waitFor();
});

test('a balance that does not load is no empty wallet', async () => {
  await session.control('fault', { path: '/v2/currencies/rates', status: 503, times: 0 });
  const page = await phoneSignedIn(session, '/?appMode=lite');
  await page.getByTestId('Tab/LiteBalance').click();
  await page.getByTestId('LiteBalance').getByText('Your balance didn’t load').waitFor();
  // count() doesn't wait, so it proves something only after the message above has appeared.
  expect(await page.getByTestId('ReceiveFunds').count()).toBe(0);
});
