import type { FlashListRef } from '@shopify/flash-list';
import { type ReactElement, useEffect, useRef } from 'react';
import type { MarketListRow } from '../../core/list/marketListRows';
import { useMarketFiguresFresh } from '../../core/list/useMarketData';
import { MarketListPoll, useMarketListLive } from '../../core/list/useMarketListLive';
import type { MarketMeta } from '../../core/market/MarketMeta';
import { MarketCell, type MarketCellProps } from '../market/MarketCell';
import { MarketList, type MarketListComponent } from './MarketList';

type MarketListPageProps = Pick<
  MarketCellProps,
  'onPress' | 'onSelectAlert' | 'showFundingRate' | 'showMoveToTop'
> & {
  List?: MarketListComponent;
  empty: ReactElement;
  footer?: ReactElement;
  /** The markets marked as favourites. */
  favoriteNames?: ReadonlySet<string>;
  /** Absent while they load. */
  markets: MarketMeta[] | undefined;
  /** Tells what the list shows: with another the list begins at its top. */
  topKey: string;
  testID?: string;
};

/** A live list of markets, each of which can be opened. */
export function MarketListPage({
  List,
  empty,
  footer,
  favoriteNames,
  markets,
  topKey,
  testID,
  ...cell
}: MarketListPageProps) {
  const list = useRef<FlashListRef<MarketListRow>>(null);
  const { rows, onViewableItemsChanged } = useMarketListLive({
    fresh: useMarketFiguresFresh(),
    markets,
    poll: MarketListPoll.Visible,
  });

  // biome-ignore lint/correctness/useExhaustiveDependencies: it is the change that counts
  useEffect(() => list.current?.scrollToOffset({ animated: false, offset: 0 }), [topKey]);

  const { onPress, onSelectAlert, showFundingRate, showMoveToTop } = cell;
  const renderItem = ({ item }: { item: MarketListRow }) => (
    <MarketCell
      isFavorite={favoriteNames?.has(item.market)}
      market={item}
      onPress={onPress}
      onSelectAlert={onSelectAlert}
      showFundingRate={showFundingRate}
      showMoveToTop={showMoveToTop}
    />
  );
  return (
    <MarketList
      List={List}
      empty={empty}
      footer={footer}
      onViewableItemsChanged={onViewableItemsChanged}
      renderItem={renderItem}
      rows={rows}
      scrollRef={list}
      testID={testID}
    />
  );
}
