import type { LinkPaths } from '#/shared/navigation/links/LinkPaths';

export const feesLinks: LinkPaths = {
  Fees: { path: 'fees', query: ['tab'] },
};
