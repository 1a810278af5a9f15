import { storeCreate } from '#/shared/other/core/store/storeCreate';

type AutoInvestState = {
  /** The user has seen what the product is. */
  wasLandingScreenShown: boolean;
  actions: { setWasLandingScreenShown: (value: boolean) => void };
};

export const autoInvestStore = storeCreate<AutoInvestState>(
  (set) => ({
    wasLandingScreenShown: false,
    actions: {
      setWasLandingScreenShown: (wasLandingScreenShown) => set({ wasLandingScreenShown }),
    },
  }),
  { name: 'autoInvestStore' },
);
