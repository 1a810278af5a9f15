/*
 * Gives four of the codes routes their link paths, with the ticker as a path segment.
 */
import { linkPathsMake } from '#/shared/navigation/links/LinkPaths';

export const codesLinks = linkPathsMake({
  Codes: { path: 'codes', query: ['type'] },
  CodeActivate: { path: 'codes/activate', texts: ['initialCode'] },
  CodeCurrency: 'codes/create',
  CodeCreate: 'codes/create/:ticker',
});
