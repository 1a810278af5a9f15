/*
 * Maps check screens to link paths; `:checkId` fills the claim screen's parameter.
 */
import { linkPathsMake } from '#/shared/navigation/links/LinkPaths';

export const checksLinks = linkPathsMake({
  ChecksDashboard: 'kx-check/my-kx-checks',
  ChecksSetAmount: 'kx-check/create',
  ChecksClaim: 'kx-check/activate/intro/:checkId',
});
