import { storeBuild } from '#/shared/other/core/store/storeCreate';
import { userDefaultsStorage } from '#/shared/other/utils/storage/storage';

type WidgetState = {
  /** In the order in which they were selected. */
  markets: string[];
  actions: { setWidgetMarkets: (markets: string[]) => void };
};

/** The widget's markets, kept where the widget itself reads them. */
export const widgetStore = storeBuild<WidgetState>(
  (set) => ({
    markets: [],
    actions: { setWidgetMarkets: (markets) => set({ markets }) },
  }),
  { name: 'widgetStore', version: 0, partialize: ({ markets }) => ({ markets }) },
  userDefaultsStorage,
);

export function widgetStoreActions(): WidgetState['actions'] {
  return widgetStore.getState().actions;
}
