import {
  BaseNavigationContainer,
  createNavigationContainerRef,
  type NavigationAction,
  type ParamListBase,
} from '@react-navigation/native';
import { useEffect, useState } from 'react';
import { accountStore } from '#/features/account/core/accountStore';
import { LiteAppMode } from '#/features/lite/core/liteStore';
import { useLiteAppMode } from '#/features/lite/core/useLiteAppMode';
import { useLiteDisplayCurrency } from '#/features/lite/core/useLiteDisplayCurrency';
import { afterPaint } from '#/platform/afterPaint';
import { ToastProvider } from '#/shared/designSystem/components/toast/ToastProvider';
import { useTheme } from '#/shared/designSystem/core/style/StyleScope';
import { EquivalentCurrencyContext } from '#/shared/localization/EquivalentCurrencyContext';
import { type LinkingStart, useLinking } from '#/shared/navigation/links/useLinking';
import { appSplashHide } from '#/shared/other/codePush/appSplash';
import { lazyPartsPreload } from '#/shared/other/core/lazyPart';
import { FeatureHooks } from '../global/featureHooksLoad';
import { useGlobalHooks } from '../global/useGlobalHooks';
import { linkingConfigurationMake } from '../links/linkingConfigurationMake';
import { linkRulesLoad } from '../links/linkRulesLoad';
import { linkStartPrepare } from '../links/linkStart';
import { BackButton } from '../navigation/BackButton';
import { navigationTheme } from '../navigation/navigationTheme';
import { RootStack } from '../navigation/RootStack';
import { ConnectionBar } from './ConnectionBar';
import { PinGate } from './PinGate';
import { RouterErrorBoundary } from './RouterErrorBoundary';

const navigation = createNavigationContainerRef<ParamListBase>();
const linking = linkingConfigurationMake(navigation);
linkStartPrepare();

/** Time for the first screen to be drawn and filled before code for later is fetched. */
const PRELOAD_DELAY = 3_000;

/** A button whose screen this app doesn't have says so instead of doing nothing. */
function screenMissingTell({ payload }: NavigationAction): void {
  if (payload && 'name' in payload) navigation.navigate('NotFound');
}

function RouterHooks() {
  useGlobalHooks(navigation);
  // Screens read links too, such as those in scanned codes.
  useEffect(() => void linkRulesLoad(), []);
  return <FeatureHooks navigation={navigation} />;
}

function Router({ initialState }: LinkingStart) {
  const theme = useTheme();
  const isLite = useLiteAppMode() === LiteAppMode.Lite;
  const displayCurrency = useLiteDisplayCurrency();
  const [isPainted, setIsPainted] = useState(false);
  useEffect(appSplashHide, []);
  useEffect(() => afterPaint(() => setIsPainted(true)), []);
  useEffect(() => {
    const timer = setTimeout(lazyPartsPreload, PRELOAD_DELAY);
    return () => clearTimeout(timer);
  }, []);
  return (
    <BaseNavigationContainer
      initialState={initialState}
      onUnhandledAction={screenMissingTell}
      ref={navigation}
      theme={navigationTheme(theme)}
    >
      <BackButton navigation={navigation} />
      <EquivalentCurrencyContext value={isLite ? displayCurrency : null}>
        <PinGate>
          <RootStack initialRouteName={accountStore.getState().initialRouteName} />
          <ConnectionBar />
        </PinGate>
      </EquivalentCurrencyContext>
      <ToastProvider />
      {isPainted && <RouterHooks />}
    </BaseNavigationContainer>
  );
}

/** The first screen depends on the link that started the app, so it waits for it. */
export function NavigationRouter() {
  const start = useLinking(linking, navigation);
  return start ? (
    <RouterErrorBoundary>
      <Router {...start} />
    </RouterErrorBoundary>
  ) : null;
}
