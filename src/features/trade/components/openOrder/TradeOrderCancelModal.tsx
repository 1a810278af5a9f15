import type { ReactNode } from 'react';
import { ButtonDelete, Modal, ModalConfirm } from '#/shared/designSystem';
import { useTranslation } from '#/shared/localization/useTranslation';
import { noop } from '#/shared/other/core/noop';

type TradeOrderCancelModalProps = {
  /** Tells the user itself when it fails. */
  onConfirm: () => Promise<void>;
  onResolve: () => void;
  /** For presentations that tell a dismissed sheet from a cancelled order. */
  onReject?: () => void;
  /** What is cancelled. */
  children: ReactNode;
};

/** Asks before an order is cancelled; it stays open when that fails. */
export function TradeOrderCancelModal({
  onConfirm,
  onResolve,
  onReject = onResolve,
  children,
}: TradeOrderCancelModalProps) {
  const { t } = useTranslation();
  // The sheet stays open when it fails.
  const confirm = () => onConfirm().then(onResolve, noop);
  return (
    <ModalConfirm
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
