/*
 * Declares the referral routes with their parameters and registers their screens, each loaded
 * through its own import function.
 */
import type { NavigationGroup } from '#/shared/navigation/core/NavigationGroup';
import { routeScreen } from '#/shared/navigation/core/stackScreen';
import { featureIsHiddenForever } from '#/shared/other/features/featureStatus';
import type { ReferralListItem } from './core/api/referral';

/**
 * Merges these routes into the shared Routes type, so their names and parameters are known
 * wherever that type is used.
 */
declare module '#/shared/navigation/core/routes' {
  interface Routes {
    ReferralDashboard: undefined;
    ReferralInfo: undefined;
    ReferralList: undefined;
    /**
     * Carries the whole friend, not just an id to look up.
     */
    ReferralDetails: { referral: ReferralListItem };
  }
}

/**
 * Once the feature is hidden for good, null leaves these routes unregistered.
 */
export const referralGroup: NavigationGroup = ({ features, t }) =>
  featureIsHiddenForever(features.referral) ? null : (
    <>
      {routeScreen('ReferralDashboard', () => import('./screens/ReferralDashboardScreen'))}
      {routeScreen('ReferralInfo', () => import('./screens/ReferralInfoScreen'), {
        headerTitle: t('referral.info.title'),
      })}
      {routeScreen('ReferralList', () => import('./screens/referralListScreens'))}
      {routeScreen('ReferralDetails', () => import('./screens/referralListScreens'))}
    </>
  );
