import { ButtonPrimary, ButtonSimple, Modal, type ModalProps } from '#/shared/designSystem';
import { useTranslation } from '#/shared/localization/useTranslation';
import { notificationCenterMarkAllRead } from '../core/notificationCenterMarkAllRead';

/** Asks before every message is marked as read, and does it. */
export function NotificationCenterNotificationReadAllModal({ onResolve, onReject }: ModalProps) {
  const { t } = useTranslation();
  return (
    <Modal onClose={onReject} testID="NotificationCenterNotificationReadAllModal">
      <Modal.Content contentContainerStyle={{ gap: 8, paddingBottom: 24 }}>
        <Modal.Title variant="h2">{t('notificationCenter.readAll.title')}</Modal.Title>
        <Modal.Text>{t('notificationCenter.readAll.subTitle')}</Modal.Text>
      </Modal.Content>
      <Modal.ButtonContainer>
        <ButtonSimple
          Button={ButtonPrimary}
          onPress={async () => {
            await notificationCenterMarkAllRead();
            onResolve();
          }}
          testID="Confirm"
          text={t('global.modal.confirm')}
        />
        <Modal.ButtonClose />
      </Modal.ButtonContainer>
    </Modal>
  );
}
