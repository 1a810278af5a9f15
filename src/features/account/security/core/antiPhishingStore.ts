import { storeCreate } from '#/shared/other/core/store/storeCreate';

type AntiPhishingActions = { setWasLandingScreenShown: (value: boolean) => void };

type AntiPhishingState = {
  /** The user has read what the code is for. */
  wasLandingScreenShown: boolean;
  actions: AntiPhishingActions;
};

export const antiPhishingStore = storeCreate<AntiPhishingState>(
  (set) => ({
    wasLandingScreenShown: false,
    actions: {
      setWasLandingScreenShown: (wasLandingScreenShown) => set({ wasLandingScreenShown }),
    },
  }),
  { name: 'antiPhishingStore' },
);

export function antiPhishingStoreActions(): AntiPhishingActions {
  return antiPhishingStore.getState().actions;
}
