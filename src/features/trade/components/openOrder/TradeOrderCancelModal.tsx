import { type ReactNode, useState } from 'react';
import { ButtonDelete, ButtonSimple, Modal } from '#/shared/designSystem';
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
  const [isLoading, setIsLoading] = useState(false);
  const confirm = async () => {
    setIsLoading(true);
    try {
      await onConfirm();
      onResolve();
    } finally {
      setIsLoading(false);
    }
  };
  return (
    <Modal allowToClose={!isLoading} onClose={onReject} testID="TradeOrderCancelModal">
      <Modal.Content>
        <Modal.Title testID="trade.cancelOrder.modal.title">
          {t('modal.cancelOrder.title')}
        </Modal.Title>
        {children}
      </Modal.Content>
      <Modal.ButtonContainer>
        <ButtonSimple
          Button={ButtonDelete}
          loading={isLoading}
          onPress={() => confirm().catch(noop)}
          testID="TradeOrderCancelConfirm"
          text={t('modal.cancelOrder.confirm')}
        />
        <Modal.ButtonClose disabled={isLoading} title={t('modal.cancelOrder.cancel')} />
      </Modal.ButtonContainer>
    </Modal>
  );
}
