import { type ReactNode, useState } from 'react';
import { ButtonDelete, Modal, ModalConfirm, toastSuccessShow } from '#/shared/designSystem';
import { t } from '#/shared/localization/t';
import { useTradeOrderEnd } from '../../core/openOrder/useTradeOrderEnd';
import type { TradeOrder } from '../../core/order/TradeOrder';

type TradeOrderCancelModalProps = {
  /** By the market's name on the trade socket; of a pair either order. */
  order: Pick<TradeOrder, 'id' | 'market'>;
  /** Two orders of which none can stay without the other. */
  isPair?: boolean;
  /** Cancels the order. */
  onConfirm: () => Promise<unknown>;
  onResolve: () => void;
  /** For presentations that tell a dismissed sheet from a cancelled order. */
  onReject?: () => void;
  /** What is cancelled. */
  children: ReactNode;
};

/** Asks before an order is cancelled; it stays open when that is refused. */
export function TradeOrderCancelModal({
  isPair = false,
  onConfirm,
  onResolve,
  onReject = onResolve,
  order,
  children,
}: TradeOrderCancelModalProps) {
  const [isCancelling, setIsCancelling] = useState(false);
  useTradeOrderEnd(order, { isBusy: isCancelling, leave: onReject });
  const confirm = async () => {
    setIsCancelling(true);
    await onConfirm().catch((error) => {
      setIsCancelling(false);
      throw error;
    });
    toastSuccessShow(t(isPair ? 'trade.cancelOrder.toastPair' : 'trade.cancelOrder.toast'));
  };
  return (
    <ModalConfirm
      action={{
        whereToLook: t('trade.cancelOrder.unknown'),
        isLive: true,
        onDone: () => onResolve(),
      }}
      Button={ButtonDelete}
      closeText={t(isPair ? 'modal.cancelOrder.cancelPair' : 'modal.cancelOrder.cancel')}
      confirmTestID="TradeOrderCancelConfirm"
      confirmText={t(isPair ? 'modal.cancelOrder.confirmPair' : 'modal.cancelOrder.confirm')}
      onClose={onReject}
      onConfirm={confirm}
      testID="TradeOrderCancelModal"
    >
      <Modal.Title testID="trade.cancelOrder.modal.title">
        {t(isPair ? 'modal.cancelOrder.titlePair' : 'modal.cancelOrder.title')}
      </Modal.Title>
      {children}
    </ModalConfirm>
  );
}
