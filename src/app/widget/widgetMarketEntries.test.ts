/*
 * Checks the sections, the order and both filters of widgetMarketEntries with one favourite among
 * five markets.
 */
import { marketMetaGuess } from '#/features/markets/core/market/marketMetaGuess';
import { widgetMarketEntries } from './widgetMarketEntries';

/**
 * BTC_TRY has a large volume in its own currency, but at the rate of 0.02 it comes to 800 × 0.02 =
 * 16, below the 30 of BTC_USDT. USDT has no rate and counts as 1.
 */
const volumes = {
  BTC_USDT: '30',
  ETH_USDT: '200',
  SOL_USDT: '9',
  BTC_PERP: '1000',
  BTC_TRY: '800',
};
const dynamics = Object.fromEntries(
  Object.entries(volumes).map(([market, volume]) => [
    market,
    { market, volume, price: '1', dynamic: '0', min: '1', max: '1' },
  ]),
);

test.each([
  ['', 'hidden', ['favorites', 'SOL_USDT', 'all', 'ETH_USDT', 'BTC_USDT', 'BTC_TRY']],
  ['', 'enabled', ['favorites', 'SOL_USDT', 'all', 'BTC_PERP', 'ETH_USDT', 'BTC_USDT', 'BTC_TRY']],
  ['eth', 'enabled', ['all', 'ETH_USDT']],
  ['zzz', 'enabled', []],
] as const)('search "%s" with futures %s', (search, futures, expected) => {
  const entries = widgetMarketEntries({
    dynamics,
    favorites: ['SOL_USDT'],
    features: { futures },
    markets: Object.keys(volumes).map(marketMetaGuess),
    rates: { TRY: '0.02' },
    search,
  });
  expect(entries.map((each) => ('section' in each ? each.section : each.market.market))).toEqual(
    expected,
  );
});
