import type { NavigationGroup } from '#/shared/navigation/core/NavigationGroup';
import { NO_HEADER_BEFORE_GLASS, NO_TITLE } from '#/shared/navigation/core/navigationOptions';
import { stackScreen } from '#/shared/navigation/core/stackScreen';
import { featureIsHiddenForever } from '#/shared/other/features/featureStatus';

declare module '#/shared/navigation/core/routes' {
  interface Routes {
    VessimDashboard: undefined;
    VessimCreate: undefined;
    VessimStatistics: undefined;
    VessimLeaderboard: undefined;
    VessimDetails: { vessimId: string };
  }
}

export const vessimGroup: NavigationGroup = ({ features, t }) =>
  featureIsHiddenForever(features.kxVessim) ? null : (
    <>
      {stackScreen({
        name: 'VessimDashboard',
        getComponent: () =>
          import('./screens/VessimDashboardScreen').then((m) => m.VessimDashboardScreen),
        options: NO_HEADER_BEFORE_GLASS,
      })}
      {stackScreen({
        name: 'VessimCreate',
        getComponent: () =>
          import('./screens/VessimCreateScreen').then((m) => m.VessimCreateScreen),
        options: NO_TITLE,
      })}
      {stackScreen({
        name: 'VessimStatistics',
        getComponent: () =>
          import('./screens/VessimStatisticsScreen').then((m) => m.VessimStatisticsScreen),
        options: { headerTitle: t('vessim.statistics.title') },
      })}
      {stackScreen({
        name: 'VessimLeaderboard',
        getComponent: () =>
          import('./screens/VessimLeaderboardScreen').then((m) => m.VessimLeaderboardScreen),
        options: { headerTitle: t('vessim.leaderboard.title') },
      })}
      {stackScreen({
        name: 'VessimDetails',
        getComponent: () =>
          import('./screens/VessimDetailsScreen').then((m) => m.VessimDetailsScreen),
        options: { headerTitle: t('vessim.details.title') },
      })}
    </>
  );
