import type { LinkPaths } from '#/shared/navigation/links/LinkPaths';

export const amlLinks: LinkPaths = {
  AmlCheckCreate: 'aml',
};
