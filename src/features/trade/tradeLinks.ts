/*
 * Maps three trade screens to link paths; the chart's market is part of the path, its mode a query
 * parameter.
 */
import { linkPathsMake } from '#/shared/navigation/links/LinkPaths';

export const tradeLinks = linkPathsMake({
  Chart: { path: 'market/chart/:market', query: ['mode'] },
  TradeFees: 'trading-data/trading-fees',
  TradeCollateralWeight: 'trading-data/collateral-weight',
});
