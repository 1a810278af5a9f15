/*
 * Ties the `fees` path to the `Fees` route, with `tab` as its query parameter.
 */
import type { LinkPaths } from '#/shared/navigation/links/LinkPaths';

export const paymentLinks: LinkPaths = {
  Fees: { path: 'fees', query: ['tab'] },
};
