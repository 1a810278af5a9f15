/*
 * Keeps two start-up flags that are changed through the setters in `actions`. `partialize` picks
 * only `wasLandingScreenShown` for saving, so the biometry flag is false again after each launch,
 * while the other falls back to the onboarding default when nothing was saved.
 */
import { getOnboardingDefaultValue } from '#/shared/other/core/getOnboardingDefaultValue';
import { storeCreate } from '#/shared/other/core/store/storeCreate';

type ChecksState = {
  /** The biometric prompt of the lock screen has been shown. */
  isBiometryAnimationActive: boolean;
  wasLandingScreenShown: boolean;
  actions: {
    setIsBiometryAnimationActive: (isBiometryAnimationActive: boolean) => void;
    setWasLandingScreenShown: (wasLandingScreenShown: boolean) => void;
  };
};

export const checksStore = storeCreate<ChecksState>(
  (set) => ({
    isBiometryAnimationActive: false,
    wasLandingScreenShown: getOnboardingDefaultValue(),
    actions: {
      setIsBiometryAnimationActive: (isBiometryAnimationActive) =>
        set({ isBiometryAnimationActive }),
      setWasLandingScreenShown: (wasLandingScreenShown) => set({ wasLandingScreenShown }),
    },
  }),
  { name: 'checksStore', partialize: ({ wasLandingScreenShown }) => ({ wasLandingScreenShown }) },
);

/**
 * Reads through `getState`, so it works outside components and subscribes to nothing.
 */
export function checksStoreActions(): ChecksState['actions'] {
  return checksStore.getState().actions;
}
