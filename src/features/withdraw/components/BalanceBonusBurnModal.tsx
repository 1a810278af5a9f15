import { CURRENCY_BONUS } from '#/shared/currency/core/currencyConstants';
import { ModalConfirm, type ModalProps } from '#/shared/designSystem';
import { formatMoney } from '#/shared/localization/formatAmount';
import { t } from '#/shared/localization/t';

/** The payload is how much bonus would burn; it resolves when the user accepts that. */
export function BalanceBonusBurnModal({ onReject, onResolve, payload }: ModalProps<string>) {
  const amount = formatMoney(payload, CURRENCY_BONUS);
  return (
    <ModalConfirm
      confirmText={t('bonusBurn.confirm')}
      onClose={onReject}
      onConfirm={onResolve}
      testID="BalanceBonusBurnModal"
      text={t('bonusBurn.text', { amount })}
      title={t('bonusBurn.title')}
    />
  );
}
