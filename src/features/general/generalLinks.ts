import type { LinkPaths } from '#/shared/navigation/links/LinkPaths';

export const generalLinks: LinkPaths = {
  MarketingWebView: { path: 'marketing', query: ['urlOrPath'] },
  Otc: { path: 'otc', query: ['link'] },
  NotFound: '*',
};
