/*
 * Shows the named markets as a live list with a checkbox state for each. Names become markets
 * through the cache, the live hook turns those into rows, and each row looks up its state by
 * market name. The selection belongs to the caller: a press is passed to onSelect, and the list
 * changes when new props come back.
 */
import { CheckboxState, type MarketSelection } from '../../core/favorite/MarketSelection';
import type { MarketListRow } from '../../core/list/marketListRows';
import { useMarketData, useMarketFiguresFresh } from '../../core/list/useMarketData';
import { MarketListPoll, useMarketListLive } from '../../core/list/useMarketListLive';
import { marketCacheGetMeta } from '../../core/market/marketCache';
import { MarketList, type MarketListComponent } from '../list/MarketList';
import { MarketListFailed } from '../list/MarketListFailed';
import { MarketListNothing } from '../list/MarketListNothing';
import { MarketFavoriteEmptyCell } from './MarketFavoriteEmptyCell';

type FavoriteSelectListProps = {
  List?: MarketListComponent;
  /** The markets to show, by name. */
  rows: string[];
  /**
   * Needs no entry for every row: a market that isn't in here is shown as unchecked.
   */
  selected: MarketSelection[];
  onSelect: (market: string, isSelected: boolean) => void;
};

/** Live markets of which several can be chosen. */
export function FavoriteSelectList({
  List,
  rows: names,
  selected,
  onSelect,
}: FavoriteSelectListProps) {
  const { cache, isFailed, retry } = useMarketData();
  // Names that the cache doesn't know are dropped, and the rest keep the order of the caller.
  const markets = names
    .map((name) => marketCacheGetMeta(cache, name))
    .filter((market) => market !== undefined);
  // While there is no cache, the hook gets that missing value instead of an empty array, so
  // loading can be told from a list with nothing in it.
  const { rows, onViewableItemsChanged } = useMarketListLive({
    fresh: useMarketFiguresFresh(),
    markets: cache && markets,
    poll: MarketListPoll.Visible,
  });
  // A map saves searching the whole selection for each row. If a market is in it twice, the later
  // state counts.
  const states = new Map(selected.map(({ market, state }) => [market, state]));
  // Comes after the hooks, which React needs to run in the same order on every render.
  if (isFailed) return <MarketListFailed onRetry={retry} />;
  return (
    <MarketList
      List={List}
      empty={<MarketListNothing />}
      onViewableItemsChanged={onViewableItemsChanged}
      renderItem={({ item }: { item: MarketListRow }) => (
        <MarketFavoriteEmptyCell
          market={item}
          onSelect={onSelect}
          state={states.get(item.market) ?? CheckboxState.Unchecked}
        />
      )}
      rows={rows}
    />
  );
}
