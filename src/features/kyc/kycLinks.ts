/*
 * Maps the link paths `kyc` and `verification` to the `Kyc` screen, taking `targetFeature` from
 * the query.
 */
import { linkPathsMake } from '#/shared/navigation/links/LinkPaths';

export const kycLinks = linkPathsMake({
  Kyc: { path: 'kyc', alias: ['verification'], query: ['targetFeature'] },
});
