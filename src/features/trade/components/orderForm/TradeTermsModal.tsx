import { ButtonPrimary, ButtonSimple, Modal, type ModalProps } from '#/shared/designSystem';
import { useTranslation } from '#/shared/localization/useTranslation';
import type { TradeTerms } from '../../utils/orderForm/tradeTermsStore';

/** Asks to accept the terms of trading with borrowed money; anything but the button refuses. */
export function TradeTermsModal({
  onReject,
  onResolve,
  payload: { terms },
}: ModalProps<{ terms: TradeTerms }>) {
  const { t } = useTranslation();
  return (
    <Modal onClose={onReject} testID="TradeTermsModal">
      <Modal.Content>
        <Modal.Title>{t(`trade.terms.${terms}.title`)}</Modal.Title>
        <Modal.Text>{t(`trade.terms.${terms}.text`)}</Modal.Text>
      </Modal.Content>
      <Modal.ButtonContainer>
        <ButtonSimple
          Button={ButtonPrimary}
          onPress={() => onResolve()}
          testID="TradeTermsAccept"
          text={t('trade.terms.accept')}
        />
        <Modal.ButtonClose title={t('global.action.cancel')} />
      </Modal.ButtonContainer>
    </Modal>
  );
}
