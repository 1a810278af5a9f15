import type { LinkPaths } from '#/shared/navigation/links/LinkPaths';

export const codesLinks: LinkPaths = {
  Codes: 'codes',
  CodeActivate: 'codes/activate',
  CodeCurrency: 'codes/create',
  CodeCreate: 'codes/create/:ticker',
};
