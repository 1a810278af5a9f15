import type { NavigationGroup } from '#/shared/navigation/core/NavigationGroup';
import { NO_TITLE } from '#/shared/navigation/core/navigationOptions';
import { stackScreen } from '#/shared/navigation/core/stackScreen';
import { featureIsHiddenForever } from '#/shared/other/features/featureStatus';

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

export const launchpadGroup: NavigationGroup = ({ features, t }) =>
  featureIsHiddenForever(features.launchpad) ? null : (
    <>
      {stackScreen({
        name: 'VotingHolding',
        getComponent: () =>
          import('./screens/VotingHoldingScreen').then((m) => m.VotingHoldingScreen),
        options: { headerTitle: t('launchpad.holding.title') },
      })}
      {stackScreen({
        name: 'Voting',
        getComponent: () => import('./screens/VotingScreen').then((m) => m.VotingScreen),
        options: NO_TITLE,
      })}
      {stackScreen({
        name: 'VotingSuccess',
        getComponent: () =>
          import('./screens/VotingSuccessScreen').then((m) => m.VotingSuccessScreen),
        options: NO_TITLE,
      })}
      {stackScreen({
        name: 'LaunchpadMain',
        getComponent: () =>
          import('./screens/LaunchpadMainScreen').then((m) => m.LaunchpadMainScreen),
        options: NO_TITLE,
      })}
      {stackScreen({
        name: 'LaunchpadDetails',
        getComponent: () =>
          import('./screens/LaunchpadDetailsScreen').then((m) => m.LaunchpadDetailsScreen),
        options: NO_TITLE,
      })}
      {stackScreen({
        name: 'LaunchpadInfo',
        getComponent: () =>
          import('./screens/LaunchpadInfoScreen').then((m) => m.LaunchpadInfoScreen),
        options: { headerTitle: t('launchpad.info.title') },
      })}
    </>
  );
