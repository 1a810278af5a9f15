import type { LinkPaths } from '#/shared/navigation/links/LinkPaths';

export const bundlesLinks: LinkPaths = {
  BundlesHome: { path: 'bundles', query: ['initialTab'] },
};
