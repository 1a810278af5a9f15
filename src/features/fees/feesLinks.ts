/*
 * Declares the `fees` path of the screen, with `tab` as query parameter.
 */
import { linkPathsMake } from '#/shared/navigation/links/LinkPaths';

export const feesLinks = linkPathsMake({
  Fees: { path: 'fees', query: ['tab'] },
});
