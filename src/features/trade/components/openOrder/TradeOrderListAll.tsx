import { useQueryRealtime } from '#/shared/api/core/query/useQueryRealtime';
import {
  type TradeOrderCache,
  TradeOrderCacheOnlyTotalError,
  TradeOrderCacheTag,
  tradeOrderCacheDataIterate,
} from '../../core/openOrder/TradeOrderCache';
import { tradeOrderListQuery } from '../../core/openOrder/tradeOrderListQuery';
import type { TradeOrder } from '../../core/order/TradeOrder';
import { tradeOrderTypeIsMargin } from '../../core/order/tradeOrderTypes';
import { TradeOrderFlashList } from './TradeOrderFlashList';
import { TradeOrderListAllCell } from './TradeOrderListAllCell';
import type { TradeOrderListProps } from './TradeOrderListProps';
import { useTradeOrderMarket } from './useTradeOrderMarket';

/** The newest order first. */
function rowsMake(cache: TradeOrderCache): TradeOrder[] | null {
  return cache.tag === TradeOrderCacheTag.List
    ? [...tradeOrderCacheDataIterate(cache.data, { reverse: true })]
    : null;
}

type RowProps = { order: TradeOrder; mini?: boolean; allowsMarketChange?: boolean };

function Row({ order, ...props }: RowProps) {
  const market = useTradeOrderMarket(order.marketName);
  return <TradeOrderListAllCell {...props} market={market} order={order} />;
}

/** All open orders. */
export function TradeOrderListAll({
  market,
  positionSide,
  allowsMarketChange,
  isOnCollateral,
  mini,
  ...props
}: TradeOrderListProps) {
  const isListed = ({ type }: TradeOrder) =>
    isOnCollateral === undefined || tradeOrderTypeIsMargin(type) === isOnCollateral;
  const filter = { market: market?.tradeMarketName, positionSide };
  const {
    data: orders,
    error,
    isPending,
    refetch,
  } = useQueryRealtime(tradeOrderListQuery(filter), { select: rowsMake });
  const isRateLimited = orders === null || error instanceof TradeOrderCacheOnlyTotalError;
  return (
    <TradeOrderFlashList
      {...props}
      data={orders?.filter(isListed) ?? []}
      isRateLimited={isRateLimited}
      keyExtractor={({ id }) => id}
      loading={isPending}
      onRetry={error && !isRateLimited ? refetch : null}
      renderItem={({ item }) => (
        <Row allowsMarketChange={allowsMarketChange} mini={mini} order={item} />
      )}
    />
  );
}
