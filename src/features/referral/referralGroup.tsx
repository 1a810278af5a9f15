import type { NavigationGroup } from '#/shared/navigation/core/NavigationGroup';
import { NO_TITLE } from '#/shared/navigation/core/navigationOptions';
import { stackScreen } from '#/shared/navigation/core/stackScreen';
import { featureIsHiddenForever } from '#/shared/other/features/featureStatus';
import type { ReferralListItem } from './core/api/referral';

declare module '#/shared/navigation/core/routes' {
  interface Routes {
    ReferralDashboard: undefined;
    ReferralInfo: undefined;
    ReferralList: undefined;
    ReferralDetails: { referral: ReferralListItem };
  }
}

export const referralGroup: NavigationGroup = ({ features, t }) =>
  featureIsHiddenForever(features.referral) ? null : (
    <>
      {stackScreen({
        name: 'ReferralDashboard',
        getComponent: () =>
          import('./screens/ReferralDashboardScreen').then((m) => m.ReferralDashboardScreen),
        options: NO_TITLE,
      })}
      {stackScreen({
        name: 'ReferralInfo',
        getComponent: () =>
          import('./screens/ReferralInfoScreen').then((m) => m.ReferralInfoScreen),
        options: { headerTitle: t('referral.info.title') },
      })}
      {stackScreen({
        name: 'ReferralList',
        getComponent: () =>
          import('./screens/referralListScreens').then((m) => m.ReferralListScreen),
        options: NO_TITLE,
      })}
      {stackScreen({
        name: 'ReferralDetails',
        getComponent: () =>
          import('./screens/referralListScreens').then((m) => m.ReferralDetailsScreen),
        options: NO_TITLE,
      })}
    </>
  );
