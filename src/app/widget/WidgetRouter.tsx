/*
 * Gives the widget's screens a navigation container of their own, with theme, system bars, modals,
 * toasts and the global hooks around the stack. One navigation ref links the container with
 * useGlobalHooks and FeatureHooks.
 */
import {
  createNavigationContainerRef,
  NavigationContainer,
  type ParamListBase,
} from '@react-navigation/native';
import { useEffect } from 'react';
import {
  ModalProvider,
  SystemBars,
  systemBarsThemeBarStyle,
  ToastProvider,
  useTheme,
} from '#/shared/designSystem';
import { appSplashHide } from '#/shared/other/codePush/appSplash';
import { FeatureHooks } from '../global/featureHooksLoad';
import { useGlobalHooks } from '../global/useGlobalHooks';
import { useOtherWindowsGlobalHook } from '../global/useOtherWindowsGlobalHook';
import { navigationTheme } from '../navigation/navigationTheme';
import { WidgetRootStack } from './WidgetRootStack';

/**
 * Created outside the component, so renders don't replace it. It can navigate only once the
 * container is mounted.
 */
const navigation = createNavigationContainerRef<ParamListBase>();

export function WidgetRouter() {
  const theme = useTheme();
  useOtherWindowsGlobalHook();
  useGlobalHooks(navigation);
  // The empty list makes this run after the first render only.
  useEffect(appSplashHide, []);
  return (
    <NavigationContainer
      documentTitle={{ enabled: false }}
      ref={navigation}
      theme={navigationTheme(theme)}
    >
      <SystemBars barStyle={systemBarsThemeBarStyle(theme.type)} />
      <ModalProvider>
        <WidgetRootStack />
      </ModalProvider>
      <ToastProvider />
      <FeatureHooks navigation={navigation} />
    </NavigationContainer>
  );
}
