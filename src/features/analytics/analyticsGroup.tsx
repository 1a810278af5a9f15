import { t } from '#/shared/localization/t';
import type { NavigationGroup } from '#/shared/navigation/core/NavigationGroup';
import { stackScreen } from '#/shared/navigation/core/stackScreen';

declare module '#/shared/navigation/core/routes' {
  interface Routes {
    Analytics: { tab?: string } | undefined;
  }
}

export const analyticsGroup: NavigationGroup = () =>
  stackScreen({
    name: 'Analytics',
    getComponent: () => import('./screens/AnalyticsScreen').then((m) => m.AnalyticsScreen),
    options: () => ({ headerTitle: t('analytics.title') }),
  });
