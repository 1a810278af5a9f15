import type { LinkPaths } from '#/shared/navigation/links/LinkPaths';

export const liteLinks: LinkPaths = {
  LiteHistory: { path: 'lite/history', query: ['category', 'convertTab'] },
  LiteEarnPlans: { path: 'lite/earn-plans', query: ['subType'] },
  LiteTabNotAvailable: { path: 'lite/tab-not-available', query: ['deeplink'] },
};
