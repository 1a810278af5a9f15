import type { TradeTab } from '#/features/markets/core/market/TradeTab';
import { type Store, storeCreate } from '#/shared/other/core/store/storeCreate';
import { TradeOnboardingPart } from './TradeOnboardingPart';

/** Which parts of a tab's tour have been started. */
type TradeOnboardingFlow = { part1: boolean; part2: boolean };
type TradeOnboardingFlows = { [Tab in TradeTab]?: TradeOnboardingFlow };

type TradeOnboardingActions = {
  markPartStarted: (tab: TradeTab, part: TradeOnboardingPart) => void;
  /** Makes the second part due, unless the user knows it. */
  notifyOrderPlaced: (tab: TradeTab) => void;
  /** Lets the second part come once more. */
  replay: (tab: TradeTab) => void;
  setActivePart: (part: TradeOnboardingPart | undefined) => void;
};

type TradeOnboardingState = {
  flows: TradeOnboardingFlows;
  /** The tab whose second part is due. */
  pendingPart2: TradeTab | undefined;
  /** The part that is running. */
  activePart: TradeOnboardingPart | undefined;
  actions: TradeOnboardingActions;
};

const FLOW_NEW: TradeOnboardingFlow = { part1: false, part2: false };

/** Whoever had seen anything of the earlier tour has seen enough of it. */
function migrate(state: unknown, version: number): Partial<TradeOnboardingState> {
  if (version !== 0) return state as Partial<TradeOnboardingState>;
  const { flows } = (state ?? {}) as { flows?: object };
  const seen = Object.keys(flows ?? {}).map((tab) => [tab, { part1: true, part2: true }]);
  return { flows: Object.fromEntries(seen) };
}

export const tradeOnboardingStore: Store<TradeOnboardingState> = storeCreate(
  (set) => ({
    flows: {},
    pendingPart2: undefined,
    activePart: undefined,
    actions: {
      markPartStarted: (tab, part) =>
        set(({ flows, pendingPart2 }) => {
          const isSecond = part === TradeOnboardingPart.Two;
          const started = isSecond ? { part2: true } : { part1: true };
          return {
            flows: { ...flows, [tab]: { ...FLOW_NEW, ...flows[tab], ...started } },
            pendingPart2: isSecond ? undefined : pendingPart2,
          };
        }),
      notifyOrderPlaced: (tab) =>
        set((state) => (state.flows[tab]?.part2 ? state : { pendingPart2: tab })),
      replay: (tab) =>
        set(({ flows }) => ({ flows: { ...flows, [tab]: { part1: true, part2: false } } })),
      setActivePart: (activePart) => set({ activePart }),
    },
  }),
  { migrate, name: 'onboardingStore', partialize: ({ flows }) => ({ flows }), version: 1 },
);

export function tradeOnboardingStoreActions(): TradeOnboardingActions {
  return tradeOnboardingStore.getState().actions;
}
