/*
 * Holds a tick for each market on offer and adds the ticked ones to the favourites in one save. A
 * press with nothing ticked shows an error and marks the rows instead of saving. Only a successful
 * save clears the ticks and calls `onAdded`.
 */
import { useState } from 'react';
import { toastErrorShow } from '#/shared/designSystem';
import { t } from '#/shared/localization/t';
import {
  TradeCaptureFavoriteSource,
  tradeCaptureFavoritePairUpdate,
} from '../../utils/marketsCapture';
import {
  CheckboxState,
  marketSelectionChecked,
  marketSelectionMake,
  marketSelectionSet,
  marketSelectionSetAll,
} from './MarketSelection';
import { tradeFavoriteAdd } from './tradeFavoriteList';
import { tradeFavoriteListSave } from './tradeFavoriteListChange';

/** Markets that the user picks and then adds to the favourites together. */
export function useFavoriteSelection(markets: string[], onAdded?: () => void) {
  // Made from the first `markets`; a different list is taken up only after a save.
  const [selection, setSelection] = useState(() => marketSelectionMake(markets));

  async function handlePressFavorites() {
    const pair = marketSelectionChecked(selection);
    if (pair.length === 0) {
      toastErrorShow(t('favorites.empty.toastErrorEmpty'));
      setSelection(marketSelectionSetAll(selection, CheckboxState.Error));
      return;
    }
    // The event is captured in here because `emptyState` needs the current list, before the pair
    // joins it.
    const isSaved = await tradeFavoriteListSave((list) => {
      tradeCaptureFavoritePairUpdate({
        action: 'add',
        emptyState: list.length === 0,
        pair,
        source: TradeCaptureFavoriteSource.MarketsScreen,
      });
      return tradeFavoriteAdd(list, pair);
    });
    // The ticks stay after a failure, so the same markets can be tried again.
    if (!isSaved) return;
    setSelection(marketSelectionMake(markets));
    onAdded?.();
  }

  return {
    handlePressFavorites,
    handleSelectMarket: (market: string, isSelected: boolean) => {
      const state = isSelected ? CheckboxState.Checked : CheckboxState.Unchecked;
      setSelection(marketSelectionSet(selection, market, state));
    },
    selection,
  };
}

export type FavoriteSelection = ReturnType<typeof useFavoriteSelection>;
