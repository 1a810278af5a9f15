import type { MarketMeta } from '#/features/markets/core/market/MarketMeta';
import { type TradeMode, tradeModeIsFuturesLike } from '#/features/markets/core/market/TradeMode';
import { queryGet } from '#/shared/api/core/query/queryGet';
import { selectLastDeal } from '../deals/selectLastDeal';
import { tradeDealHistoryQuery } from '../deals/tradeDealHistoryQuery';
import { TradePositionMode } from '../position/TradePositionMode';
import { tradePositionModeQuery } from '../position/tradePositionModeQuery';

/** The price of the market's last deal, if it was loaded. */
export function tradeChartLastPriceGet({
  tradeMarketName,
}: Pick<MarketMeta, 'tradeMarketName'>): string | undefined {
  const deals = queryGet(tradeDealHistoryQuery(tradeMarketName));
  return deals && selectLastDeal(deals)?.price;
}

/** Whether the account opens and closes positions in the mode, instead of buying and selling. */
export function tradeModeIsHedge(
  mode: TradeMode,
  positionMode: TradePositionMode | undefined = queryGet(tradePositionModeQuery()),
): boolean {
  return positionMode === TradePositionMode.Hedge && tradeModeIsFuturesLike(mode);
}
