/*
 * Keeps a single flag, demo mode on or off, which starts as off and is shared by whatever reads
 * the store. Components read it through a selector and change it through the actions kept in the
 * same state.
 */
import { useStore } from '#/shared/designSystem';
import { storeCreate } from '#/shared/other/core/store/storeCreate';

type BotDemoState = {
  /** Bots are made with play money. */
  isDemoMode: boolean;
  actions: { enterDemoMode: () => void; exitDemoMode: () => void };
};

export const botDemoStore = storeCreate<BotDemoState>(
  (set) => ({
    isDemoMode: false,
    actions: {
      // Only the flag is given, which relies on `set` merging it in and leaving `actions` in
      // place.
      enterDemoMode: () => set({ isDemoMode: true }),
      exitDemoMode: () => set({ isDemoMode: false }),
    },
  }),
  { name: 'botDemoStore' },
);

export function useBotDemoStore<Slice>(selector: (state: BotDemoState) => Slice): Slice {
  return useStore(botDemoStore, selector);
}

export function useBotDemoActions(): BotDemoState['actions'] {
  // Neither action replaces the `actions` object, so this selection stays the same when the flag
  // flips.
  return useBotDemoStore(({ actions }) => actions);
}
