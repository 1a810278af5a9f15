import { TradeOrderCacheOnlyTotalError } from '../../core/openOrder/TradeOrderCache';
import type { TradeOrder } from '../../core/order/TradeOrder';
import { tradeOrderTypeIsMargin } from '../../core/order/tradeOrderTypes';
import { useTradeOrdersMarked } from '../../core/position/useTradeOrdersMarked';
import { TradeOrderFlashList } from './TradeOrderFlashList';
import { TradeOrderListAllCell } from './TradeOrderListAllCell';
import type { TradeOrderListProps } from './TradeOrderListProps';
import { useTradeOrderMarket } from './useTradeOrderMarket';

type RowProps = { order: TradeOrder; mini?: boolean; allowsMarketChange?: boolean };

function Row({ order, ...props }: RowProps) {
  const market = useTradeOrderMarket(order.marketName);
  return <TradeOrderListAllCell {...props} market={market} order={order} />;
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
  const isListed = ({ type }: TradeOrder) =>
    isOnCollateral === undefined || tradeOrderTypeIsMargin(type) === isOnCollateral;
  const filter = { market: market?.tradeMarketName, positionSide };
  const { data: orders, error, isPending, refetch } = useTradeOrdersMarked(filter);
  const isRateLimited = orders === null || error instanceof TradeOrderCacheOnlyTotalError;
  return (
    <TradeOrderFlashList
      {...props}
      data={orders?.filter(isListed).reverse() ?? []}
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
