/*
 * Declares the anti-phishing routes and registers a lazily imported screen for each of them.
 * AntiPhishingMain is also the route that accountLinks pairs with a path.
 */
import type { NavigationGroup } from '#/shared/navigation/core/NavigationGroup';
import { routeScreen } from '#/shared/navigation/core/stackScreen';

declare module '#/shared/navigation/core/routes' {
  interface Routes {
    AntiPhishingHistory: undefined;
    AntiPhishingMain: undefined;
    /**
     * Both the object and its flag may be left out, so a reader must handle undefined parameters.
     */
    AntiPhishingLanding: { hideActionButton?: boolean } | undefined;
  }
}

export const antiPhishingGroup: NavigationGroup = () => (
  <>
    {routeScreen(
      'AntiPhishingHistory',
      () => import('./security/screens/AntiPhishingHistoryScreen'),
    )}
    {routeScreen('AntiPhishingMain', () => import('./security/screens/AntiPhishingMainScreen'))}
    {routeScreen(
      'AntiPhishingLanding',
      () => import('./security/screens/AntiPhishingLandingScreen'),
    )}
  </>
);
