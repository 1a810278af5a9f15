/*
 * Registers the `Analytics` route with its optional `tab` parameter; the screen's module is
 * imported on demand, and its title is translated.
 */
import type { NavigationGroup } from '#/shared/navigation/core/NavigationGroup';
import { routeScreen } from '#/shared/navigation/core/stackScreen';

declare module '#/shared/navigation/core/routes' {
  interface Routes {
    Analytics: { tab?: string } | undefined;
  }
}

export const analyticsGroup: NavigationGroup = ({ t }) =>
  routeScreen('Analytics', () => import('./screens/AnalyticsScreen'), {
    headerTitle: t('analytics.title'),
  });
