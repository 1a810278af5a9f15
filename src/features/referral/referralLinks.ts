import type { LinkPaths } from '#/shared/navigation/links/LinkPaths';

export const referralLinks: LinkPaths = {
  ReferralDashboard: 'referral',
};
