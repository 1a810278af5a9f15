/*
 * Maps three affiliate screens to link paths, with the query parameters each one takes.
 */
import { linkPathsMake } from '#/shared/navigation/links/LinkPaths';

export const affiliateLinks = linkPathsMake({
  AffiliateProgram: { path: 'affiliate', query: ['tab'] },
  AffiliateLanding: { path: 'affiliate/landing', query: ['o'] },
  AffiliateForm: { path: 'affiliate/form', query: ['o'] },
});
