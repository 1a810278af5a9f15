import type { EnumValue } from '#/shared/other/core/EnumValue';
import { SortDirection, sortDirectionFlip } from '#/shared/other/core/sortDirection';

export const MarketListSortKey = {
  Change: 'change',
  FundingRate: 'fundingRate',
  Name: 'name',
  Price: 'price',
  Volume: 'volume',
} as const;
export type MarketListSortKey = EnumValue<typeof MarketListSortKey>;

export type MarketListSort = { key: MarketListSortKey; direction: SortDirection };

export type MarketListSortSettings = {
  /** Absent for the user's own order of favourites and the exchange's order elsewhere. */
  sort?: MarketListSort;
  /** Rows show the funding rate in place of the change. */
  showFundingRate: boolean;
};

const LABELS: Record<MarketListSortKey, string> = {
  [MarketListSortKey.Change]: 'markets.column.change',
  [MarketListSortKey.FundingRate]: 'markets.column.rate',
  [MarketListSortKey.Name]: 'markets.column.name',
  [MarketListSortKey.Price]: 'markets.column.price',
  [MarketListSortKey.Volume]: 'markets.column.volume',
};

export function marketListSortKeyLabel(
  key: MarketListSortKey | null | undefined,
  translate: (key: string) => string,
): string {
  return translate(key ? LABELS[key] : 'markets.sort.userOrder');
}

/** The key of the words for a direction: names begin with A where figures begin with the greatest. */
export function marketListSortDirectionKey({ direction, key }: MarketListSort): string {
  const isDown = direction === SortDirection.GreatestFirst;
  if (key === MarketListSortKey.Name) return isDown ? 'global.sort.aToZ' : 'global.sort.zToA';
  return isDown ? 'global.sort.highestFirst' : 'global.sort.lowestFirst';
}

/** The figure that rows show below the price: what is shown is what can be sorted by. */
export function marketListFigureKey(showFundingRate: boolean): MarketListSortKey {
  return showFundingRate ? MarketListSortKey.FundingRate : MarketListSortKey.Change;
}

/** Shows the funding rate or the change; a list that was sorted by one is then sorted by the other. */
export function marketListSortSetFigure(
  { sort, showFundingRate: previous }: MarketListSortSettings,
  showFundingRate: boolean,
): MarketListSortSettings {
  const isFigure = sort?.key === marketListFigureKey(previous);
  return {
    showFundingRate,
    sort: isFigure ? { ...sort, key: marketListFigureKey(showFundingRate) } : sort,
  };
}

/** Begins with the greatest; choosing the same key again turns the order round. */
export function marketListSortSelect(
  settings: MarketListSortSettings,
  key: MarketListSortKey | undefined,
): MarketListSortSettings {
  const { sort } = settings;
  if (!key) return { ...settings, sort: undefined };
  const direction =
    sort?.key === key ? sortDirectionFlip(sort.direction) : SortDirection.GreatestFirst;
  return { ...settings, sort: { key, direction } };
}
