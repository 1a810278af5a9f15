/*
 * Lists conditional orders alone, from a single query that filters by market and position side.
 * Its state is passed to the flash list as loading or retry, and until there is data the list is
 * empty.
 */
import { useTradeOrderConditionalListFiltered } from '../../core/conditionalOrder/useTradeOrderConditionalListFiltered';
import type { TradeConditionalOrder } from '../../core/order/TradeConditionalOrder';
import { tradeOrderConditionalInner } from '../../core/order/tradeOrderFromTrade';
import { TradeOrderFlashList } from './TradeOrderFlashList';
import { TradeOrderListConditionalCell } from './TradeOrderListConditionalCell';
import type { TradeOrderListProps } from './TradeOrderListProps';

/**
 * Sorts a copy, so the array from the query keeps its order. With times 5 and 9 the comparison
 * gives 9 - 5 = 4, which puts the 9 first.
 */
function newestFirst(records: TradeConditionalOrder[]): TradeConditionalOrder[] {
  const timeOf = (record: TradeConditionalOrder) => tradeOrderConditionalInner(record).ctime;
  return records.toSorted((a, b) => timeOf(b) - timeOf(a));
}

/** The conditional orders of margin and futures trading. */
export function TradeOrderListConditional({
  market,
  positionSide,
  allowsMarketChange,
  // These are always.
  isOnCollateral: _isOnCollateral,
  mini: _,
  ...props
}: TradeOrderListProps) {
  const { data, isError, isPending, refetch } = useTradeOrderConditionalListFiltered({
    market: market?.market,
    positionSide,
  });
  // The key joins type and id, so records of different types may share an id.
  return (
    <TradeOrderFlashList
      {...props}
      data={newestFirst(data?.conditional ?? [])}
      isRateLimited={false}
      keyExtractor={({ id, type }) => `${type}-${id}`}
      loading={isPending}
      onRetry={isError ? refetch : null}
      renderItem={({ item }) => (
        <TradeOrderListConditionalCell allowsMarketChange={allowsMarketChange} order={item} />
      )}
    />
  );
}
