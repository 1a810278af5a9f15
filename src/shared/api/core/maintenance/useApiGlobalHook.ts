import type { NavigationRef } from '#/shared/navigation/core/NavigationRef';
import { useGlobalQueryPatcher } from '../socketEvent/useGlobalQueryPatcher';
import { useConnectionToast } from './useConnectionToast';
import { useMaintenanceRedirect } from './useMaintenanceRedirect';

/** Everything of the API that runs as long as a router lives, but for the session, which comes first. */
export function useApiGlobalHook(navigation: NavigationRef): void {
  useGlobalQueryPatcher();
  useConnectionToast();
  useMaintenanceRedirect(navigation);
}
