import { ModalConfirm, type ModalProps } from '#/shared/designSystem';
import { t } from '#/shared/localization/t';

/** What a changed order may trade at once, and the worst price for it. */
export type TradeOrderAtOnce = { amount: string; isBuy: boolean; price: string };

/** Asks before a change lets a waiting order trade at once; only its own button resolves it. */
export function TradeOrderAtOnceModal({
  onReject,
  onResolve,
  payload: { amount, isBuy, price },
}: ModalProps<TradeOrderAtOnce>) {
  return (
    <ModalConfirm
      closeText={t('global.action.cancel')}
      confirmTestID="TradeOrderAtOnce/Confirm"
      confirmText={t(`tradeEditOrder.atOnce.${isBuy ? 'buy' : 'sell'}`)}
      onClose={onReject}
      onConfirm={() => onResolve()}
      testID="TradeOrderAtOnceModal"
      text={t(`tradeEditOrder.atOnce.${isBuy ? 'buyText' : 'sellText'}`, { amount, price })}
      title={t('tradeEditOrder.atOnce.title')}
    />
  );
}
