/*
 * Ties the path `highlights` to the route of the same name.
 */
import { linkPathsMake } from '#/shared/navigation/links/LinkPaths';

export const highlightsLinks = linkPathsMake({
  Highlights: 'highlights',
});
