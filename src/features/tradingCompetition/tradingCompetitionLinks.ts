import type { LinkPaths } from '#/shared/navigation/links/LinkPaths';

export const tradingCompetitionLinks: LinkPaths = {
  TradingCompetition: { path: 'trading-competition', query: ['type'] },
  TradingCompetitionDetails: 'trading-competition/details/:slug',
};
