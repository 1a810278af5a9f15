import type { LinkPaths } from '#/shared/navigation/links/LinkPaths';

export const checksLinks: LinkPaths = {
  ChecksDashboard: 'kx-check/my-kx-checks',
  ChecksSetAmount: 'kx-check/create',
  ChecksClaim: 'kx-check/activate/intro/:checkId',
};
