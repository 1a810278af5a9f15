/*
 * Registers the Vessim screens with their titles and declares which parameters each route takes.
 * Each screen is loaded through its own dynamic import.
 */
import type { NavigationGroup } from '#/shared/navigation/core/NavigationGroup';
import { NO_HEADER_BEFORE_GLASS } from '#/shared/navigation/core/navigationOptions';
import { routeScreen } from '#/shared/navigation/core/stackScreen';
import { featureIsHiddenForever } from '#/shared/other/features/featureStatus';

/**
 * This merges into the shared `Routes` interface, where `undefined` stands for a route without
 * parameters. A new screen needs an entry here and a `routeScreen` below.
 */
declare module '#/shared/navigation/core/routes' {
  interface Routes {
    VessimDashboard: undefined;
    VessimCreate: undefined;
    VessimStatistics: undefined;
    VessimLeaderboard: undefined;
    VessimDetails: { vessimId: string };
  }
}

/**
 * Null leaves the whole group unregistered. The dashboard gets no title here because it draws its
 * own NavigationHeader.
 */
export const vessimGroup: NavigationGroup = ({ features, t }) =>
  featureIsHiddenForever(features.kxVessim) ? null : (
    <>
      {routeScreen(
        'VessimDashboard',
        () => import('./screens/VessimDashboardScreen'),
        NO_HEADER_BEFORE_GLASS,
      )}
      {routeScreen('VessimCreate', () => import('./screens/VessimCreateScreen'))}
      {routeScreen('VessimStatistics', () => import('./screens/VessimStatisticsScreen'), {
        headerTitle: t('vessim.statistics.title'),
      })}
      {routeScreen('VessimLeaderboard', () => import('./screens/VessimLeaderboardScreen'), {
        headerTitle: t('vessim.leaderboard.title'),
      })}
      {routeScreen('VessimDetails', () => import('./screens/VessimDetailsScreen'), {
        headerTitle: t('vessim.details.title'),
      })}
    </>
  );
