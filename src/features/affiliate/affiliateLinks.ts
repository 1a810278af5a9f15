import type { LinkPaths } from '#/shared/navigation/links/LinkPaths';

export const affiliateLinks: LinkPaths = {
  AffiliateProgram: { path: 'affiliate', query: ['tab'] },
  AffiliateLanding: { path: 'affiliate/landing', query: ['o'] },
  AffiliateForm: { path: 'affiliate/form', query: ['o'] },
};
