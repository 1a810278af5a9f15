import type { LinkPaths } from '#/shared/navigation/links/LinkPaths';

export const bundlesLinks: LinkPaths = {
  BundlesHome: 'bundles',
};
