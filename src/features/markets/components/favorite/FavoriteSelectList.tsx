import { marketListQuery } from '#/features/trade/core/market/api/marketListQuery';
import { marketCacheGetMeta } from '#/features/trade/core/market/marketCache';
import { useQuery } from '#/shared/api/core/query/useQuery';
import { CheckboxState, type MarketSelection } from '../../core/favorite/MarketSelection';
import type { MarketListRow } from '../../core/list/marketListRows';
import { useMarketFiguresFresh, useMarketSortFigures } from '../../core/list/useMarketFigures';
import { MarketListPoll, useMarketListLive } from '../../core/list/useMarketListLive';
import { MarketList, type MarketListComponent } from '../list/MarketList';
import { MarketListNothing } from '../list/MarketListNothing';
import { MarketFavoriteEmptyCell } from './MarketFavoriteEmptyCell';

type FavoriteSelectListProps = {
  List?: MarketListComponent;
  /** The markets to show, by name. */
  rows: string[];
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
  // Brings the first figures where no other list has.
  useMarketSortFigures();
  const { data: markets } = useQuery(marketListQuery(), {
    select: (cache) =>
      names.map((name) => marketCacheGetMeta(cache, name)).filter((market) => market !== undefined),
  });
  const { rows, onViewableItemsChanged } = useMarketListLive({
    fresh: useMarketFiguresFresh(),
    markets,
    poll: MarketListPoll.Visible,
  });
  const states = new Map(selected.map(({ market, state }) => [market, state]));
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
