import { useQueryRealtime } from '#/shared/api/core/query/useQueryRealtime';
import { selectLastDeal } from './selectLastDeal';
import type { TradeDeal } from './TradeDeal';
import { tradeDealHistoryQuery } from './tradeDealHistoryQuery';

/** The latest public deal of a market, by its name on the trade socket; when off, the cached one. */
export function useLastDeal(market: string, { enabled = true } = {}): TradeDeal | undefined {
  return useQueryRealtime(tradeDealHistoryQuery(market), { enabled, select: selectLastDeal }).data;
}
