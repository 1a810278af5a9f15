/** A favourite market; the smaller its priority, the further up it stands. */
export type TradeFavorite = { market: string; priority: number };

/** Puts markets at the end; those already there stay where they are. */
export function tradeFavoriteAdd(
  list: TradeFavorite[] | null | undefined,
  markets: string[],
): TradeFavorite[] {
  const current = list ?? [];
  const next = Math.max(current.length, ...current.map(({ priority }) => priority + 1));
  const names = new Set(current.map(({ market }) => market));
  const added = [...new Set(markets)].filter((market) => !names.has(market));
  return [...current, ...added.map((market, index) => ({ market, priority: next + index }))];
}

export function tradeFavoriteRemove(list: TradeFavorite[], markets: string[]): TradeFavorite[];
export function tradeFavoriteRemove(
  list: TradeFavorite[] | null | undefined,
  markets: string[],
): TradeFavorite[] | undefined;
export function tradeFavoriteRemove(list: TradeFavorite[] | null | undefined, markets: string[]) {
  return list?.filter(({ market }) => !markets.includes(market));
}

/** A changed list with what has been added and removed elsewhere since it was read as `known`. */
export function tradeFavoriteMerge(
  changed: TradeFavorite[],
  { current, known }: { current: TradeFavorite[]; known: TradeFavorite[] },
): TradeFavorite[] {
  const names = current.map(({ market }) => market);
  const knownNames = known.map(({ market }) => market);
  const removed = knownNames.filter((name) => !names.includes(name));
  const added = names.filter((name) => !knownNames.includes(name));
  return tradeFavoriteAdd(tradeFavoriteRemove(changed, removed), added);
}

/** The favourites for markets in their new order. */
export function tradeMarketListToFavoriteParams(markets: string[]): TradeFavorite[] {
  return markets.map((market, priority) => ({ market, priority }));
}

/** Offered to those who have no favourites yet. */
export const TRADE_FAVORITES_SUGGESTED = [
  'BTC_USDT',
  'ETH_USDT',
  'KXT_USDT',
  'SOL_USDT',
  'ADA_USDT',
  'XRP_USDT',
  'TRX_USDT',
  'BTC_PERP',
];
