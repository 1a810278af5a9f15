import type { LinkPaths } from '#/shared/navigation/links/LinkPaths';

export const activitiesLinks: LinkPaths = {
  Activities: { path: 'activities', query: ['tab'] },
};
