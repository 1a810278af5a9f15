/*
 * Ties link paths to the list and details routes, so `trading-competition?type=ended` opens the
 * list on its ended tab.
 */
import { linkPathsMake } from '#/shared/navigation/links/LinkPaths';

export const tradingCompetitionLinks = linkPathsMake({
  TradingCompetition: { path: 'trading-competition', query: ['type'] },
  TradingCompetitionDetails: 'trading-competition/details/:slug',
});
