/*
 * Lists take-profit and stop-loss orders from two sources: open orders, joined here into pairs,
 * and conditional records that guard a position. The open orders decide about loading, retry and
 * the rate limit; the conditional query only adds rows.
 */
import {
  tradeOrderConditionalIsGuard,
  tradeOrderConditionalUnlisted,
} from '../../core/conditionalOrder/tradeOrderConditionalList';
import { useTradeOrderConditionalListFiltered } from '../../core/conditionalOrder/useTradeOrderConditionalListFiltered';
import { TradeOrderCacheOnlyTotalError } from '../../core/openOrder/TradeOrderCache';
import { tradeOrderCacheTpslDtoMake } from '../../core/openOrder/tradeOrderTpslPairs';
import { tradeOrderIsTpsl } from '../../core/order/tradeOrderTpsl';
import { useTradeOrdersMarked } from '../../core/position/useTradeOrdersMarked';
import { TradeOrderFlashList } from './TradeOrderFlashList';
import { TradeOrderListConditionalCell } from './TradeOrderListConditionalCell';
import type { TradeOrderListProps } from './TradeOrderListProps';
import { TradeOrderListTpslCell } from './TradeOrderListTpslCell';

/** The take-profit and stop-loss orders, in pairs. */
export function TradeOrderListTpsl({
  market,
  positionSide,
  allowsMarketChange,
  // These are always.
  isOnCollateral: _isOnCollateral,
  mini: _,
  ...props
}: TradeOrderListProps) {
  // The two queries know a market by different names: `tradeMarketName` here, `market` for the
  // conditional list.
  const filter = { market: market?.tradeMarketName, positionSide };
  const { data: orders, error, isPending, refetch } = useTradeOrdersMarked(filter);
  // A limit isn't a failure, so it turns off the retry below.
  const isRateLimited = orders === null || error instanceof TradeOrderCacheOnlyTotalError;
  // Other orders are left out before pairing; missing or null orders give no pairs.
  const { data: pairs } = tradeOrderCacheTpslDtoMake(orders?.filter(tradeOrderIsTpsl) ?? []);
  const { data: list } = useTradeOrderConditionalListFiltered({
    market: market?.market,
    positionSide,
  });
  // Waits for the open orders, since it is against them that the records are checked. Without them
  // a record could appear that they already cover.
  const guards = orders
    ? tradeOrderConditionalUnlisted(list, orders).filter(tradeOrderConditionalIsGuard)
    : [];
  // Guards come before pairs, without a sort by time. The field `type` tells them apart, for the
  // key and the cell alike, so a pair must never get a field of that name.
  return (
    <TradeOrderFlashList
      {...props}
      data={[...guards, ...pairs]}
      isRateLimited={isRateLimited}
      keyExtractor={(item) => ('type' in item ? item.id : item.inner_order_id)}
      loading={isPending}
      onRetry={error && !isRateLimited ? refetch : null}
      renderItem={({ item }) =>
        'type' in item ? (
          <TradeOrderListConditionalCell allowsMarketChange={allowsMarketChange} order={item} />
        ) : (
          <TradeOrderListTpslCell allowsMarketChange={allowsMarketChange} pair={item} />
        )
      }
    />
  );
}
