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
      enterDemoMode: () => set({ isDemoMode: true }),
      exitDemoMode: () => set({ isDemoMode: false }),
    },
  }),
  { name: 'botDemoStore', version: 0, partialize: ({ isDemoMode }) => ({ isDemoMode }) },
);
