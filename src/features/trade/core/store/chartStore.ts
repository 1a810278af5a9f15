/*
 * Holds the chosen main and sub indicator, and the settings per indicator, in one store. The
 * actions live inside the state, so `chartStoreActions` can hand them out without subscribing to
 * anything. Each action passes `set` only the field it changes.
 */
import { type Store, storeCreate } from '#/shared/other/core/store/storeCreate';
import { defaultIndicatorSettings } from '../chart/defaultIndicatorSettings';
import { TradeIndicator } from '../chart/TradeIndicator';
import type { TradeIndicatorSettings } from '../chart/TradeIndicatorSettings';

type ChartSettings = {
  /** An indicator without an entry is at its `defaultIndicatorSettings`. */
  indicatorSettings: Partial<TradeIndicatorSettings>;
  mainIndicator: TradeIndicator | null;
  subIndicator: TradeIndicator | null;
};

type ChartActions = {
  resetSettings: (indicator: TradeIndicator) => void;
  setMainIndicator: (indicator: TradeIndicator | null) => void;
  setSettings: <Indicator extends TradeIndicator>(
    indicator: Indicator,
    settings: TradeIndicatorSettings[Indicator],
  ) => void;
  setSubIndicator: (indicator: TradeIndicator | null) => void;
};

type ChartState = ChartSettings & { actions: ChartActions };

/** The indicators on the charts and how the user set them. */
export const chartStore: Store<ChartState> = storeCreate(
  (set) => ({
    indicatorSettings: {},
    mainIndicator: null,
    subIndicator: TradeIndicator.Volume,
    actions: {
      // The entry is set to the defaults, not removed, so an entry doesn't prove that the user
      // changed something.
      resetSettings: (indicator) =>
        set(({ indicatorSettings }) => ({
          indicatorSettings: {
            ...indicatorSettings,
            [indicator]: defaultIndicatorSettings[indicator],
          },
        })),
      setMainIndicator: (mainIndicator) => set({ mainIndicator }),
      // Replaces the indicator's settings whole: nothing of its former entry is merged in, so the
      // caller must pass all of them. Entries of other indicators are carried over.
      setSettings: (indicator, settings) =>
        set(({ indicatorSettings }) => ({
          indicatorSettings: { ...indicatorSettings, [indicator]: settings },
        })),
      setSubIndicator: (subIndicator) => set({ subIndicator }),
    },
  }),
  { name: 'store.chart', version: 1 },
);

export function chartStoreActions(): ChartActions {
  return chartStore.getState().actions;
}
