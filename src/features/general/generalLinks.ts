/*
 * Ties three routes to their link paths, with `*` for `NotFound`.
 */
import { linkPathsMake } from '#/shared/navigation/links/LinkPaths';

export const generalLinks = linkPathsMake({
  MarketingWebView: { path: 'marketing', query: ['urlOrPath'] },
  Otc: { path: 'otc', query: ['link'] },
  NotFound: '*',
});
