/*
 * Tells whether a link, once through `linkingExternalCompat`, is exactly that of the highlights.
 */
import { linkingExternalCompat } from '#/shared/navigation/links/linkingExternalCompat';

const HIGHLIGHTS_LINK = 'korvex://highlights';

export function highlightsLinkIs(link: string): boolean {
  return linkingExternalCompat(link) === HIGHLIGHTS_LINK;
}
