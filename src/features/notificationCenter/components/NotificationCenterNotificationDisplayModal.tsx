/*
 * Lists the display choices as rows, marks the current one, and on a press writes the new choice
 * to the shared store. Closing the modal rejects it and leaves the store as it was.
 */
import { Modal, ModalInfo, type ModalProps, RatioField, useStore } from '#/shared/designSystem';
import { t } from '#/shared/localization/t';
import {
  NotificationCenterDisplay,
  notificationCenterStore,
} from '../core/notificationCenterStore';

/**
 * The rows follow the order in which the values are declared; a value added there gets a row here
 * and needs its own text.
 */
const choices = Object.values(NotificationCenterDisplay);

/** Chooses which messages the centre shows. */
export function NotificationCenterNotificationDisplayModal({ onResolve, onReject }: ModalProps) {
  const { display } = useStore(notificationCenterStore);
  return (
    <ModalInfo
      contentContainerStyle={{ paddingBottom: 24 }}
      onClose={onReject}
      testID="NotificationCenterNotificationDisplayModal"
    >
      <Modal.Title variant="h2">{t('notificationCenter.display.title')}</Modal.Title>
      {choices.map((choice, index) => (
        <RatioField
          isLast={index === choices.length - 1}
          isSelected={choice === display}
          key={choice}
          onPress={() => {
            // The store changes before the modal resolves, so whoever waits for the modal already
            // finds the new choice.
            notificationCenterStore.setState({ display: choice });
            onResolve();
          }}
          testID={`NotificationCenter/display/${choice}`}
          text={t(`notificationCenter.display.${choice}`)}
        />
      ))}
    </ModalInfo>
  );
}
