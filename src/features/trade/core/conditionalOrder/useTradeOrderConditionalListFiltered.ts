/*
 * Gives a component the live conditional orders narrowed to a filter. The query holds the
 * unfiltered list, so callers with different filters share one cache entry.
 */
import type { QueryHookOptions } from '#/shared/api/core/query/useQuery';
import { useQueryRealtime } from '#/shared/api/core/query/useQueryRealtime';
import {
  type TradeOrderConditionalFilter,
  type TradeOrderConditionalList,
  tradeOrderConditionalListFilter,
} from './tradeOrderConditionalList';
import { tradeOrderConditionalListQuery } from './tradeOrderConditionalListQuery';

type Options = Omit<QueryHookOptions<TradeOrderConditionalList>, 'select'> & {
  subscribed?: boolean;
};

/** The conditional orders of a market and a position side; all of them without either. */
export function useTradeOrderConditionalListFiltered(
  filter: TradeOrderConditionalFilter,
  options?: Options,
) {
  return useQueryRealtime(tradeOrderConditionalListQuery(), {
    ...options,
    // Stands after the spread so that nothing in `options` can replace the filter.
    select: (list) => tradeOrderConditionalListFilter(list, filter),
  });
}
