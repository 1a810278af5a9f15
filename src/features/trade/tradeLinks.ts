import type { LinkPaths } from '#/shared/navigation/links/LinkPaths';

export const tradeLinks: LinkPaths = {
  Chart: 'market/chart/:market',
  TradeFees: 'trading-data/trading-fees',
  TradeCollateralWeight: 'trading-data/collateral-weight',
};
