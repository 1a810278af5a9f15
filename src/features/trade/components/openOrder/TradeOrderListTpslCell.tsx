/*
 * Draws one list entry for the take-profit and stop-loss orders of a position, with a button that
 * cancels them. The pair is flattened into legs, and the first leg stands for both where one order
 * is enough, as for the market, the side and the mode. Trigger prices are read from the pair's
 * named fields instead, since a list with a single leg doesn't say by its position which of the
 * two it holds.
 */
import { HTable, modalPresent } from '#/shared/designSystem';
import { FORMAT_MISSING } from '#/shared/localization/formatNumber';
import { t } from '#/shared/localization/t';
import { formatMarketValue } from '../../core/openOrder/formatMarketValue';
import {
  type TradeOrderTpslPair,
  tradeOrderTpslPairLegs,
} from '../../core/openOrder/tradeOrderTpslPairs';
import type { TradeOrder } from '../../core/order/TradeOrder';
import { tradeOrderIntoMode } from '../../core/order/tradeOrderValues';
import { TradeOrderCancelButton } from './TradeOrderCancelButton';
import { TradeOrderCellFrame } from './TradeOrderCellFrame';
import { TradeOrderListTpslCancelModal } from './TradeOrderListTpslCancelModal';
import { TradeOrderMarketRow } from './TradeOrderMarketRow';
import { tradeOrderPairAmounts } from './TradeOrderPairTable';
import { TradeOrderTableCell } from './TradeOrderTableCell';
import { TradeOrderListTpslBadgeRow } from './tradeOrderBadges';
import { useTradeOrderMarket } from './useTradeOrderMarket';

type TradeOrderListTpslCellProps = {
  pair: TradeOrderTpslPair;
  /**
   * Left undefined, it is passed on as such, and the market row then applies its own default,
   * which is true.
   */
  allowsMarketChange?: boolean;
  /** Asks before they are cancelled, as two orders unless said otherwise. */
  onCancel?: () => Promise<unknown>;
};

/** The orders that take the profit and stop the loss of a position. */
export function TradeOrderListTpslCell({
  pair,
  allowsMarketChange,
  onCancel,
}: TradeOrderListTpslCellProps) {
  // The default way to cancel: a dialog that receives the whole pair, so both legs are named and
  // cancelled together.
  const cancelAsk = () =>
    modalPresent(TradeOrderListTpslCancelModal, pair, { disableFreeze: true });
  const legs = tradeOrderTpslPairLegs(pair);
  // Needs a pair with at least one leg: the market, the badges and the row of the market's name
  // all read from this order.
  const order = legs[0]!;
  const market = useTradeOrderMarket(order.marketName);
  // A pair may lack one of its orders. That cell then shows the missing sign instead of being
  // dropped, so the three columns keep their places.
  const triggerOf = (leg: TradeOrder | undefined) =>
    leg
      ? formatMarketValue(leg.activation_price, {
          market,
          side: 'money',
          byPrecision: true,
          exact: true,
        })
      : FORMAT_MISSING;
  return (
    <TradeOrderCellFrame testID={`TradeOrderTpsl-${pair.inner_order_id}`}>
      <TradeOrderMarketRow allowsMarketChange={allowsMarketChange} order={order} />
      <HTable columns={3}>
        <TradeOrderTableCell
          label={t('global.orderType.takeProfit')}
          value={triggerOf(pair.take_profit)}
        />
        <TradeOrderTableCell
          label={t('global.orderType.stopLoss')}
          value={triggerOf(pair.stop_loss)}
        />
        <TradeOrderTableCell
          isMaskable
          label={t('trade.openOrders.field.amount')}
          value={tradeOrderPairAmounts(legs)
            .map((amount) =>
              formatMarketValue(amount, { market, side: 'stock', byPrecision: true }),
            )
            .join(' / ')}
        />
      </HTable>
      <TradeOrderListTpslBadgeRow
        mode={tradeOrderIntoMode(order, market)}
        positionSide={pair.position_side}
        side={order.side}
      />
      <TradeOrderCancelButton
        onPress={() => {
          // A given onCancel replaces the dialog entirely, so it has to do its own asking. The
          // promise is dropped, as nothing here depends on how it ends.
          void (onCancel ?? cancelAsk)();
        }}
      />
    </TradeOrderCellFrame>
  );
}
