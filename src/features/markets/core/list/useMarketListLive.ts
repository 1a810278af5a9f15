import type { ViewToken } from '@shopify/flash-list';
import { startTransition, useState } from 'react';
import { queryConfigSkip } from '#/shared/api/core/query/queryConfigSkip';
import { useQuery } from '#/shared/api/core/query/useQuery';
import { useDebouncedValue } from '#/shared/designSystem';
import type { EnumValue } from '#/shared/other/core/EnumValue';
import { marketDynamicMatchListQuery } from '../market/api/marketDynamicMatchListQuery';
import type { MarketMeta } from '../market/MarketMeta';
import type { MarketDynamicFresh } from '../market/marketDynamic';
import { type MarketListRow, marketListRows } from './marketListRows';
import { marketListVisibleMarkets } from './marketListVisibleMarkets';

/** Whose figures are asked for: those of all markets of the list, or of the rows on the screen. */
export const MarketListPoll = { All: 'all', Visible: 'visible' } as const;
export type MarketListPoll = EnumValue<typeof MarketListPoll>;

type Options = {
  fresh: MarketDynamicFresh | undefined;
  markets: MarketMeta[] | undefined;
  poll: MarketListPoll;
};

const VISIBLE_DEBOUNCE = 200;
const NOTHING: [] = [];

export type OnViewableRowsChanged = (info: { viewableItems: ViewToken<MarketListRow>[] }) => void;

/** Live rows of some markets. The list that shows them reports which ones are on the screen. */
export function useMarketListLive({ fresh, markets, poll }: Options): {
  rows: MarketListRow[] | undefined;
  onViewableItemsChanged: OnViewableRowsChanged;
} {
  const rows = markets && fresh && marketListRows(markets, fresh);
  const [indices, setIndices] = useState<number[]>([]);

  const visible = useDebouncedValue(marketListVisibleMarkets(rows, indices), VISIBLE_DEBOUNCE);
  const names =
    poll === MarketListPoll.All ? (markets ?? []).map(({ market }) => market).sort() : visible;
  // The answers reach the rows through the freshest figures.
  useQuery(names.length > 0 ? marketDynamicMatchListQuery({ markets: names }) : queryConfigSkip(), {
    notifyOnChangeProps: NOTHING,
  });

  return {
    rows,
    // Scrolling goes first.
    onViewableItemsChanged: ({ viewableItems }) =>
      startTransition(() => setIndices(viewableItems.flatMap(({ index }) => index ?? []))),
  };
}
