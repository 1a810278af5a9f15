/*
 * Checks the sorting, the division into tabs and the choice of rows in view on small fixed data.
 * Five markets cover spot, margin, futures and TradFi, and one of them has no figures. The sorting
 * tests call `marketListSorted` directly, while the tab tests go through `tabs`, which changes a
 * few shared options and reduces the result to names. The last tests need no markets, only made-up
 * rows or settings.
 */
import type { CurrencyCache } from '#/shared/currency/core/currencyCache';
import { SortDirection } from '#/shared/other/core/sortDirection';
import { FeatureStatus } from '#/shared/other/features/featureStatus';
import type { MarketMeta } from '../market/MarketMeta';
import { marketCacheMake } from '../market/marketCache';
import type { MarketDynamic, MarketDynamicMap } from '../market/marketDynamic';
import { marketMetaGuess } from '../market/marketMetaGuess';
import { MarketListSortKey, marketListSortSelect, marketListSortSetFigure } from './MarketListSort';
import { MarketListSubTab } from './MarketListSubTab';
import { MarketListTab } from './MarketListTab';
import { marketListSorted } from './marketListSorted';
import {
  MarketListFavoriteMode,
  type MarketListTabOptions,
  marketListFavoriteSubTabs,
  marketListTabMarkets,
} from './marketListTabMarkets';
import { MARKET_LIST_VISIBLE_MARGIN, marketListVisibleMarkets } from './marketListVisibleMarkets';

const { GreatestFirst, GreatestLast } = SortDirection;

function names(markets: { market: string }[]): string[] {
  return markets.map(({ market }) => market);
}

/**
 * `fundingRate` stays absent unless a case gives it, which the sorting counts as 0.
 */
function figures(market: string, values: Partial<MarketDynamic>): MarketDynamic {
  return { market, dynamic: '0', max: '0', min: '0', price: '0', volume: '0', ...values };
}

/**
 * BTC_USDT stands in both spot and margin, so one market can be seen in two tabs.
 */
const MARKETS: MarketMeta[] = [
  { ...marketMetaGuess('BTC_USDT'), isMargin: true },
  marketMetaGuess('ETH_EUR'),
  marketMetaGuess('NEW_USDT'),
  marketMetaGuess('BTC_PERP'),
  { ...marketMetaGuess('XAU_PERP'), isTradFiFutures: true },
];
const marketList = marketCacheMake(MARKETS);
/**
 * NEW_USDT has no entry: it has to come last whichever way the list is sorted.
 */
const map: MarketDynamicMap = {
  BTC_USDT: figures('BTC_USDT', { dynamic: '-2', price: '100', volume: '9' }),
  ETH_EUR: figures('ETH_EUR', { dynamic: '10', price: '90', volume: '80' }),
  BTC_PERP: figures('BTC_PERP', { dynamic: '9', fundingRate: '-0.01', price: '101', volume: '7' }),
  XAU_PERP: figures('XAU_PERP', { dynamic: '0.5', price: '5', volume: '70' }),
};

// Prices are compared after conversion: ETH_EUR is 90 × 1.2 = 108, ahead of 101 and 100. By
// funding rate only BTC_PERP differs, with -0.01; the others tie at 0 and keep the order of
// `MARKETS`, as the sort is stable.
test.each([
  ['Change', GreatestFirst, ['ETH_EUR', 'BTC_PERP', 'XAU_PERP', 'BTC_USDT', 'NEW_USDT']],
  ['Volume', GreatestLast, ['BTC_PERP', 'BTC_USDT', 'XAU_PERP', 'ETH_EUR', 'NEW_USDT']],
  ['FundingRate', GreatestLast, ['BTC_PERP', 'BTC_USDT', 'ETH_EUR', 'XAU_PERP', 'NEW_USDT']],
  ['Name', GreatestFirst, ['BTC_PERP', 'BTC_USDT', 'ETH_EUR', 'XAU_PERP', 'NEW_USDT']],
  ['Price', GreatestFirst, ['ETH_EUR', 'BTC_PERP', 'BTC_USDT', 'XAU_PERP', 'NEW_USDT']],
] as const)('sorted by %s (%d), markets without figures come last', (key, direction, expected) => {
  const sort = { direction, key: MarketListSortKey[key] };
  const sorted = marketListSorted(marketList, map, sort, { EUR: '1.2', USDT: '1' });
  expect(names(sorted)).toEqual(expected);
});

test('prices of different currencies keep their order until their rates are known', () => {
  const sort = { direction: GreatestFirst, key: MarketListSortKey.Price };
  // Without rates each price counts as 0, so the four markets with figures tie and stay in the
  // order of `MARKETS`.
  expect(names(marketListSorted(marketList, map, sort))).toEqual([
    'BTC_USDT',
    'ETH_EUR',
    'BTC_PERP',
    'XAU_PERP',
    'NEW_USDT',
  ]);
});

const features = { futures: FeatureStatus.Enabled, tradFi: FeatureStatus.Hidden };
/**
 * The favourites are in another order than `MARKETS`, which tells the two favourite modes apart,
 * and GONE_USDT is missing from the cache.
 */
const options: MarketListTabOptions = {
  currencies: {
    aliases: {},
    data: { EUR: { isFiat: true }, USDT: { isStable: true } },
  } as unknown as CurrencyCache,
  favoriteMode: MarketListFavoriteMode.UserPriority,
  favorites: ['XAU_PERP', 'BTC_PERP', 'BTC_USDT', 'GONE_USDT'].map((market, priority) => ({
    market,
    priority,
  })),
  favoriteSubTab: MarketListTab.Favorite,
  features,
  marketList,
  search: '',
  subTab: MarketListSubTab.All,
  tabs: Object.values(MarketListTab),
};

function tabs(changes: Partial<MarketListTabOptions> = {}) {
  const lists = marketListTabMarkets(MARKETS, { ...options, ...changes });
  return Object.fromEntries(Object.entries(lists).map(([tab, list]) => [tab, names(list)]));
}

test('each market stands in the tabs of its kinds', () => {
  expect(tabs()).toEqual({
    // In the user's order, without what isn't offered or no longer exists.
    favorite: ['BTC_PERP', 'BTC_USDT'],
    futures: ['BTC_PERP'],
    margin: ['BTC_USDT'],
    spot: ['BTC_USDT', 'ETH_EUR', 'NEW_USDT'],
    tradFi: ['XAU_PERP'],
  });
});

test('favourites follow the sorting, the kind chosen among them and the search', () => {
  const favoriteMode = MarketListFavoriteMode.Sorted;
  // The order of `MARKETS` now holds, so BTC_USDT comes before BTC_PERP.
  expect(tabs({ favoriteMode }).favorite).toEqual(['BTC_USDT', 'BTC_PERP']);
  expect(tabs({ favoriteSubTab: MarketListTab.Futures }).favorite).toEqual(['BTC_PERP']);
  expect(tabs({ search: 'perp' }).favorite).toEqual(['BTC_PERP']);
  // BTC_PERP leaves the favourites but stays under futures.
  expect(tabs({ onlySpot: true })).toMatchObject({ favorite: ['BTC_USDT'], futures: ['BTC_PERP'] });
});

test.each([
  [MarketListSubTab.Crypto, ['BTC_USDT', 'NEW_USDT']],
  [MarketListSubTab.Fiat, ['ETH_EUR']],
  [MarketListSubTab.Stable, ['BTC_USDT', 'NEW_USDT']],
])('spot pairs narrowed to %s; favourites stay as they are', (subTab, expected) => {
  // BTC has no entry among the currencies and USDT isn't fiat, so BTC_USDT fits both Crypto and
  // Stable.
  expect(tabs({ subTab })).toMatchObject({ favorite: ['BTC_PERP', 'BTC_USDT'], spot: expected });
});

test('favourites can be narrowed to the kinds that they hold', () => {
  const all = Object.values(MarketListTab);
  const offered = (favorites: MarketListTabOptions['favorites']) =>
    marketListFavoriteSubTabs(all, favorites, marketList, features);
  // XAU_PERP is a favourite, but its hidden feature keeps 'tradFi' from being offered. BTC_USDT
  // alone accounts for both 'spot' and 'margin'.
  expect(offered(options.favorites)).toEqual(['favorite', 'spot', 'margin', 'futures']);
  expect(offered([])).toEqual(['favorite']);
});

test('the figures of the rows in view and of a few around them are asked for', () => {
  // The names run from M10 to M39. With two digits each, their order as text is that of the rows,
  // which the checks by position rely on.
  const rows = Array.from({ length: 30 }, (_, index) => ({ market: `M${10 + index}` }));
  const at = (index: number) => rows[index]!.market;
  // The order of the indices doesn't matter: the least and the greatest, 10 and 12, widen to rows
  // 5 to 17.
  const indices = [12, 10, 11];
  const visible = marketListVisibleMarkets(rows, indices);
  expect(visible[0]).toBe(at(10 - MARKET_LIST_VISIBLE_MARGIN));
  expect(visible.at(-1)).toBe(at(12 + MARKET_LIST_VISIBLE_MARGIN));
  // A copy of the rows gives back the very same array, because the last answer is kept under the
  // `indices` object and the names are equal.
  expect(marketListVisibleMarkets([...rows], indices)).toBe(visible);

  // Thirteen rows end at index 12, so the margin is cut off there.
  expect(marketListVisibleMarkets(rows.slice(0, 13), indices).at(-1)).toBe(at(12));
  // A search has left three rows; the list hasn't reported anew yet.
  expect(marketListVisibleMarkets(rows.slice(0, 3), indices)).toEqual([at(0), at(1), at(2)]);
  expect(marketListVisibleMarkets(rows, [])).toEqual([]);
});

test('choosing a key again turns the order round, and the sorting follows the figure shown', () => {
  const first = marketListSortSelect({ showFundingRate: false }, MarketListSortKey.Change);
  const again = marketListSortSelect(first, MarketListSortKey.Change);
  expect([first, again].map(({ sort }) => sort?.direction)).toEqual([GreatestFirst, GreatestLast]);
  // The list was sorted by the change, the figure then shown, so the key moves to the funding rate
  // and the direction stays.
  expect(marketListSortSetFigure(again, true).sort).toEqual({
    direction: GreatestLast,
    key: MarketListSortKey.FundingRate,
  });
});
