/*
 * Registers three lite screens under `lite/` paths and names the query parameters their links may
 * carry.
 */
import { linkPathsMake } from '#/shared/navigation/links/LinkPaths';

export const liteLinks = linkPathsMake({
  LiteHistory: { path: 'lite/history', query: ['category', 'convertTab'] },
  LiteEarnPlans: { path: 'lite/earn-plans', query: ['subType'] },
  LiteTabNotAvailable: { path: 'lite/tab-not-available', query: ['deeplink'] },
});
