import { ModalConfirm, type ModalProps } from '#/shared/designSystem';
import { t } from '#/shared/localization/t';
import type { TradeTerms } from '../../utils/orderForm/tradeTermsStore';

/** Asks to accept the terms of trading with borrowed money; anything but the button refuses. */
export function TradeTermsModal({
  onReject,
  onResolve,
  payload: { terms },
}: ModalProps<{ terms: TradeTerms }>) {
  return (
    <ModalConfirm
      confirmTestID="TradeTermsAccept"
      confirmText={t('trade.terms.accept')}
      onClose={onReject}
      onConfirm={onResolve}
      testID="TradeTermsModal"
      text={t(`trade.terms.${terms}.text`)}
      title={t(`trade.terms.${terms}.title`)}
    />
  );
}
