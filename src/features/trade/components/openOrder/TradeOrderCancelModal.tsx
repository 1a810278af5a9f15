import type { ReactNode } from 'react';
import { ButtonDelete, Modal, ModalConfirm, toastSuccessShow } from '#/shared/designSystem';
import { useTranslation } from '#/shared/localization/useTranslation';
import { tradeReload } from '../../core/tradeReload';

type TradeOrderCancelModalProps = {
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
  onConfirm,
  onResolve,
  onReject = onResolve,
  children,
}: TradeOrderCancelModalProps) {
  const { t } = useTranslation();
  const confirm = async () => {
    await onConfirm();
    toastSuccessShow(t('trade.cancelOrder.toast'));
  };
  return (
    <ModalConfirm
      action={{
        whereToLook: t('trade.cancelOrder.unknown'),
        reload: tradeReload,
        onDone: () => onResolve(),
      }}
      Button={ButtonDelete}
      closeText={t('modal.cancelOrder.cancel')}
      confirmTestID="TradeOrderCancelConfirm"
      confirmText={t('modal.cancelOrder.confirm')}
      onClose={onReject}
      onConfirm={confirm}
      testID="TradeOrderCancelModal"
    >
      <Modal.Title testID="trade.cancelOrder.modal.title">
        {t('modal.cancelOrder.title')}
      </Modal.Title>
      {children}
    </ModalConfirm>
  );
}
