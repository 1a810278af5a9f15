import type { LinkPaths } from '#/shared/navigation/links/LinkPaths';

export const tradingCompetitionLinks: LinkPaths = {
  TradingCompetition: 'trading-competition',
  TradingCompetitionDetails: 'trading-competition/details/:slug',
};
