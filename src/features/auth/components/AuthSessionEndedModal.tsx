/*
 * Tells the user that the session is over and offers to log in again or just to close. Both ways
 * resolve the modal, so whoever opened it doesn't learn from the result which one was taken.
 */
import { ButtonSimple, Modal, type ModalProps } from '#/shared/designSystem';
import { eventBusEmit } from '#/shared/eventbus/eventBus';
import { t } from '#/shared/localization/t';

/** The exchange has ended the session, while the app was open or before it started. */
export function AuthSessionEndedModal({ onResolve }: ModalProps) {
  // The modal is resolved before the event asks for the Login screen.
  const login = () => {
    onResolve();
    eventBusEmit('navigate', 'Login');
  };
  return (
    <Modal onClose={onResolve} testID="AuthSessionEndedModal">
      <Modal.Content>
        <Modal.Title>{t('auth.sessionEnded.title')}</Modal.Title>
        <Modal.Text>{t('auth.sessionEnded.text')}</Modal.Text>
      </Modal.Content>
      <Modal.ButtonContainer>
        <ButtonSimple
          onPress={login}
          testID="AuthSessionEndedLogin"
          text={t('global.action.login')}
        />
        <Modal.ButtonClose />
      </Modal.ButtonContainer>
    </Modal>
  );
}
