import { CURRENCY_BONUS } from '#/shared/currency/core/currencyConstants';
import { ButtonPrimary, ButtonSimple, Modal, type ModalProps } from '#/shared/designSystem';
import { formatAmount } from '#/shared/localization/formatAmount';
import { useTranslation } from '#/shared/localization/useTranslation';

/** The payload is how much bonus would burn; it resolves when the user accepts that. */
export function BalanceBonusBurnModal({ onReject, onResolve, payload }: ModalProps<string>) {
  const { t } = useTranslation();
  const amount = formatAmount(payload, { currency: CURRENCY_BONUS, currencyIsShown: true });
  return (
    <Modal onClose={onReject} testID="BalanceBonusBurnModal">
      <Modal.Content>
        <Modal.Title>{t('bonusBurn.title')}</Modal.Title>
        <Modal.Text>{t('bonusBurn.text', { amount })}</Modal.Text>
      </Modal.Content>
      <Modal.ButtonContainer>
        <ButtonSimple
          Button={ButtonPrimary}
          onPress={() => onResolve()}
          testID="Confirm"
          text={t('bonusBurn.confirm')}
        />
        <Modal.ButtonClose />
      </Modal.ButtonContainer>
    </Modal>
  );
}
