import { useFirebaseConfigByName } from './useFirebaseConfigByName';

type FirebaseAppConfig = {
  /** Older versions must be updated. */
  minAppVersion?: string;
  tarnwick2026?: boolean;
  earnRateChangeArticle?: string;
  quickOrderFromChartEnabled?: boolean;
  authEuLink?: string;
  authUsLink?: string;
};

export function useFirebaseAppConfig() {
  return useFirebaseConfigByName<FirebaseAppConfig>('appConfig');
}
