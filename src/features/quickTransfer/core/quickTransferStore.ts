/*
 * Holds the flags that tell which quick transfer introductions have been shown and whether shaking
 * is turned off. Components subscribe to single flags with a selector, while event handlers change
 * them through the actions, which sit in the same state next to the flags.
 */
import { getOnboardingDefaultValue } from '#/shared/other/core/getOnboardingDefaultValue';
import { storeCreate } from '#/shared/other/core/store/storeCreate';

type QuickTransferActions = Record<
  | 'setChatsOnboardingShown'
  | 'setDisabledShake'
  | 'setMainOnboardingShown'
  | 'setWasLandingScreenShown'
  | 'setWasQuickSendModalShown',
  (value: boolean) => void
>;

type QuickTransferState = {
  /** Shaking the phone opens nothing. */
  disabledShake: boolean;
  wasChatsOnboardingShown: boolean;
  wasLandingScreenShown: boolean;
  wasMainOnboardingShown: boolean;
  /** The promotion on the codes screen. */
  wasQuickSendModalShown: boolean;
  actions: QuickTransferActions;
};

/**
 * The four shown flags start from the shared onboarding default, whereas `disabledShake` starts as
 * false: shaking works until the user turns it off.
 */
export const quickTransferStore = storeCreate<QuickTransferState>(
  (set) => ({
    disabledShake: false,
    wasChatsOnboardingShown: getOnboardingDefaultValue(),
    wasLandingScreenShown: getOnboardingDefaultValue(),
    wasMainOnboardingShown: getOnboardingDefaultValue(),
    wasQuickSendModalShown: getOnboardingDefaultValue(),
    actions: {
      setChatsOnboardingShown: (wasChatsOnboardingShown) => set({ wasChatsOnboardingShown }),
      setDisabledShake: (disabledShake) => set({ disabledShake }),
      setMainOnboardingShown: (wasMainOnboardingShown) => set({ wasMainOnboardingShown }),
      setWasLandingScreenShown: (wasLandingScreenShown) => set({ wasLandingScreenShown }),
      setWasQuickSendModalShown: (wasQuickSendModalShown) => set({ wasQuickSendModalShown }),
    },
  }),
  { name: 'quickTransferStore' },
);

/**
 * Reads the actions without subscribing to the store, so event handlers can call it outside
 * rendering.
 */
export function quickTransferStoreActions(): QuickTransferActions {
  return quickTransferStore.getState().actions;
}
