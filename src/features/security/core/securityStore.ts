import { storeCreate } from '#/shared/other/core/store/storeCreate';

type SecurityState = {
  /** The app may be unlocked with the phone's fingerprint or face check. */
  hasBiometrics: boolean;
  isBiometryIdentitySaved: boolean;
  /** Off: the whole app is protected against screenshots. */
  isScreenshotEnabled: boolean;
  /** The sign-in's last step, a new PIN, is on the screen. A start that finds this set was a reload. */
  isPinDue: boolean;
  actions: {
    setHasBiometrics: (hasBiometrics: boolean) => void;
    setBiometryIdentitySaved: (isBiometryIdentitySaved: boolean) => void;
    setEnableScreenshot: (isScreenshotEnabled: boolean) => void;
    setIsPinDue: (isPinDue: boolean) => void;
  };
};

/** What the user decided about the app's safety on this phone. */
export const securityStore = storeCreate<SecurityState>(
  (set) => ({
    hasBiometrics: true,
    isBiometryIdentitySaved: false,
    isScreenshotEnabled: true,
    isPinDue: false,
    actions: {
      setHasBiometrics: (hasBiometrics) => set({ hasBiometrics }),
      setBiometryIdentitySaved: (isBiometryIdentitySaved) => set({ isBiometryIdentitySaved }),
      setEnableScreenshot: (isScreenshotEnabled) => set({ isScreenshotEnabled }),
      setIsPinDue: (isPinDue) => set({ isPinDue }),
    },
  }),
  { name: 'securityStore' },
);

export function securityStoreActions(): SecurityState['actions'] {
  return securityStore.getState().actions;
}
