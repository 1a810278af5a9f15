/*
 * Ties the path `activities` to its route, passing on `tab`.
 */
import { linkPathsMake } from '#/shared/navigation/links/LinkPaths';

export const activitiesLinks = linkPathsMake({
  Activities: { path: 'activities', query: ['tab'] },
});
