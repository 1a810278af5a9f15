import type { NavigationRef } from '#/shared/navigation/core/NavigationRef';
import { apiCaptchaClientQuery } from '../captcha/apiCaptchaClientQuery';
import { useQuery } from '../query/useQuery';
import { useApiSessionTracker } from '../session/useApiSessionTracker';
import { useGlobalQueryPatcher } from '../socketEvent/useGlobalQueryPatcher';
import { useConnectionToast } from './useConnectionToast';
import { useCookiesGate } from './useCookiesGate';
import { useMaintenanceRedirect } from './useMaintenanceRedirect';

/** Everything of the API that runs as long as a router lives. */
export function useApiGlobalHook(navigation: NavigationRef, appMode: string): void {
  // Only to have the client ready before the first sign-in.
  useQuery(apiCaptchaClientQuery());
  useCookiesGate(appMode);
  useGlobalQueryPatcher();
  useConnectionToast();
  useApiSessionTracker();
  useMaintenanceRedirect(navigation);
}
