/*
 * Holds the convert tab that was last open and whether the landing modal has been shown, together
 * with the setters that change them.
 */
import type { ConvertType } from '#/shared/navigation/routeValues/ConvertType';
import { getOnboardingDefaultValue } from '#/shared/other/core/getOnboardingDefaultValue';
import { storeCreate } from '#/shared/other/core/store/storeCreate';

type BuyCryptoActions = {
  setLastTab: (lastTab: ConvertType) => void;
  setWasLandingModalShown: (value: boolean) => void;
};

type BuyCryptoState = {
  lastTab?: ConvertType;
  wasLandingModalShown: boolean;
  actions: BuyCryptoActions;
};

export const buyCryptoStore = storeCreate<BuyCryptoState>(
  (set) => ({
    wasLandingModalShown: getOnboardingDefaultValue(),
    actions: {
      setLastTab: (lastTab) => set({ lastTab }),
      setWasLandingModalShown: (wasLandingModalShown) => set({ wasLandingModalShown }),
    },
  }),
  {
    name: 'buyCryptoStore',
    // The actions are left out because functions can't be serialized. A new state field has to be
    // named here as well if it is to be kept.
    partialize: ({ lastTab, wasLandingModalShown }) => ({ lastTab, wasLandingModalShown }),
  },
);

export function buyCryptoStoreActions(): BuyCryptoActions {
  return buyCryptoStore.getState().actions;
}
