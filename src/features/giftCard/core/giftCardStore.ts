import { getOnboardingDefaultValue } from '#/shared/other/core/getOnboardingDefaultValue';
import { storeCreate } from '#/shared/other/core/store/storeCreate';

type GiftCardState = {
  wasLandingScreenShown: boolean;
  actions: { setWasLandingScreenShown: (wasLandingScreenShown: boolean) => void };
};

export const giftCardStore = storeCreate<GiftCardState>(
  (set) => ({
    wasLandingScreenShown: getOnboardingDefaultValue(),
    actions: {
      setWasLandingScreenShown: (wasLandingScreenShown) => set({ wasLandingScreenShown }),
    },
  }),
  { name: 'giftCardStore' },
);

export function giftCardStoreActions(): GiftCardState['actions'] {
  return giftCardStore.getState().actions;
}
