/*
 * Registers the two competition screens, each loaded through a dynamic import, and adds their
 * names to the app's typed routes.
 */
import type { NavigationGroup } from '#/shared/navigation/core/NavigationGroup';
import { routeScreen } from '#/shared/navigation/core/stackScreen';
import { featureIsHiddenForever } from '#/shared/other/features/featureStatus';

declare module '#/shared/navigation/core/routes' {
  // undefined means that the route takes no params.
  interface Routes {
    BotCompetition: undefined;
    BotCompetitionLeaderboard: undefined;
  }
}

/**
 * null leaves both routes out, and the entry card asks whether BotCompetition is registered.
 */
export const botCompetitionGroup: NavigationGroup = ({ features, t }) =>
  featureIsHiddenForever(features.tradingBot) ? null : (
    <>
      {routeScreen('BotCompetition', () => import('./screens/BotCompetitionScreen'))}
      {routeScreen(
        'BotCompetitionLeaderboard',
        () => import('./screens/BotCompetitionLeaderboardScreen'),
        { headerTitle: t('botCompetition.leaderboard.title') },
      )}
    </>
  );
