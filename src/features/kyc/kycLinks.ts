import type { LinkPaths } from '#/shared/navigation/links/LinkPaths';

export const kycLinks: LinkPaths = {
  Kyc: { path: 'kyc', alias: ['verification'], query: ['targetFeature'] },
};
