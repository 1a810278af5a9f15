/*
 * Holds whether rotation may open the expanded chart; it starts out allowed, and the setter sits
 * in the state beside the flag.
 */
import { type Store, storeCreate } from '#/shared/other/core/store/storeCreate';

type ExpandChartActions = { setEnableScreenRotation: (enable: boolean) => void };

type ExpandChartState = {
  /** Whether turning the phone sideways opens the expanded chart. */
  enable: boolean;
  actions: ExpandChartActions;
};

export const expandChartStore: Store<ExpandChartState> = storeCreate(
  (set) => ({
    enable: true,
    actions: { setEnableScreenRotation: (enable) => set({ enable }) },
  }),
  { name: 'expandChartStore' },
);

/**
 * Reads the state directly, so it can be called outside a component.
 */
export function expandChartStoreActions(): ExpandChartActions {
  return expandChartStore.getState().actions;
}
