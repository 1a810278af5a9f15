import type { NavigationGroup } from '#/shared/navigation/core/NavigationGroup';
import { NO_TITLE } from '#/shared/navigation/core/navigationOptions';
import { stackScreen } from '#/shared/navigation/core/stackScreen';
import { featureIsHiddenForever } from '#/shared/other/features/featureStatus';

declare module '#/shared/navigation/core/routes' {
  interface Routes {
    BotCompetition: undefined;
    BotCompetitionLeaderboard: undefined;
  }
}

export const botCompetitionGroup: NavigationGroup = ({ features, t }) =>
  featureIsHiddenForever(features.tradingBot) ? null : (
    <>
      {stackScreen({
        name: 'BotCompetition',
        getComponent: () =>
          import('./screens/BotCompetitionScreen').then((m) => m.BotCompetitionScreen),
        options: NO_TITLE,
      })}
      {stackScreen({
        name: 'BotCompetitionLeaderboard',
        getComponent: () =>
          import('./screens/BotCompetitionLeaderboardScreen').then(
            (m) => m.BotCompetitionLeaderboardScreen,
          ),
        options: { headerTitle: t('botCompetition.leaderboard.title') },
      })}
    </>
  );
