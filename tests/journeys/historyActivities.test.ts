/*
 * Follows an open order from the activities to the order history, and turns a history list into a
 * downloaded file. Orders are placed by request while the page is already open, so the list has to
 * take them up without a reload. The tests share one session, which is closed after the last of
 * them.
 */
import { reportDownload } from './reportDownload';
import { phoneSignedIn, type Session, sessionStart } from './session';

let session: Session;
beforeAll(async () => {
  session = await sessionStart();
});
afterAll(() => session.close());

test('an order is cancelled from the activities, and the footer leads to it in the history', async () => {
  const page = await phoneSignedIn(session, '/activities');
  // The empty list must be on screen first. The order that follows can then only appear through an
  // update of the open page.
  await page.getByText('No open orders').first().waitFor();
  const data = { amount: '0.002', market: 'BTC_USDT', price: '40000', side: 2 };
  // The id from the answer ties the row in the activities to the row in the history.
  const { orderId } = await (await page.request.post('/v2/trade/spot/limit', { data })).json();

  const order = page.getByTestId('TabPage-orders').getByTestId(`TradeOrder-${orderId}`);
  await order.getByTestId('Cancel').click();
  await page.getByTestId('TradeOrderCancelModal').getByTestId('TradeOrderCancelConfirm').click();
  // The row has to leave the list of open orders before its history is looked up.
  await order.waitFor({ state: 'detached' });

  await page.getByTestId('TabPage-orders').getByTestId('ActivitiesHistory').click();
  const rows = page.getByTestId('HistoryList/orders');
  await rows.getByText('Cancelled').first().waitFor();
  expect(await rows.getByTestId(`HistoryOrder/${orderId}`).innerText()).toContain('0.002 BTC');
});

test('a list becomes a file under the reports, with the same filters', async () => {
  const page = await phoneSignedIn(session, '/history/main/investments');
  await page.getByTestId('HistoryList/investment').getByTestId('HistoryFilterDate').waitFor();
  const saved = await reportDownload(session, page, new Date().toISOString().slice(0, 10));
  expect(saved.suggestedFilename()).toMatch(/^Export\(investment\).+\.xlsx$/);
});
