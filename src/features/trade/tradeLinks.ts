import type { LinkPaths } from '#/shared/navigation/links/LinkPaths';

export const tradeLinks: LinkPaths = {
  Chart: { path: 'market/chart/:market', query: ['mode'] },
  TradeFees: 'trading-data/trading-fees',
  TradeCollateralWeight: 'trading-data/collateral-weight',
};
