/*
 * Pins how demo markets are recognised, which market a new bot starts with, and how a price change
 * is worked out.
 */
import { botCreateInitialMarket, botMarketIsDemo, getPriceChangePercent } from './botMarket';

test.each([
  ['DBTC_DUSDT', true],
  ['BTC_DECL', true],
  ['DUSDT', true],
  ['BTC_USDT', false],
])('%s is a demo market: %s', (market, isDemo) => {
  expect(botMarketIsDemo(market)).toBe(isDemo);
});

test('the route’s market holds over the demo mode', () => {
  expect(botCreateInitialMarket('ETH_USDT', true)).toBe('ETH_USDT');
  expect(botCreateInitialMarket(undefined, true)).toBe('DBTC_DUSDT');
  // An empty route market counts as none.
  expect(botCreateInitialMarket('', false)).toBe('BTC_USDT');
});

test.each([
  ['100', '129', 29],
  ['100', '90', -10],
  ['0', '5', 0],
])('from %s to %s is exactly %s percent', (from, to, percent) => {
  // `toBe` allows no rounding error: with plain numbers 29 / 100 * 100 gives 28.999999999999996.
  expect(getPriceChangePercent(from, to)).toBe(percent);
});
