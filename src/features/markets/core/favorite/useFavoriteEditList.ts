/*
 * Keeps the rows of the edit list in local state and writes each move or removal through to the
 * favourites. A new order is drawn first and then laid over the list as it stands when the save
 * runs. A removal is drawn first too, and is taken back if its save fails. Ticks live in the rows
 * alone; a save gets only names.
 */
import { useState } from 'react';
import { listArrange } from '#/shared/other/core/listArrange';
import {
  CheckboxState,
  type MarketSelection,
  marketSelectionChecked,
  marketSelectionMainState,
  marketSelectionMake,
  marketSelectionSet,
  marketSelectionSetAll,
} from './MarketSelection';
import {
  type TradeFavorite,
  tradeFavoriteRemove,
  tradeMarketListToFavoriteParams,
} from './tradeFavoriteList';
import { tradeFavoriteListSave } from './tradeFavoriteListChange';

/** Saves a new order; what was added or removed elsewhere meanwhile stays so. */
function saveOrder(rows: MarketSelection[]) {
  const names = rows.map(({ market }) => market);
  return tradeFavoriteListSave((list) => {
    const current = list.map(({ market }) => market);
    // Rows C, A, B over a current list A, C, NEW give C, A, NEW.
    return tradeMarketListToFavoriteParams(listArrange(current, names));
  });
}

/** The list in which the user sorts and removes favourites. It shows a change before it is saved. */
export function useFavoriteEditList(favorites: TradeFavorite[]) {
  // Read on the first render only: favourites that change later don't alter the rows.
  const [rows, setRows] = useState(() =>
    marketSelectionMake(favorites.map(({ market }) => market)),
  );
  const [isOrderChanged, setIsOrderChanged] = useState(false);
  const mainState = marketSelectionMainState(rows);

  function reorder(next: MarketSelection[]) {
    setIsOrderChanged(true);
    setRows(next);
    return saveOrder(next);
  }

  return {
    isOrderChanged,
    mainState,
    rows,
    onPressMoveTop: async (market: string) => {
      const row = rows.find((candidate) => candidate.market === market);
      if (row) await reorder([row, ...rows.filter((candidate) => candidate !== row)]);
    },
    dragEnd: async ({ data, from, to }: { data: MarketSelection[]; from: number; to: number }) => {
      if (from !== to) await reorder(data);
    },
    onPressCheckbox: (market: string, state: CheckboxState) =>
      setRows(marketSelectionSet(rows, market, state)),
    onPressMainCheckbox: () => {
      // A partial tick counts as not checked, so the first press ticks all rows.
      const isChecked = mainState === CheckboxState.Checked;
      const next = isChecked ? CheckboxState.Unchecked : CheckboxState.Checked;
      setRows(marketSelectionSetAll(rows, next));
    },
    /** Resolves with whether any favourite is left. */
    onPressRemoveChecked: async (): Promise<boolean> => {
      const removed = marketSelectionChecked(rows);
      const left = rows.filter(({ market }) => !removed.includes(market));
      setRows(left);
      const isSaved = await tradeFavoriteListSave((list) => tradeFavoriteRemove(list, removed));
      // Brings back the rows as they were at the press, ticks included.
      if (!isSaved) setRows(rows);
      // After a failed save nothing is gone, so the answer is true even when `left` is empty.
      return !isSaved || left.length > 0;
    },
  };
}
