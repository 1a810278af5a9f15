/*
 * Checks that the named market goes only when another one shares its ticker, and that the rest
 * keep their order.
 */
import { litePopularMarketsUnique } from './litePopularMarkets';

const markets = ['BTC_USDT', 'BTC_USDC', 'ETH_USDT'].map((market) => ({
  market,
  stockTicker: market.slice(0, 3),
}));

test.each([
  ['BTC_USDC', ['BTC_USDT', 'ETH_USDT']],
  ['ETH_USDT', ['BTC_USDT', 'BTC_USDC', 'ETH_USDT']],
  ['SOL_USDT', ['BTC_USDT', 'BTC_USDC', 'ETH_USDT']],
])('%s leaves %j', (market, left) => {
  expect(litePopularMarketsUnique(markets, market).map((each) => each.market)).toEqual(left);
});
