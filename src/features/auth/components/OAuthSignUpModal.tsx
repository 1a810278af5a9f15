import {
  ButtonPrimary,
  ButtonSecondary,
  ButtonSimple,
  Modal,
  type ModalProps,
} from '#/shared/designSystem';
import { useTranslation } from '#/shared/localization/useTranslation';

/** Offers to create the account that a provider's user doesn't have yet. */
export function OAuthSignUpModal({ onReject, onResolve }: ModalProps) {
  const { t } = useTranslation();
  return (
    <Modal onClose={onReject} testID="OAuthSignUpModal">
      <Modal.Content>
        <Modal.Title>{t('createNewAccount.title')}</Modal.Title>
        <Modal.Text>{t('createNewAccount.description')}</Modal.Text>
      </Modal.Content>
      <Modal.ButtonContainer>
        <ButtonSimple
          Button={ButtonPrimary}
          onPress={() => onResolve()}
          size="l"
          testID="Create"
          text={t('createNewAccount.button.create')}
        />
        <Modal.ButtonClose
          Button={ButtonSecondary}
          size="l"
          testID="Close"
          title={t('createNewAccount.button.cancel')}
        />
      </Modal.ButtonContainer>
    </Modal>
  );
}
