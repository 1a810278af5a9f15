import type { NavigationRef } from '#/shared/navigation/core/NavigationRef';
import { useApiSessionTracker } from '../session/useApiSessionTracker';
import { useGlobalQueryPatcher } from '../socketEvent/useGlobalQueryPatcher';
import { useConnectionToast } from './useConnectionToast';
import { useMaintenanceRedirect } from './useMaintenanceRedirect';

/** Everything of the API that runs as long as a router lives. */
export function useApiGlobalHook(navigation: NavigationRef): void {
  useGlobalQueryPatcher();
  useConnectionToast();
  useApiSessionTracker();
  useMaintenanceRedirect(navigation);
}
