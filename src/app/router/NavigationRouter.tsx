/*
 * Starts the app's navigation in stages so that the first screen isn't held up. NavigationRouter
 * waits for the starting link, then Router draws the root stack, without the feature groups unless
 * they are already loaded. Once that is painted, useRouterRest loads the groups and the global
 * hooks, and Router draws again with them. An action that finds no screen in the meantime is kept
 * and may be sent again later. One navigation ref, made with the module, is shared by the linking,
 * the container and the hooks.
 */
import {
  BaseNavigationContainer,
  createNavigationContainerRef,
  type NavigationAction,
  type ParamListBase,
} from '@react-navigation/native';
import { useEffect, useRef, useState } from 'react';
import { accountStore } from '#/features/account/core/accountStore';
import { useLiteDisplayCurrency } from '#/features/lite/core/useLiteDisplayCurrency';
import { afterPaint } from '#/platform/afterPaint';
import { LiteAppMode } from '#/shared/appMode/liteStore';
import { useLiteAppMode } from '#/shared/appMode/useLiteAppMode';
import { ToastProvider } from '#/shared/designSystem/components/toast/ToastProvider';
import { useTheme } from '#/shared/designSystem/core/style/StyleScope';
import { EquivalentCurrencyContext } from '#/shared/localization/EquivalentCurrencyContext';
import { type LinkingStart, useLinking } from '#/shared/navigation/links/useLinking';
import { userPlaceKeep } from '#/shared/navigation/links/userPlaceKeep';
import { appSplashHide } from '#/shared/other/codePush/appSplash';
import { lazyPartsPreload } from '#/shared/other/core/lazyPart';
import { FEATURES_NONE } from '#/shared/other/features/FeatureCacheContext';
import { useAppFeatures } from '#/shared/other/features/useAppFeatures';
import { useOtherWindowsGlobalHook } from '../global/useOtherWindowsGlobalHook';
import { linkingConfigurationMake } from '../links/linkingConfigurationMake';
import { linkStartPrepare } from '../links/linkStart';
import { BackButton } from '../navigation/BackButton';
import { navigationTheme } from '../navigation/navigationTheme';
import { RootStack } from '../navigation/RootStack';
import { ConnectionBar } from './ConnectionBar';
import { PinGate } from './PinGate';
import { RouterErrorBoundary } from './RouterErrorBoundary';
import { routerRestLoad, routerRestLoaded } from './routerRestLoad';

const navigation = createNavigationContainerRef<ParamListBase>();
const linking = linkingConfigurationMake(navigation);
linkStartPrepare();

/** Time for the first screen to be drawn and filled before code for later is fetched. */
const PRELOAD_DELAY = 3_000;

/** A button whose screen this app doesn't have says so instead of doing nothing. */
function screenMissingTell({ payload }: NavigationAction): void {
  // Actions without a name in their payload, such as going back, are dropped silently.
  if (payload && 'name' in payload) navigation.navigate('NotFound');
}

/** Everything beyond the tabs. A start on the tabs draws them first. */
function useRouterRest(isPainted: boolean) {
  const features = useAppFeatures();
  // The function is passed as an initialiser: if the rest was loaded before, as when the router
  // mounts a second time, the very first render has it.
  const [rest, setRest] = useState(routerRestLoaded);
  const early = useRef<{ action: NavigationAction; isAwaited: () => boolean }>(undefined);
  useEffect(() => {
    if (isPainted) void routerRestLoad().then(setRest);
  }, [isPainted]);
  // biome-ignore lint/correctness/useExhaustiveDependencies: the features' screens come with them.
  useEffect(() => {
    const { action, isAwaited } = early.current ?? {};
    // Emptied before the dispatch, because a dispatch that still finds no screen calls
    // onUnhandledAction, which may fill it again; clearing it afterwards would lose that action.
    // So a tap can outlast the arrival of the groups and succeed when the features come.
    early.current = undefined;
    if (action && isAwaited?.()) navigation.dispatch(action);
  }, [rest, features]);
  /** A tap can be faster than the screen that it asks for. */
  const onUnhandledAction = (action: NavigationAction) => {
    // A screen counts as missing only once both the groups and the features are there. Until then
    // the action waits in a single slot, so a second early tap replaces the first.
    if (rest && features !== FEATURES_NONE) screenMissingTell(action);
    else early.current = { action, isAwaited: userPlaceKeep(navigation) };
  };
  return { onUnhandledAction, rest };
}

function Router({ initialState }: LinkingStart) {
  const theme = useTheme();
  const isLite = useLiteAppMode() === LiteAppMode.Lite;
  const displayCurrency = useLiteDisplayCurrency();
  const [isPainted, setIsPainted] = useState(false);
  const { onUnhandledAction, rest } = useRouterRest(isPainted);
  useOtherWindowsGlobalHook();
  useEffect(appSplashHide, []);
  useEffect(() => afterPaint(() => setIsPainted(true)), []);
  useEffect(() => {
    const timer = setTimeout(lazyPartsPreload, PRELOAD_DELAY);
    return () => clearTimeout(timer);
  }, []);
  // The connection bar sits inside PinGate, the toasts outside it. RouterHooks mounts only after
  // the first paint and once the rest is loaded.
  return (
    <BaseNavigationContainer
      initialState={initialState}
      onUnhandledAction={onUnhandledAction}
      ref={navigation}
      theme={navigationTheme(theme)}
    >
      <BackButton navigation={navigation} />
      <EquivalentCurrencyContext value={isLite ? displayCurrency : null}>
        <PinGate>
          <RootStack
            groups={rest?.NAVIGATION_GROUPS ?? []}
            initialRouteName={accountStore.getState().initialRouteName}
          />
          <ConnectionBar />
        </PinGate>
      </EquivalentCurrencyContext>
      <ToastProvider />
      {isPainted && rest && <rest.RouterHooks navigation={navigation} />}
    </BaseNavigationContainer>
  );
}

/** The first screen depends on the link that started the app, so it waits for it. */
export function NavigationRouter() {
  // The container takes initialState only when it mounts, so a Router drawn before the link is
  // known would keep the wrong first screen.
  const start = useLinking(linking, navigation);
  return start ? (
    <RouterErrorBoundary>
      <Router {...start} />
    </RouterErrorBoundary>
  ) : null;
}
