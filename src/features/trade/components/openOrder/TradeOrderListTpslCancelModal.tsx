import { mutationExecute } from '#/shared/api/core/query/mutationExecute';
import { type ModalProps, VTable } from '#/shared/designSystem';
import { useTranslation } from '#/shared/localization/useTranslation';
import { formatMarketValue } from '../../core/openOrder/formatMarketValue';
import { tradeOrderCancelMutation } from '../../core/openOrder/tradeOrderCancelMutation';
import {
  type TradeOrderTpslPair,
  tradeOrderTpslPairLeg,
} from '../../core/openOrder/tradeOrderTpslPairs';
import { TradeOrderCancelModal } from './TradeOrderCancelModal';
import { useTradeOrderMarket } from './useTradeOrderMarket';

/** Asks before a position loses its take-profit and stop-loss orders. */
export function TradeOrderListTpslCancelModal({
  payload: pair,
  onResolve,
}: ModalProps<TradeOrderTpslPair>) {
  const { t } = useTranslation();
  const { marketName } = tradeOrderTpslPairLeg(pair);
  const market = useTradeOrderMarket(marketName);
  const cancel = () =>
    mutationExecute(tradeOrderCancelMutation(), { id: pair.inner_order_id, market: marketName });
  const legs = [
    { key: 'takeProfit', order: pair.take_profit },
    { key: 'stopLoss', order: pair.stop_loss },
  ];
  return (
    <TradeOrderCancelModal onConfirm={cancel} onResolve={onResolve}>
      <VTable color="bgLayer2">
        {legs.map(
          ({ key, order }) =>
            order && (
              <VTable.TextRow
                key={key}
                label={t(`global.orderType.${key}`)}
                value={formatMarketValue(order.activation_price, {
                  market,
                  side: 'money',
                  byPrecision: true,
                  exact: true,
                  withTicker: true,
                })}
              />
            ),
        )}
      </VTable>
    </TradeOrderCancelModal>
  );
}
