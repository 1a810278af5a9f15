import type { LinkPaths } from '#/shared/navigation/links/LinkPaths';

export const analyticsLinks: LinkPaths = {
  Analytics: 'analytics/:tab',
};
