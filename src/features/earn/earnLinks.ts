/*
 * Maps the lending paths and their query parameters to earning screens.
 */
import { linkPathsMake } from '#/shared/navigation/links/LinkPaths';

export const earnLinks = linkPathsMake({
  Earn: { path: 'lending', query: ['subType', 'type'] },
  EarnOpen: { path: 'lending/open/:ticker', query: ['type'] },
});
