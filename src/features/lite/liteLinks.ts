import type { LinkPaths } from '#/shared/navigation/links/LinkPaths';

export const liteLinks: LinkPaths = {
  LiteHistory: 'lite/history',
  LiteEarnPlans: 'lite/earn-plans',
  LiteTabNotAvailable: 'lite/tab-not-available',
};
