import type { LinkPaths } from '#/shared/navigation/links/LinkPaths';

export const generalLinks: LinkPaths = {
  MarketingWebView: 'marketing',
  Otc: 'otc',
  NotFound: '*',
};
