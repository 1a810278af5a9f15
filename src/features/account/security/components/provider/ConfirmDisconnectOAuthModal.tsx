import { ButtonPrimary, ButtonSimple, Modal, type ModalProps } from '#/shared/designSystem';
import { useTranslation } from '#/shared/localization/useTranslation';

export function ConfirmDisconnectOAuthModal({
  onReject,
  onResolve,
  payload: { providerText },
}: ModalProps<{ providerText: string }>) {
  const { t } = useTranslation();
  return (
    <Modal onClose={onReject} testID="ConfirmDisconnectOAuthModal">
      <Modal.Content>
        <Modal.Title>{t('disconnectOAuth.title', { provider: providerText })}</Modal.Title>
        <Modal.Text>{t('disconnectOAuth.description')}</Modal.Text>
      </Modal.Content>
      <Modal.ButtonContainer>
        <ButtonSimple
          Button={ButtonPrimary}
          onPress={() => onResolve()}
          size="l"
          testID="Confirm"
          text={t('disconnectOAuth.confirm')}
        />
        <Modal.ButtonClose size="l" title={t('deleteAccount.cancel')} />
      </Modal.ButtonContainer>
    </Modal>
  );
}
