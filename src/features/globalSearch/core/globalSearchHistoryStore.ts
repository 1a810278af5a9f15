/*
 * Keeps a short list of picked tickers in a store, together with the actions that change it.
 */
import { storeCreate } from '#/shared/other/core/store/storeCreate';

const HISTORY_LENGTH = 5;

type HistoryState = {
  /** The tickers that were picked, the newest first. */
  historyValues: string[];
  actions: { clearHistory: () => void; setNewHistoryValue: (value: string) => void };
};

function updateHistory(history: string[], value: string): string[] {
  // Removing the old entry first avoids duplicates: picking B from A, B, C gives B, A, C. A sixth
  // ticker pushes out the oldest.
  return [value, ...history.filter((each) => each !== value)].slice(0, HISTORY_LENGTH);
}

export const globalSearchHistoryStore = storeCreate<HistoryState>(
  (set) => ({
    historyValues: [],
    actions: {
      clearHistory: () => set({ historyValues: [] }),
      setNewHistoryValue: (value) =>
        set(({ historyValues }) => ({ historyValues: updateHistory(historyValues, value) })),
    },
  }),
  { name: 'globalSearchHistoryStore' },
);

/**
 * Reads the actions without subscribing to the store.
 */
export function globalSearchHistoryStoreActions(): HistoryState['actions'] {
  return globalSearchHistoryStore.getState().actions;
}
