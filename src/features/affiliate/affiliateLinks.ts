import type { LinkPaths } from '#/shared/navigation/links/LinkPaths';

export const affiliateLinks: LinkPaths = {
  AffiliateProgram: 'affiliate',
  AffiliateLanding: 'affiliate/landing',
  AffiliateForm: 'affiliate/form',
};
