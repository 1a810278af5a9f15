/*
 * Ties the `Analytics` route to its path, whose second segment becomes `tab`.
 */
import { linkPathsMake } from '#/shared/navigation/links/LinkPaths';

export const analyticsLinks = linkPathsMake({
  Analytics: 'analytics/:tab',
});
