/*
 * Holds the app-wide state in one store, split into plain facts and the actions that replace them
 * one at a time. Facts about the running process or its session are dropped by `partialize`, and
 * the rest is saved under `GENERAL_STORE_NAME`. Code outside components reaches the setters
 * through `generalStoreActions`, and readers go to the store itself.
 */
import type { EnumValue } from '#/shared/other/core/EnumValue';
import { storeCreate } from '#/shared/other/core/store/storeCreate';
import type { FeatureMap } from '#/shared/other/features/FeatureMap';
import { GENERAL_STORE_NAME } from '#/shared/other/utils/storage/storageNames';

/** How far the first-run welcome has come. */
export const WelcomeStep = { NotStarted: 'notStarted', Finished: 'finished' } as const;
export type WelcomeStep = EnumValue<typeof WelcomeStep>;

/** The push app that a token belongs to. */
export type FcmTokenOptions = { appName: string; senderId?: string };

type GeneralFacts = {
  /** The running process; never saved. */
  isAppMounted: boolean;
  /**
   * Not saved, so it is false after each launch until `setIsLoggedIn` is called again.
   */
  isLoggedIn: boolean;
  /**
   * True from a login made in this process; a restart brings it back to false.
   */
  didJustLogin: boolean;
  /**
   * Absent at launch, as it is left out of what is saved.
   */
  features?: FeatureMap;

  fcmToken?: string;
  fcmTokenOptions?: FcmTokenOptions;
  welcomeStep: WelcomeStep;
  /** The version that the migrations last ran for. */
  appVersion?: string;
  /**
   * Null until an icon is set; unlike an absent field, null survives being saved as JSON.
   */
  appIcon: string | null;

  /** Notices that were shown and stay away. */
  isTermsEarnShown: boolean;
  isTermsBorrowShown: boolean;
  isCurrencyDelistingShown: boolean;
  isMarketDelistingShown: boolean;
  isGbRestrictionShown: boolean;
  isVerificationModalShown: boolean;
  /** Unix milliseconds. */
  lastQesModalShownAt?: number;
};

type GeneralActions = {
  setIsAppMounted: (isAppMounted: boolean) => void;
  setIsLoggedIn: (isLoggedIn: boolean) => void;
  /**
   * Takes no value because it can only raise the flag; no action here lowers it.
   */
  setDidJustLogin: () => void;
  setWelcomeStep: (welcomeStep: WelcomeStep) => void;
  setAppVersion: (appVersion: string) => void;
  setAppIcon: (appIcon: string | null) => void;
  setIsTermsEarnShown: (isTermsEarnShown: boolean) => void;
  setIsTermsBorrowShown: (isTermsBorrowShown: boolean) => void;
  setIsCurrencyDelistingShown: (isCurrencyDelistingShown: boolean) => void;
  setIsMarketDelistingShown: (isMarketDelistingShown: boolean) => void;
  setIsGbRestrictionShown: (isGbRestrictionShown: boolean) => void;
  setIsVerificationModalShown: (isVerificationModalShown: boolean) => void;
  setLastQesModalShownAt: (lastQesModalShownAt: number) => void;
};

type GeneralState = GeneralFacts & { actions: GeneralActions };

/** App-wide facts that belong to no single feature. */
export const generalStore = storeCreate<GeneralState>(
  (set) => ({
    isAppMounted: false,
    isLoggedIn: false,
    didJustLogin: false,
    welcomeStep: WelcomeStep.NotStarted,
    appIcon: null,
    isTermsEarnShown: false,
    isTermsBorrowShown: false,
    isCurrencyDelistingShown: false,
    isMarketDelistingShown: false,
    isGbRestrictionShown: false,
    isVerificationModalShown: false,
    actions: {
      setIsAppMounted: (isAppMounted) => set({ isAppMounted }),
      setIsLoggedIn: (isLoggedIn) => set({ isLoggedIn }),
      setDidJustLogin: () => set({ didJustLogin: true }),
      setWelcomeStep: (welcomeStep) => set({ welcomeStep }),
      setAppVersion: (appVersion) => set({ appVersion }),
      setAppIcon: (appIcon) => set({ appIcon }),
      setIsTermsEarnShown: (isTermsEarnShown) => set({ isTermsEarnShown }),
      setIsTermsBorrowShown: (isTermsBorrowShown) => set({ isTermsBorrowShown }),
      setIsCurrencyDelistingShown: (isCurrencyDelistingShown) => set({ isCurrencyDelistingShown }),
      setIsMarketDelistingShown: (isMarketDelistingShown) => set({ isMarketDelistingShown }),
      setIsGbRestrictionShown: (isGbRestrictionShown) => set({ isGbRestrictionShown }),
      setIsVerificationModalShown: (isVerificationModalShown) => set({ isVerificationModalShown }),
      setLastQesModalShownAt: (lastQesModalShownAt) => set({ lastQesModalShownAt }),
    },
  }),
  {
    name: GENERAL_STORE_NAME,
    // Works by exclusion: the fields named before `...saved` are dropped and all others are kept.
    // A fact added to `GeneralFacts` is therefore saved unless it is named here too. `actions` has
    // to stay in the list, since functions can't be written as JSON.
    partialize: ({ isAppMounted, isLoggedIn, didJustLogin, features, actions, ...saved }) => saved,
  },
);

/**
 * Gives the setters without a subscription, for callers that change facts but don't render them.
 */
export function generalStoreActions(): GeneralActions {
  return generalStore.getState().actions;
}
