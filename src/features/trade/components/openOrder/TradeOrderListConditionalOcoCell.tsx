/*
 * Shows two linked orders as one row with a single cancel button. The take-profit leg supplies the
 * market, price, amount and badges, and the stop-loss leg adds just its activation price.
 * Cancelling opens the modal with the whole record, so both legs go together.
 */
import { HTable, modalPresent } from '#/shared/designSystem';
import { t } from '#/shared/localization/t';
import type { TradeConditionalOrderOco } from '../../core/order/TradeConditionalOrder';
import { TradeOrderBadgeRow } from './TradeOrderBadgeRow';
import { TradeOrderCancelButton } from './TradeOrderCancelButton';
import { TradeOrderCellFrame } from './TradeOrderCellFrame';
import { TradeOrderListConditionalCancelModal } from './TradeOrderListConditionalCancelModal';
import { TradeOrderMarketRow } from './TradeOrderMarketRow';
import { TradeOrderTableCell } from './TradeOrderTableCell';
import { tradeOrderFigures } from './tradeOrderFigures';
import { useTradeOrderMarket } from './useTradeOrderMarket';

type Props = { order: TradeConditionalOrderOco; allowsMarketChange?: boolean };

/** Two orders of which the one that fires cancels the other. */
export function TradeOrderListConditionalOcoCell({ order: record, allowsMarketChange }: Props) {
  // Renamed for their part in the pair: one rests at a price, the other waits for its activation
  // price.
  const { stop_loss: stop, take_profit: limit } = record;
  // Looked up once and used for the figures of both legs, so they have to be in the same market.
  const market = useTradeOrderMarket(limit.marketName);
  const { amount, price } = tradeOrderFigures(market, limit);
  // The stop's own price stands in when it has no activation price.
  const { activationPrice, price: stopPrice } = tradeOrderFigures(market, stop);
  return (
    <TradeOrderCellFrame testID={`TradeOrderOco-${record.id}`}>
      <TradeOrderMarketRow allowsMarketChange={allowsMarketChange} order={limit} />
      <HTable columns={3}>
        <TradeOrderTableCell label={t('trade.openOrders.field.price')} value={price} />
        <TradeOrderTableCell
          label={t('trade.openOrders.field.activationPrice')}
          value={activationPrice ?? stopPrice}
        />
        <TradeOrderTableCell isMaskable label={t('trade.openOrders.field.amount')} value={amount} />
      </HTable>
      <TradeOrderBadgeRow isOco market={market} order={limit} />
      <TradeOrderCancelButton
        onPress={() => {
          // The result isn't needed here, so the promise is dropped on purpose.
          void modalPresent(TradeOrderListConditionalCancelModal, record, {
            disableFreeze: true,
          });
        }}
      />
    </TradeOrderCellFrame>
  );
}
