/*
 * Gathers the app-wide hooks in one call, so that they mount and unmount together with the
 * component that uses it. The app mode feeds the features hook, the navigation ref goes to the
 * navigation hook, and the environment hook receives the function that spreads an app update to
 * the other parts.
 */
import { useAccountGlobalHook } from '#/features/account/core/useAccountGlobalHook';
import { useApiSessionTracker } from '#/shared/api/core/session/useApiSessionTracker';
import { LiteAppMode } from '#/shared/appMode/liteStore';
import { useLiteAppMode } from '#/shared/appMode/useLiteAppMode';
import { useDesignSystemGlobalHook } from '#/shared/designSystem/core/useDesignSystemGlobalHook';
import { useEnvGlobalHook } from '#/shared/env/utils/useEnvGlobalHook';
import type { NavigationRef } from '#/shared/navigation/core/NavigationRef';
import { useNavigationGlobalHook } from '#/shared/navigation/core/useNavigationGlobalHook';
import { useCodePushGlobalHook } from '#/shared/other/codePush/useCodePushGlobalHook';
import { useCodePushReportDeploy } from '#/shared/other/codePush/useCodePushReportDeploy';
import { useFeaturesGlobalHook } from '#/shared/other/features/useFeaturesGlobalHook';
import { useWidgetCenterHelper } from '../widget/useWidgetCenterHelper';
import { globalNotifyAppUpdate } from './globalNotifyAppUpdate';
import { useCaptureGlobalHook } from './useCaptureGlobalHook';

/** What runs as long as the router does, from the first screen on. What can follow it: `featureHooks`. */
export function useGlobalHooks(navigation: NavigationRef): void {
  const appMode = useLiteAppMode();
  // Passed on, not called here: the environment hook gets the function itself.
  useEnvGlobalHook(globalNotifyAppUpdate);
  // A change of the app mode renders this again, so the hook gets the new flag without a restart.
  useFeaturesGlobalHook(appMode === LiteAppMode.Lite);
  useCodePushGlobalHook();
  useCodePushReportDeploy();
  useCaptureGlobalHook();
  useWidgetCenterHelper();
  useApiSessionTracker();
  useDesignSystemGlobalHook();
  useNavigationGlobalHook(navigation);
  useAccountGlobalHook();
}
