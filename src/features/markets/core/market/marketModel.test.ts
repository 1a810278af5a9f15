/*
 * Tests the market helpers that need nothing but plain records: merging live figures, searching,
 * and going from a market to a trade mode and back. Records are made by marketMetaGuess from a
 * name, with the margin and traditional finance flags off, so a test sets just the flags it is
 * about.
 */
import type { MarketMeta } from './MarketMeta';
import { type MarketDynamic, marketDynamicFreshAdd, marketDynamicFreshMake } from './marketDynamic';
import { marketMetaGuess } from './marketMetaGuess';
import { marketMetaMatchesSearch } from './marketMetaMatchesSearch';
import { marketFromTradeMode, marketIntoTradeMode } from './marketTradeMode';

test('figures are merged in place; the revision rises once for each merge that changes some', () => {
  const figures = (market: string, price: string): MarketDynamic => ({
    dynamic: '1',
    market,
    max: '2',
    min: '1',
    price,
    volume: '10',
  });
  const start = marketDynamicFreshMake({ A_B: figures('A_B', '1') });
  const same = marketDynamicFreshAdd(start, [
    { ...figures('A_B', '1'), extra: 1 } as MarketDynamic,
  ]);
  // The added field isn't one of the compared figures, so nothing counts as changed and the very
  // same record comes back.
  expect(same).toBe(start);

  // Figures are compared as texts, so "1.0" differs from "1". One changed and one new market in
  // the same call still raise the revision by one.
  const next = marketDynamicFreshAdd(start, [figures('A_B', '1.0'), figures('C_D', '3')]);
  expect(next).toEqual({
    data: { A_B: figures('A_B', '1.0'), C_D: figures('C_D', '3') },
    revision: 1,
  });
  expect(next.data).toBe(start.data);
});

test.each([
  ['btc', true],
  ['Bitco', true],
  ['BTC/US', true],
  ['btcusdt', true],
  [' usdt ', true],
  ['', true],
  ['tcus', false],
  ['eth', false],
  ['/', false],
])('a search for "%s" finds BTC_USDT: %s', (search, isFound) => {
  const market = { ...marketMetaGuess('BTC_USDT'), stockName: 'Bitcoin' };
  expect(marketMetaMatchesSearch(market, search)).toBe(isFound);
});

test('a margin market is traded on spot, and on margin where positions are meant', () => {
  const mode = (flags: Partial<MarketMeta>, fallback: 'futures' | 'spot') =>
    marketIntoTradeMode({ ...marketMetaGuess('BTC_USDT'), ...flags }, fallback);
  expect(mode({ isMargin: true }, 'spot')).toBe('spot');
  expect(mode({ isMargin: true }, 'futures')).toBe('margin');
  expect(mode({}, 'futures')).toBe('spot');
  expect(mode({ isFutures: true }, 'spot')).toBe('futures');
  expect(mode({ isFutures: true, isTradFiFutures: true }, 'spot')).toBe('tradFi');
});

test('a mode begins with a market that it has', () => {
  // The ending _PERP tells only that the market is futures; the flag has to be set by hand for it
  // to fit the tradFi mode. The default gold market isn't in the list below, so the first one that
  // fits is taken.
  const oil = { ...marketMetaGuess('OIL_PERP'), isTradFiFutures: true };
  expect(marketFromTradeMode('tradFi', [marketMetaGuess('BTC_PERP'), oil])).toBe('OIL_PERP');
  expect(marketFromTradeMode('futures', [oil, marketMetaGuess('BTC_PERP')])).toBe('BTC_PERP');
  expect(marketFromTradeMode('futures', [])).toBe('BTC_PERP');
});
