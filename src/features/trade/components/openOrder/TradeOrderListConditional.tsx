import { modalPresent } from '#/shared/designSystem';
import { useTradeOrderConditionalListFiltered } from '../../core/conditionalOrder/useTradeOrderConditionalListFiltered';
import type {
  TradeConditionalOrder,
  TradeConditionalOrderOto,
} from '../../core/order/TradeConditionalOrder';
import { TradeOrderConditionalType } from '../../core/order/tradeOrderEnums';
import { tradeOrderConditionalInner } from '../../core/order/tradeOrderFromTrade';
import { TradeOrderFlashList } from './TradeOrderFlashList';
import { TradeOrderListAllCell } from './TradeOrderListAllCell';
import { TradeOrderListConditionalCancelModal } from './TradeOrderListConditionalCancelModal';
import { TradeOrderListConditionalOcoCell } from './TradeOrderListConditionalOcoCell';
import type { TradeOrderListProps } from './TradeOrderListProps';
import { useTradeOrderMarket } from './useTradeOrderMarket';

type Props = { order: TradeConditionalOrderOto; allowsMarketChange?: boolean };

/** An order that triggers others. */
function TradeOrderListConditionalOtoCell({ order: record, allowsMarketChange }: Props) {
  const { trigger_order: order } = record;
  const market = useTradeOrderMarket(order.marketName);
  return (
    <TradeOrderListAllCell
      allowsMarketChange={allowsMarketChange}
      market={market}
      onCancel={() =>
        modalPresent(TradeOrderListConditionalCancelModal, record, { disableFreeze: true })
      }
      order={order}
    />
  );
}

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
  return (
    <TradeOrderFlashList
      {...props}
      data={newestFirst(data?.conditional ?? [])}
      isRateLimited={false}
      keyExtractor={({ id, type }) => `${type}-${id}`}
      loading={isPending}
      onRetry={isError ? refetch : null}
      renderItem={({ item }) =>
        item.type === TradeOrderConditionalType.Oco ? (
          <TradeOrderListConditionalOcoCell allowsMarketChange={allowsMarketChange} order={item} />
        ) : (
          <TradeOrderListConditionalOtoCell allowsMarketChange={allowsMarketChange} order={item} />
        )
      }
    />
  );
}
