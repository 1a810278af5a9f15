/*
 * Makes the link paths of the referral feature, mapping ReferralDashboard to the path 'referral'.
 */
import { linkPathsMake } from '#/shared/navigation/links/LinkPaths';

export const referralLinks = linkPathsMake({
  ReferralDashboard: 'referral',
});
