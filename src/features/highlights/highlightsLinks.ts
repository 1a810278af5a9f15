import type { LinkPaths } from '#/shared/navigation/links/LinkPaths';

export const highlightsLinks: LinkPaths = {
  Highlights: 'highlights',
};
