/*
 * Puts a question in front of marking the messages: confirming runs the mark and then resolves,
 * while closing rejects and sends nothing.
 */
import { Modal, ModalConfirm, type ModalProps } from '#/shared/designSystem';
import { useTranslation } from '#/shared/localization/useTranslation';
import { notificationCenterMarkAllRead } from '../core/notificationCenterMarkAllRead';

/** Asks before every message is marked as read, and does it. */
export function NotificationCenterNotificationReadAllModal({ onResolve, onReject }: ModalProps) {
  const { t } = useTranslation();
  // Resolving waits for the request to end. notificationCenterMark reports a failed request
  // instead of throwing, so the modal closes then too.
  const confirm = async () => {
    await notificationCenterMarkAllRead();
    onResolve();
  };
  return (
    <ModalConfirm
      confirmText={t('global.modal.confirm')}
      onClose={onReject}
      onConfirm={confirm}
      testID="NotificationCenterNotificationReadAllModal"
    >
      <Modal.Title>{t('notificationCenter.readAll.title')}</Modal.Title>
      <Modal.Text>{t('notificationCenter.readAll.subTitle')}</Modal.Text>
    </ModalConfirm>
  );
}
