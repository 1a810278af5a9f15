import { mutationExecute } from '#/shared/api/core/query/mutationExecute';
import { type ModalProps, VTable } from '#/shared/designSystem';
import { useTranslation } from '#/shared/localization/useTranslation';
import { tradeOrderConditionalCancelMutation } from '../../core/conditionalOrder/tradeOrderConditionalCancelMutation';
import type { TradeConditionalOrderOco } from '../../core/order/TradeConditionalOrder';
import { tradeOrderConditionalInner } from '../../core/order/tradeOrderFromTrade';
import { TradeOrderCancelModal } from './TradeOrderCancelModal';
import { useTradeOrderFigures } from './useTradeOrderFigures';
import { useTradeOrderMarket } from './useTradeOrderMarket';

/** Asks before both orders of a pair are cancelled. */
export function TradeOrderListConditionalCancelModal({
  payload: record,
  onResolve,
}: ModalProps<TradeConditionalOrderOco>) {
  const { t } = useTranslation();
  const { marketName } = tradeOrderConditionalInner(record);
  const market = useTradeOrderMarket(marketName);
  const { amount, price } = useTradeOrderFigures(market, record.take_profit);
  const { activationPrice, price: stopPrice } = useTradeOrderFigures(market, record.stop_loss);
  const cancel = () =>
    mutationExecute(tradeOrderConditionalCancelMutation(), { id: record.id, market: marketName });
  return (
    <TradeOrderCancelModal onConfirm={cancel} onResolve={onResolve}>
      <VTable color="bgLayer2">
        <VTable.TextRow label={t('trade.openOrders.field.price')} value={price} />
        <VTable.TextRow
          label={t('trade.openOrders.field.activationPrice')}
          value={activationPrice ?? stopPrice}
        />
        <VTable.TextRow label={t('trade.openOrders.field.amount')} value={amount} />
      </VTable>
    </TradeOrderCancelModal>
  );
}
