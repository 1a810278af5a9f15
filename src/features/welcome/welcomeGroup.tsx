/*
 * Registers the welcome screens as a navigation group and declares the parameters of their routes.
 * The screens are passed as import functions, not as loaded modules.
 */
import type { NavigationGroup } from '#/shared/navigation/core/NavigationGroup';
import { NO_HEADER } from '#/shared/navigation/core/navigationOptions';
import { routeScreen } from '#/shared/navigation/core/stackScreen';

/**
 * Merges these routes into the shared Routes type. The keys must match the names given to
 * routeScreen below.
 */
declare module '#/shared/navigation/core/routes' {
  interface Routes {
    WelcomeNotification: { deeplink?: string } | undefined;
    WelcomeLanguageInterface: undefined;
    WelcomeLanguageCommunication: undefined;
    WelcomeLogoutTime: undefined;
  }
}

/**
 * WelcomeNotification can't be swiped away, so it is left through its own handlers.
 */
export const welcomeGroup: NavigationGroup = () => (
  <>
    {routeScreen('WelcomeNotification', () => import('./screens/WelcomeNotificationScreen'), {
      ...NO_HEADER,
      gestureEnabled: false,
    })}
    {routeScreen(
      'WelcomeLanguageInterface',
      () => import('./screens/WelcomeLanguageInterfaceScreen'),
    )}
    {routeScreen(
      'WelcomeLanguageCommunication',
      () => import('./screens/WelcomeLanguageCommunicationScreen'),
    )}
    {routeScreen('WelcomeLogoutTime', () => import('./screens/WelcomeLogoutTimeScreen'))}
  </>
);
