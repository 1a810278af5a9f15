/*
 * Lays out a delisting announcement: icon, title, description and buttons. The caller supplies the
 * icon and description, while the title and the button labels are the same for all callers. The
 * second button appears only when onDontShowAgain is given.
 */
import type { ReactNode } from 'react';
import { View } from 'react-native';
import { ButtonPlainSecondary, ButtonSimple, Modal } from '#/shared/designSystem';
import { t } from '#/shared/localization/t';

type DelistModalProps = {
  description: string;
  icon: ReactNode;
  /**
   * Also called after onDontShowAgain, so that callback needs only to record the choice and not to
   * close anything.
   */
  onClose: () => void;
  /** Offers not to show such announcements again. */
  onDontShowAgain?: () => void;
  testID?: string;
};

/** Announces that something will no longer be traded. */
export function DelistModal({
  description,
  icon,
  onClose,
  onDontShowAgain,
  testID,
}: DelistModalProps) {
  // The choice is recorded before closing, so it already holds when the owner's onClose runs.
  const silence = () => {
    onDontShowAgain?.();
    onClose();
  };
  return (
    <Modal onClose={onClose} testID={testID}>
      <Modal.Content>
        <View style={{ alignItems: 'center', marginBottom: 16 }}>{icon}</View>
        <Modal.Title style={{ textAlign: 'center' }}>
          {t('delistingAnnouncement.title')}
        </Modal.Title>
        <Modal.Text style={{ textAlign: 'center' }}>{description}</Modal.Text>
      </Modal.Content>
      <Modal.ButtonContainer>
        <Modal.ButtonClose title={t('global.action.understood')} />
        {onDontShowAgain && (
          <ButtonSimple
            Button={ButtonPlainSecondary}
            onPress={silence}
            testID="DelistModal/dontShowAgain"
            text={t('delistingAnnouncement.dontShowAgain')}
          />
        )}
      </Modal.ButtonContainer>
    </Modal>
  );
}
