/*
 * Lists plain and conditional orders together. Two queries feed it: the open orders, which also
 * decide about loading, failure and the rate limit, and the conditional ones, which are merged in.
 * The merged items are narrowed, sorted and given to the flash list, which draws each with the
 * cell for its kind.
 */
import {
  type TradeOrderListed,
  tradeOrderListedIsConditional,
  tradeOrderListedLegs,
  tradeOrdersListed,
} from '../../core/conditionalOrder/tradeOrdersListed';
import { useTradeOrderConditionalListFiltered } from '../../core/conditionalOrder/useTradeOrderConditionalListFiltered';
import { TradeOrderCacheOnlyTotalError } from '../../core/openOrder/TradeOrderCache';
import type { TradeOrder } from '../../core/order/TradeOrder';
import { tradeOrderTypeIsMargin } from '../../core/order/tradeOrderTypes';
import { useTradeOrdersMarked } from '../../core/position/useTradeOrdersMarked';
import { TradeOrderCancelAll } from './TradeOrderCancelAll';
import { TradeOrderFlashList } from './TradeOrderFlashList';
import { TradeOrderListAllCell } from './TradeOrderListAllCell';
import { TradeOrderListConditionalCell } from './TradeOrderListConditionalCell';
import type { TradeOrderListProps } from './TradeOrderListProps';
import { useTradeOrderMarket } from './useTradeOrderMarket';

type RowProps = { order: TradeOrder; mini?: boolean; allowsMarketChange?: boolean };

/**
 * A component of its own, because the market is looked up with a hook for each order.
 */
function Row({ order, ...props }: RowProps) {
  const market = useTradeOrderMarket(order.marketName);
  return <TradeOrderListAllCell {...props} market={market} order={order} />;
}

/**
 * The first leg stands for the whole item wherever one time, type or key is needed.
 */
function innerOrder(item: TradeOrderListed): TradeOrder {
  return tradeOrderListedLegs(item)[0]!;
}

/** All open orders, the newest first. */
export function TradeOrderListAll({
  market,
  positionSide,
  allowsMarketChange,
  isOnCollateral,
  mini,
  ...props
}: TradeOrderListProps) {
  const filter = { market: market?.tradeMarketName, positionSide };
  const { data: orders, error, isPending, refetch } = useTradeOrdersMarked(filter);
  const { data: list } = useTradeOrderConditionalListFiltered({
    market: market?.market,
    positionSide,
  });
  // Counts as a limit and not as a failure, so no retry is offered for it.
  const isRateLimited = orders === null || error instanceof TradeOrderCacheOnlyTotalError;
  // Without the open orders nothing is listed, even if the conditional ones are there.
  const items = orders ? tradeOrdersListed(orders, list) : [];
  // Cancelling all reaches every market, so any filter takes the button away.
  const isWhole = !market && !positionSide && isOnCollateral === undefined;
  const isListed = (item: TradeOrderListed) =>
    isOnCollateral === undefined ||
    tradeOrderTypeIsMargin(innerOrder(item).type) === isOnCollateral;
  // `filter` makes a new array, so `reverse` and `sort` leave `items` alone. The sort is stable: A
  // and B with the same `ctime`, merged in that order, are shown as B, A.
  return (
    <>
      {/* What an old list shows isn't all that would end. */}
      {isWhole && !error && items.length > 1 && <TradeOrderCancelAll orders={items} />}
      <TradeOrderFlashList
        {...props}
        data={items
          .filter(isListed)
          .reverse()
          .sort((a, b) => innerOrder(b).ctime - innerOrder(a).ctime)}
        isRateLimited={isRateLimited}
        keyExtractor={(item) => innerOrder(item).id}
        loading={isPending}
        onRetry={error && !isRateLimited ? refetch : null}
        renderItem={({ item }) =>
          tradeOrderListedIsConditional(item) ? (
            <TradeOrderListConditionalCell allowsMarketChange={allowsMarketChange} order={item} />
          ) : (
            <Row allowsMarketChange={allowsMarketChange} mini={mini} order={item} />
          )
        }
      />
    </>
  );
}
