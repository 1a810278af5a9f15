import { useFirebaseConfigByName } from './useFirebaseConfigByName';

type FirebaseAppConfig = {
  /** Older versions must be updated. */
  minAppVersion?: string;
  /** Older versions can't start the verification tiers for fiat money. */
  fiatTierMinAppVersion?: string;
  tarnwick2026?: boolean;
  earnRateChangeArticle?: string;
  quickOrderFromChartEnabled?: boolean;
  authEuLink?: string;
  authUsLink?: string;
};

export function useFirebaseAppConfig() {
  return useFirebaseConfigByName<FirebaseAppConfig>('appConfig');
}
