import type { LinkPaths } from '#/shared/navigation/links/LinkPaths';

export const convertLinks: LinkPaths = {
  Convert: 'convert-stack',
};
