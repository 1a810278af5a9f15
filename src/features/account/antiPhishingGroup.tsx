import type { NavigationGroup } from '#/shared/navigation/core/NavigationGroup';
import { NO_TITLE } from '#/shared/navigation/core/navigationOptions';
import { StackGroup, stackScreen } from '#/shared/navigation/core/stackScreen';

declare module '#/shared/navigation/core/routes' {
  interface Routes {
    AntiPhishingHistory: undefined;
    AntiPhishingMain: undefined;
    AntiPhishingLanding: { hideActionButton?: boolean } | undefined;
  }
}

export const antiPhishingGroup: NavigationGroup = () => (
  <StackGroup screenOptions={NO_TITLE}>
    {stackScreen({
      name: 'AntiPhishingHistory',
      getComponent: () =>
        import('./security/screens/AntiPhishingHistoryScreen').then(
          (m) => m.AntiPhishingHistoryScreen,
        ),
    })}
    {stackScreen({
      name: 'AntiPhishingMain',
      getComponent: () =>
        import('./security/screens/AntiPhishingMainScreen').then((m) => m.AntiPhishingMainScreen),
    })}
    {stackScreen({
      name: 'AntiPhishingLanding',
      getComponent: () =>
        import('./security/screens/AntiPhishingLandingScreen').then(
          (m) => m.AntiPhishingLandingScreen,
        ),
    })}
  </StackGroup>
);
