/*
 * Registers the feature's four screens with the navigator and declares which parameters each route
 * takes. The screens are imported through functions, so registering a route doesn't itself load
 * its screen.
 */
import type { NavigationGroup } from '#/shared/navigation/core/NavigationGroup';
import { routeScreen } from '#/shared/navigation/core/stackScreen';
import { featureIsHiddenForever } from '#/shared/other/features/featureStatus';
import type { TradingCompetitionRecord } from './core/tradingCompetition';

/**
 * Merges these routes into the shared interface, which types `useRoute` and `navigate` for them.
 * The names must match those registered below.
 */
declare module '#/shared/navigation/core/routes' {
  interface Routes {
    TradingCompetition: { type?: string } | undefined;
    /**
     * A slug alone is enough, so a link can open this route. The two below take a whole record and
     * are reached from within the app.
     */
    TradingCompetitionDetails: { slug: string };
    TradingCompetitionTerms: { competition: TradingCompetitionRecord };
    TradingCompetitionLeaderboard: { competition: TradingCompetitionRecord; ticker?: string };
  }
}

/**
 * Null leaves the routes out altogether. A feature that is merely disabled keeps them, and its
 * screens show the unavailable state.
 */
export const tradingCompetitionGroup: NavigationGroup = ({ features, t }) =>
  featureIsHiddenForever(features.tradingCompetition) ? null : (
    <>
      {routeScreen('TradingCompetition', () => import('./screens/TradingCompetitionScreen'))}
      {routeScreen(
        'TradingCompetitionDetails',
        () => import('./screens/TradingCompetitionDetailsScreen'),
      )}
      {routeScreen(
        'TradingCompetitionTerms',
        () => import('./screens/TradingCompetitionTermsScreen'),
      )}
      {routeScreen(
        'TradingCompetitionLeaderboard',
        () => import('./screens/TradingCompetitionLeaderboardScreen'),
        { headerTitle: t('competition.details.leaderboard.title') },
      )}
    </>
  );
