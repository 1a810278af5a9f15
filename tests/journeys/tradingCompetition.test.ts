/*
 * Follows a user through trading competitions: joining one, trading for it and finding the volume
 * in the leaderboard, then the cases of a failed load, a competition for VIPs and an unknown one.
 * The page does the steps, while the engine's executions and request log tell what really
 * happened. Each test gets a fresh session, so a fault or trade of one can't reach the next.
 */
import { Decimal } from '../../exchange/engine/decimal';
import { formatNumber } from '../../src/shared/localization/formatNumber';
import { phoneSignedIn, type Session, sessionStart } from './session';

let session: Session;
beforeEach(async () => {
  session = await sessionStart();
});
afterEach(() => session.close());

const API = '/v2/competitions/projects';

test('a user accepts the terms, trades the market and stands in the leaderboard with that volume', async () => {
  const page = await phoneSignedIn(session, '/trading-competition');
  await page.getByTestId('Competition/bitcoin-sprint').click();
  await page.getByTestId('CompetitionJoin').click();
  await page.getByTestId('TradingCompetitionTermsModal').getByTestId('Confirm').click();
  await page
    .getByTestId('TradingCompetitionDetails')
    .getByText('A place takes at least 100 USDT of volume.', { exact: true })
    .waitFor();
  await page.getByTestId('CompetitionTrade').click();

  await page.getByTestId('TooltipClose').click();
  const { demo, markets, trading } = session.exchange.exchange;
  // One percent above the rate, in whole USDT, lets the buy order fill at once: a rate of 60,000
  // gives 60,600. With 0.005 BTC, the 100 USDT for a place are reached from a price of 20,000.
  const price = new Decimal(markets.rate('BTC')).times('1.01').toFixed(0);
  await page.getByTestId('Trade/Form/price').fill(price);
  await page.getByTestId('Trade/From/amount').fill('0.005');
  await page.getByTestId('Trade/Form/submit/buy').click();
  // The wait starts before the click, since a quick answer would otherwise be missed.
  const placed = page.waitForResponse('**/v2/trade/spot/limit');
  await page.getByTestId('TradeFormConfirm').click();
  await placed;
  const { order } = trading.executions.findLast((each) => each.order.account === demo.main)!;

  await page.goto('/trading-competition/bitcoin-sprint');
  await page.getByTestId('CompetitionLeaderboardOpen').click();
  const board = page.getByTestId('TradingCompetitionLeaderboard');
  // Takes the money really exchanged, as an order can fill below its limit, and formats it with
  // the app's own function so that the texts match.
  const volume = formatNumber(order.filledMoney.toFixed(), { prec: 2 });
  await board.getByTestId('CompetitionOwnPlace').getByText(volume).waitFor();
  // The wheel scrolls what lies under the pointer, so it must be over the list first.
  await board.getByTestId('CompetitionStanding/1').hover();
  const own = board.getByTestId('CompetitionStanding/own').getByText(volume);
  while (!(await own.isVisible())) await page.mouse.wheel(0, 300);
});

test('a failed load is no missing competition, and one for VIPs leads others to the programme', async () => {
  // So many failures also outlast any retries the page makes by itself; only `reset` ends them.
  await session.control('fault', { path: `${API}/vip-cup`, status: 500, times: 100 });
  await session.control('account-add', { email: 'ann@korvex.test' });
  const page = await phoneSignedIn(session, '/trading-competition/vip-cup', 'ann@korvex.test');
  await page.getByText('The competition didn’t load').waitFor();
  await session.control('reset', {});
  await page.getByTestId('Retry').click();
  await page.getByTestId('CompetitionJoin').click();
  await page.getByTestId('GetVipStatus').click();
  await page.getByTestId('VipProgram').waitFor();
  // Joining without the status must lead to the programme and send no request. The programme is
  // awaited first, so a request would have been logged by now.
  expect(await session.control('requests', { path: `${API}/vip-cup/participate` })).toEqual([]);

  await page.goto('/trading-competition/overview/finished');
  await page.getByTestId('Competition/ether-rally').waitFor();
  await page.goto('/trading-competition/no-such');
  await page.getByTestId('SessionsUnavailable').waitFor();
});
