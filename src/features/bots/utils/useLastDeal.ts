import { selectLastDeal } from '#/features/trade/core/deals/selectLastDeal';
import type { TradeDeal } from '#/features/trade/core/deals/TradeDeal';
import { tradeDealHistoryQuery } from '#/features/trade/core/deals/tradeDealHistoryQuery';
import { useQueryRealtime } from '#/shared/api/core/query/useQueryRealtime';

/** The latest public deal of a market, by its name on the trade socket; when off, the cached one. */
export function useLastDeal(market: string, { enabled = true } = {}): TradeDeal | undefined {
  return useQueryRealtime(tradeDealHistoryQuery(market), { enabled, select: selectLastDeal }).data;
}
