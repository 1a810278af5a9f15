/*
 * Checks how the trade screen's route settles on a tab and a market. The first table applies a
 * change to a current route, and the second asks which market a tab shows, with and without the
 * loaded market list. Both use one small cache whose gaps matter as much as its entries.
 */
import type { MarketMeta } from '#/features/markets/core/market/MarketMeta';
import { marketCacheMake } from '#/features/markets/core/market/marketCache';
import { marketMetaGuess } from '#/features/markets/core/market/marketMetaGuess';
import type { TradeRouteChange } from './TradeRoute';
import { tradeRouteMarketDerive } from './tradeRouteMarketDerive';
import { tradeRouteUpdate } from './tradeRouteUpdate';

/**
 * Flags override the guess made from the name, for traits such as isMargin that the cases depend
 * on.
 */
function market(name: string, flags: Partial<MarketMeta> = {}): MarketMeta {
  return { ...marketMetaGuess(name), ...flags };
}

/**
 * NEW_USDT is left out on purpose of the cases about unlisted markets, and DOGE_USDT has no margin
 * flag, so the margin tab must turn it away.
 */
const markets = marketCacheMake([
  market('DOGE_USDT'),
  market('BTC_USDT', { isMargin: true }),
  market('ETH_USDT', { isMargin: true }),
  market('ETH_EUR'),
  market('BTC_PERP'),
  market('ETH_PERP'),
  market('XAU_PERP', { isTradFiFutures: true }),
]);

// A change of market keeps the tab if that can show the new market: ETH_USDT stays on margin,
// while DOGE_USDT moves to spot. A mode named in the change is kept as given, even for BTC_PERP on
// margin.
test.each<[current: string, change: TradeRouteChange, next: string]>([
  ['margin BTC_USDT', { side: 'sell' }, 'margin BTC_USDT'],
  ['futures BTC_PERP', { market: 'BTC_USDT' }, 'spot BTC_USDT'],
  ['margin BTC_USDT', { market: 'ETH_USDT' }, 'margin ETH_USDT'],
  ['bots BTC_USDT', { market: 'ETH_USDT' }, 'bots ETH_USDT'],
  ['margin BTC_USDT', { market: 'DOGE_USDT' }, 'spot DOGE_USDT'],
  ['spot BTC_USDT', { market: 'XAU_PERP' }, 'tradFi XAU_PERP'],
  ['spot BTC_USDT', { market: 'ETH_PERP' }, 'futures ETH_PERP'],
  ['spot BTC_PERP', { market: 'BTC_PERP' }, 'futures BTC_PERP'],
  ['futures BTC_PERP', { market: 'NEW_USDT' }, 'futures NEW_USDT'],
  ['spot BTC_USDT', { market: 'BTC_PERP', mode: 'margin' }, 'margin BTC_PERP'],
])('from %s, %j leads to %s', (current, change, next) => {
  // The cast only satisfies the compiler; the table supplies other tabs too.
  const [mode, name] = current.split(' ') as ['spot', string];
  const route = tradeRouteUpdate({ market: name, mode }, change, markets);
  expect(`${route.mode} ${route.market}`).toBe(next);
});

// On margin, ETH_EUR becomes its twin ETH_USDT when the list is there. Without the list, only
// futures or not can be guessed from the name, so ETH_EUR stays. XAU_PERP on spot has no listed
// twin and falls back to BTC_USDT.
test.each<[mode: string, market: string, withList: string, withoutList: string]>([
  ['spot', 'BTC_PERP', 'BTC_USDT', 'BTC_USDT'],
  ['spot', 'NEW_USDT', 'NEW_USDT', 'NEW_USDT'],
  ['spot', 'XAU_PERP', 'BTC_USDT', 'BTC_USDT'],
  ['margin', 'ETH_EUR', 'ETH_USDT', 'ETH_EUR'],
  ['margin', 'DOGE_USDT', 'BTC_USDT', 'DOGE_USDT'],
  ['margin', 'NEW_USDT', 'BTC_USDT', 'NEW_USDT'],
  ['futures', 'ETH_EUR', 'ETH_PERP', 'BTC_PERP'],
  ['futures', 'XAU_PERP', 'BTC_PERP', 'XAU_PERP'],
  ['futures', 'DOGE_USDT', 'BTC_PERP', 'BTC_PERP'],
  ['tradFi', 'BTC_PERP', 'XAU_PERP', 'BTC_PERP'],
  ['tradFi', 'nonsense', 'XAU_PERP', 'XAU_PERP'],
])('on the %s tab %s becomes %s', (mode, name, withList, withoutList) => {
  const route = { market: name, mode: mode as 'spot' };
  expect(tradeRouteMarketDerive(route, markets)).toBe(withList);
  expect(tradeRouteMarketDerive(route)).toBe(withoutList);
});
