import { CURRENCY_BONUS } from '#/shared/currency/core/currencyConstants';
import { Modal, ModalConfirm, type ModalProps } from '#/shared/designSystem';
import { formatMoney } from '#/shared/localization/formatAmount';
import { useTranslation } from '#/shared/localization/useTranslation';

/** The payload is how much bonus would burn; it resolves when the user accepts that. */
export function BalanceBonusBurnModal({ onReject, onResolve, payload }: ModalProps<string>) {
  const { t } = useTranslation();
  const amount = formatMoney(payload, CURRENCY_BONUS);
  return (
    <ModalConfirm
      confirmText={t('bonusBurn.confirm')}
      onClose={onReject}
      onConfirm={onResolve}
      testID="BalanceBonusBurnModal"
    >
      <Modal.Title>{t('bonusBurn.title')}</Modal.Title>
      <Modal.Text>{t('bonusBurn.text', { amount })}</Modal.Text>
    </ModalConfirm>
  );
}
