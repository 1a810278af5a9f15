import type { NavigationGroup } from '#/shared/navigation/core/NavigationGroup';
import { NO_TITLE } from '#/shared/navigation/core/navigationOptions';
import { stackScreen } from '#/shared/navigation/core/stackScreen';
import { featureIsHiddenForever } from '#/shared/other/features/featureStatus';
import type { TradingCompetitionRecord } from './core/tradingCompetition';

declare module '#/shared/navigation/core/routes' {
  interface Routes {
    TradingCompetition: { type?: string } | undefined;
    TradingCompetitionDetails: { slug: string };
    TradingCompetitionTerms: { competition: TradingCompetitionRecord };
    TradingCompetitionLeaderboard: { competition: TradingCompetitionRecord; ticker?: string };
  }
}

export const tradingCompetitionGroup: NavigationGroup = ({ features, t }) =>
  featureIsHiddenForever(features.tradingCompetition) ? null : (
    <>
      {stackScreen({
        name: 'TradingCompetition',
        getComponent: () =>
          import('./screens/TradingCompetitionScreen').then((m) => m.TradingCompetitionScreen),
        options: NO_TITLE,
      })}
      {stackScreen({
        name: 'TradingCompetitionDetails',
        getComponent: () =>
          import('./screens/TradingCompetitionDetailsScreen').then(
            (m) => m.TradingCompetitionDetailsScreen,
          ),
        options: NO_TITLE,
      })}
      {stackScreen({
        name: 'TradingCompetitionTerms',
        getComponent: () =>
          import('./screens/TradingCompetitionTermsScreen').then(
            (m) => m.TradingCompetitionTermsScreen,
          ),
        options: NO_TITLE,
      })}
      {stackScreen({
        name: 'TradingCompetitionLeaderboard',
        getComponent: () =>
          import('./screens/TradingCompetitionLeaderboardScreen').then(
            (m) => m.TradingCompetitionLeaderboardScreen,
          ),
        options: { headerTitle: t('competition.details.leaderboard.title') },
      })}
    </>
  );
