/*
 * Declares the affiliate screens twice over: as types, by adding their names and parameters to the
 * app's shared `Routes` interface, and as a navigation group that registers a screen for each
 * name. The group is a function of the feature flags and the translator, so header titles follow
 * the language it is called with. Screens are given as dynamic imports, so a screen's module is
 * loaded only when its import function is called.
 */
import type { NavigationGroup } from '#/shared/navigation/core/NavigationGroup';
import { routeScreen } from '#/shared/navigation/core/stackScreen';
import { featureIsHiddenForever } from '#/shared/other/features/featureStatus';
import type { AffiliatePaymentRecord } from './core/api/affiliatePayments';

/**
 * Merges into the interface of that module, which is how typed navigation learns these names. A
 * route whose type includes `undefined` can be opened without parameters; the others require
 * theirs.
 */
declare module '#/shared/navigation/core/routes' {
  interface Routes {
    AffiliateProgram: { tab?: string } | undefined;
    /** `o` is the business department that sent the user. */
    AffiliateLanding: { o?: string } | undefined;
    AffiliateForm: { o?: string } | undefined;
    AffiliateLevels: undefined;
    AffiliateProfile: undefined;
    /** With a campaign, it edits that one. */
    AffiliateNewCampaign: { campaignId?: string } | undefined;
    AffiliateCampaignDetails: { campaignId: string };
    AffiliateInvitedUsers: { campaignId?: string } | undefined;
    AffiliateInvitedUserDetails: { invitedUser: string };
    /**
     * Takes the whole record and not an id, so whoever navigates here must already hold the
     * payment.
     */
    AffiliatePaymentDetails: { payment: AffiliatePaymentRecord };
    AffiliatePartnership: undefined;
    AffiliatePartnershipJoin: undefined;
  }
}

/**
 * Null registers none of the screens, so when the feature is hidden for good their names can't be
 * navigated to within this group.
 */
export const affiliateGroup: NavigationGroup = ({ features, t }) =>
  featureIsHiddenForever(features.affiliate) ? null : (
    <>
      {routeScreen('AffiliateProgram', () => import('./screens/AffiliateProgramScreen'), {
        headerTitle: t('affiliate.program.headerTitle'),
      })}
      {routeScreen('AffiliateLanding', () => import('./screens/AffiliateLandingScreen'), {
        headerTitle: t('affiliate.program.headerTitle'),
      })}
      {routeScreen('AffiliateForm', () => import('./screens/AffiliateFormScreen'), {
        headerTitle: t('affiliate.program.headerTitle'),
      })}
      {routeScreen('AffiliateLevels', () => import('./screens/AffiliateLevelsScreen'))}
      {routeScreen('AffiliateProfile', () => import('./screens/AffiliateProfileScreen'))}
      {routeScreen('AffiliateNewCampaign', () => import('./screens/AffiliateNewCampaignScreen'))}
      {routeScreen(
        'AffiliateCampaignDetails',
        () => import('./screens/AffiliateCampaignDetailsScreen'),
      )}
      {routeScreen('AffiliateInvitedUsers', () => import('./screens/AffiliateInvitedUsersScreen'))}
      {routeScreen(
        'AffiliateInvitedUserDetails',
        () => import('./screens/AffiliateInvitedUserDetailsScreen'),
      )}
      {routeScreen(
        'AffiliatePaymentDetails',
        () => import('./screens/AffiliatePaymentDetailsScreen'),
      )}
      {routeScreen('AffiliatePartnership', () => import('./screens/AffiliatePartnershipScreen'))}
      {routeScreen(
        'AffiliatePartnershipJoin',
        () => import('./screens/AffiliatePartnershipJoinScreen'),
      )}
    </>
  );
