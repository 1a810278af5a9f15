import type { NavigationGroup } from '#/shared/navigation/core/NavigationGroup';
import { NO_HEADER, NO_TITLE } from '#/shared/navigation/core/navigationOptions';
import { StackGroup, stackScreen } from '#/shared/navigation/core/stackScreen';

declare module '#/shared/navigation/core/routes' {
  interface Routes {
    WelcomeNotification: { deeplink?: string } | undefined;
    WelcomeLanguageInterface: undefined;
    WelcomeLanguageCommunication: undefined;
    WelcomeLogoutTime: undefined;
  }
}

export const welcomeGroup: NavigationGroup = () => (
  <StackGroup screenOptions={NO_TITLE}>
    {stackScreen({
      name: 'WelcomeNotification',
      getComponent: () =>
        import('./screens/WelcomeNotificationScreen').then((m) => m.WelcomeNotificationScreen),
      options: { ...NO_HEADER, gestureEnabled: false },
    })}
    {stackScreen({
      name: 'WelcomeLanguageInterface',
      getComponent: () =>
        import('./screens/WelcomeLanguageInterfaceScreen').then(
          (m) => m.WelcomeLanguageInterfaceScreen,
        ),
    })}
    {stackScreen({
      name: 'WelcomeLanguageCommunication',
      getComponent: () =>
        import('./screens/WelcomeLanguageCommunicationScreen').then(
          (m) => m.WelcomeLanguageCommunicationScreen,
        ),
    })}
    {stackScreen({
      name: 'WelcomeLogoutTime',
      getComponent: () =>
        import('./screens/WelcomeLogoutTimeScreen').then((m) => m.WelcomeLogoutTimeScreen),
    })}
  </StackGroup>
);
