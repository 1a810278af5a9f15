/*
 * Registers the launchpad's screens with the navigation and declares the parameters that each
 * route takes. The group is null when the feature is hidden for good, so none of these routes
 * exists then.
 */
import type { NavigationGroup } from '#/shared/navigation/core/NavigationGroup';
import { routeScreen } from '#/shared/navigation/core/stackScreen';
import { featureIsHiddenForever } from '#/shared/other/features/featureStatus';

/**
 * Merges these routes into the shared Routes interface. `undefined` marks a route without
 * parameters.
 */
declare module '#/shared/navigation/core/routes' {
  interface Routes {
    VotingHolding: { slug: string };
    Voting: { slug: string };
    VotingSuccess: { amount: string; distributionPrice: string; token: string };
    LaunchpadMain: undefined;
    LaunchpadDetails: { slug: string };
    LaunchpadInfo: undefined;
  }
}

/**
 * Each screen is imported inside a function, so its module loads when that function is called and
 * not together with this group.
 */
export const launchpadGroup: NavigationGroup = ({ features, t }) =>
  featureIsHiddenForever(features.launchpad) ? null : (
    <>
      {routeScreen('VotingHolding', () => import('./screens/VotingHoldingScreen'), {
        headerTitle: t('launchpad.holding.title'),
      })}
      {routeScreen('Voting', () => import('./screens/VotingScreen'))}
      {routeScreen('VotingSuccess', () => import('./screens/VotingSuccessScreen'))}
      {routeScreen('LaunchpadMain', () => import('./screens/LaunchpadMainScreen'))}
      {routeScreen('LaunchpadDetails', () => import('./screens/LaunchpadDetailsScreen'))}
      {routeScreen('LaunchpadInfo', () => import('./screens/LaunchpadInfoScreen'), {
        headerTitle: t('launchpad.info.title'),
      })}
    </>
  );
