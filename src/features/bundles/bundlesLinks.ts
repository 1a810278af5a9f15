/*
 * Declares the path and the query key of the bundles home link.
 */
import { linkPathsMake } from '#/shared/navigation/links/LinkPaths';

export const bundlesLinks = linkPathsMake({
  BundlesHome: { path: 'bundles', query: ['initialTab'] },
});
