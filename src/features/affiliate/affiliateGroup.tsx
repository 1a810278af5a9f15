import type { NavigationGroup } from '#/shared/navigation/core/NavigationGroup';
import { NO_TITLE } from '#/shared/navigation/core/navigationOptions';
import { StackGroup, stackScreen } from '#/shared/navigation/core/stackScreen';
import { featureIsHiddenForever } from '#/shared/other/features/featureStatus';
import type { AffiliatePaymentRecord } from './core/api/affiliatePayments';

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
    AffiliatePaymentDetails: { payment: AffiliatePaymentRecord };
    AffiliatePartnership: undefined;
    AffiliatePartnershipJoin: undefined;
  }
}

export const affiliateGroup: NavigationGroup = ({ features, t }) =>
  featureIsHiddenForever(features.affiliate) ? null : (
    <StackGroup screenOptions={NO_TITLE}>
      {stackScreen({
        name: 'AffiliateProgram',
        getComponent: () =>
          import('./screens/AffiliateProgramScreen').then((m) => m.AffiliateProgramScreen),
        options: { headerTitle: t('affiliate.program.headerTitle') },
      })}
      {stackScreen({
        name: 'AffiliateLanding',
        getComponent: () =>
          import('./screens/AffiliateLandingScreen').then((m) => m.AffiliateLandingScreen),
        options: { headerTitle: t('affiliate.program.headerTitle') },
      })}
      {stackScreen({
        name: 'AffiliateForm',
        getComponent: () =>
          import('./screens/AffiliateFormScreen').then((m) => m.AffiliateFormScreen),
        options: { headerTitle: t('affiliate.program.headerTitle') },
      })}
      {stackScreen({
        name: 'AffiliateLevels',
        getComponent: () =>
          import('./screens/AffiliateLevelsScreen').then((m) => m.AffiliateLevelsScreen),
      })}
      {stackScreen({
        name: 'AffiliateProfile',
        getComponent: () =>
          import('./screens/AffiliateProfileScreen').then((m) => m.AffiliateProfileScreen),
      })}
      {stackScreen({
        name: 'AffiliateNewCampaign',
        getComponent: () =>
          import('./screens/AffiliateNewCampaignScreen').then((m) => m.AffiliateNewCampaignScreen),
      })}
      {stackScreen({
        name: 'AffiliateCampaignDetails',
        getComponent: () =>
          import('./screens/AffiliateCampaignDetailsScreen').then(
            (m) => m.AffiliateCampaignDetailsScreen,
          ),
      })}
      {stackScreen({
        name: 'AffiliateInvitedUsers',
        getComponent: () =>
          import('./screens/AffiliateInvitedUsersScreen').then(
            (m) => m.AffiliateInvitedUsersScreen,
          ),
      })}
      {stackScreen({
        name: 'AffiliateInvitedUserDetails',
        getComponent: () =>
          import('./screens/AffiliateInvitedUserDetailsScreen').then(
            (m) => m.AffiliateInvitedUserDetailsScreen,
          ),
      })}
      {stackScreen({
        name: 'AffiliatePaymentDetails',
        getComponent: () =>
          import('./screens/AffiliatePaymentDetailsScreen').then(
            (m) => m.AffiliatePaymentDetailsScreen,
          ),
      })}
      {stackScreen({
        name: 'AffiliatePartnership',
        getComponent: () =>
          import('./screens/AffiliatePartnershipScreen').then((m) => m.AffiliatePartnershipScreen),
      })}
      {stackScreen({
        name: 'AffiliatePartnershipJoin',
        getComponent: () =>
          import('./screens/AffiliatePartnershipJoinScreen').then(
            (m) => m.AffiliatePartnershipJoinScreen,
          ),
      })}
    </StackGroup>
  );
