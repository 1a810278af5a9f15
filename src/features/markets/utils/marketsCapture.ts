/*
 * Reports what a user does with market lists and favourite pairs as named capture events. The
 * functions keep no state, so a caller that reports a sort change has to pass the settings from
 * before and after it.
 */
import { captureEvent } from '#/shared/capture/core/captureRuntime';
import type { EnumValue } from '#/shared/other/core/EnumValue';
import { SortDirection } from '#/shared/other/core/sortDirection';

export const TradeCaptureFavoriteSource = {
  ChartScreen: 'chart_screen',
  MarketsScreen: 'markets_screen',
  TradeScreen: 'trade_screen',
} as const;
export type TradeCaptureFavoriteSource = EnumValue<typeof TradeCaptureFavoriteSource>;

type MarketListSortSettings = {
  showFundingRate: boolean;
  sort?: { direction: SortDirection; key: string } | null;
};

/**
 * Turns the app's sort directions into the words that the event carries.
 */
const DIRECTIONS = { [SortDirection.GreatestFirst]: 'desc', [SortDirection.GreatestLast]: 'asc' };

export function tradeCaptureMarketListSortChange({
  next,
  previous,
}: {
  next: MarketListSortSettings;
  previous: MarketListSortSettings;
}): void {
  // A sort that is null and one that is left out compare as equal, because optional chaining gives
  // undefined for both. Turning only showFundingRate on still counts as a change and is sent.
  const isSame =
    next.showFundingRate === previous.showFundingRate &&
    next.sort?.key === previous.sort?.key &&
    next.sort?.direction === previous.sort?.direction;
  if (isSame) return;

  captureEvent('mobile_trade_market_list_sort', {
    direction: next.sort ? DIRECTIONS[next.sort.direction] : null,
    key: next.sort?.key ?? null,
    showFundingRate: next.showFundingRate,
  });
}

export const tradeCaptureFavoritePairUpdate = (record: {
  action: 'add' | 'remove';
  /** The user had no favourites before. */
  emptyState: boolean;
  pair: string[];
  source: TradeCaptureFavoriteSource;
}) => captureEvent('mobile_trade_favorite_pair_update', record);

export const tradeCaptureFavoritePairClick = (record: { pair: string }) =>
  captureEvent('mobile_trade_favorite_pair_click', record);

export const tradeCaptureFavoritePairsClose = () =>
  captureEvent('mobile_trade_favorite_pairs_close');
