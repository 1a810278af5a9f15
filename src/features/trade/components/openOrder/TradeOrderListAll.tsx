import { tradeOrderConditionalUnlisted } from '../../core/conditionalOrder/tradeOrderConditionalList';
import { useTradeOrderConditionalListFiltered } from '../../core/conditionalOrder/useTradeOrderConditionalListFiltered';
import { TradeOrderCacheOnlyTotalError } from '../../core/openOrder/TradeOrderCache';
import type { TradeConditionalOrder } from '../../core/order/TradeConditionalOrder';
import type { TradeOrder } from '../../core/order/TradeOrder';
import { tradeOrderConditionalInner } from '../../core/order/tradeOrderFromTrade';
import { tradeOrderTypeIsMargin } from '../../core/order/tradeOrderTypes';
import { useTradeOrdersMarked } from '../../core/position/useTradeOrdersMarked';
import { TradeOrderFlashList } from './TradeOrderFlashList';
import { TradeOrderListAllCell } from './TradeOrderListAllCell';
import { TradeOrderListConditionalCell } from './TradeOrderListConditionalCell';
import type { TradeOrderListProps } from './TradeOrderListProps';
import { useTradeOrderMarket } from './useTradeOrderMarket';

type RowProps = { order: TradeOrder; mini?: boolean; allowsMarketChange?: boolean };

function Row({ order, ...props }: RowProps) {
  const market = useTradeOrderMarket(order.marketName);
  return <TradeOrderListAllCell {...props} market={market} order={order} />;
}

function innerOrder(item: TradeOrder | TradeConditionalOrder): TradeOrder {
  return isConditional(item) ? tradeOrderConditionalInner(item) : item;
}

function isConditional(item: TradeOrder | TradeConditionalOrder): item is TradeConditionalOrder {
  return typeof item.type === 'string';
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
  const isRateLimited = orders === null || error instanceof TradeOrderCacheOnlyTotalError;
  const items = orders ? [...orders, ...tradeOrderConditionalUnlisted(list, orders)] : [];
  const isListed = (item: TradeOrder | TradeConditionalOrder) =>
    isOnCollateral === undefined ||
    tradeOrderTypeIsMargin(innerOrder(item).type) === isOnCollateral;
  return (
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
        isConditional(item) ? (
          <TradeOrderListConditionalCell allowsMarketChange={allowsMarketChange} order={item} />
        ) : (
          <Row allowsMarketChange={allowsMarketChange} mini={mini} order={item} />
        )
      }
    />
  );
}
