/*
 * Opens the Lite history on entries whose details are known beforehand. The first test makes a
 * conversion on the page and an investment by request, takes a deposit from the exchange in the
 * same process, and finds each by its id or its amount. The second checks that hidden amounts stay
 * hidden there, and that the way into the pro history leads back.
 */
import { conversionMake } from './conversionMake';
import { phoneSignedIn, type Session, sessionStart } from './session';

let session: Session;
beforeAll(async () => {
  session = await sessionStart();
});
afterAll(() => session.close());

test('what was just converted, invested and received opens its details', async () => {
  const page = await phoneSignedIn(session, '/?appMode=lite');
  const { exchange } = session.exchange;
  // The id returned here names the conversion's row in the list below.
  const conversion = await conversionMake(page);
  const path = '/v2/smart/flex-plans/investments/USDT/invest';
  // Invests through the page's login. The status is checked at once, as a refusal would otherwise
  // show only as a missing row much later.
  expect((await page.request.post(path, { data: { amount: '60' } })).status()).toBe(200);
  // The demo account has to come with at least one deposit, or the `!` further down would not
  // hold.
  const [deposit] = exchange.deposits.of(exchange.demo.main);

  await page.getByTestId('LiteMainTransactions').waitFor();
  await page.getByTestId('History').first().click();
  const rows = page.getByTestId('LiteHistoryRows');
  await rows.getByTestId(`LiteHistoryMoney/${deposit!.id}`).click();
  await page.getByTestId('HistoryDepositDetails').waitFor();
  await page.goBack();
  await page.getByTestId('LiteHistoryCategory/convert').click();
  await page.getByTestId(`LiteHistoryConvert/${conversion}`).click();
  // An exact match, so that "125 USDT" would not do.
  await page.getByTestId('LiteHistoryDetailsTable').getByText('25 USDT', { exact: true }).waitFor();
  await page.goBack();
  await page.getByTestId('LiteHistoryCategory/earn').click();
  // The investment's row is found by its amount, which is why the history must have no other entry
  // of exactly 60 USDT here.
  await page.getByText('60 USDT', { exact: true }).click();
  await page.getByTestId('EarnPlanDetails').waitFor();
});

test('hidden amounts are hidden here too; the pro page opens the pro history, and Back returns', async () => {
  const page = await phoneSignedIn(session, '/?appMode=lite');
  await page.getByTestId('BalanceHide').click();
  await page.getByTestId('History').first().click();
  // The rows have to be there before their text is taken, since an empty list would show no
  // amounts either.
  await page.getByTestId('LiteHistoryDay').first().waitFor();
  const rows = await page.getByTestId('LiteHistoryRows').innerText();
  expect(rows).toContain('Received');
  // Looks for a digit right before a ticker; the tickers themselves may stay visible.
  expect(rows).not.toMatch(/\d (USDT|BTC|SOL)/);

  await page.getByTestId('LiteHistoryCategory/pro').click();
  await page.getByTestId('OpenHistoryInPro').click();
  await page.getByTestId('HistorySubTab/deposit').waitFor();
  // The way back leaves the pro history first, and from there the app offers Lite again.
  await page.goBack();
  await page.getByText('Go back to Lite').click();
  await page.getByTestId('LiteMain').waitFor();
});
