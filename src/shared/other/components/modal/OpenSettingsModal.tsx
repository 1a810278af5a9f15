// Not used yet: for what the user has forbidden the app and can allow again in the settings.
import { ButtonSimple, Modal, type ModalProps } from '#/shared/designSystem';
import { t } from '#/shared/localization/t';
import { appSettingsOpen } from './appSettingsOpen';

/** Asks the user to allow something in the settings; the payload names it. Closing it rejects. */
export function OpenSettingsModal({ payload, onReject }: ModalProps<string>) {
  return (
    <Modal onClose={onReject} testID="OpenSettingsModal">
      <Modal.Content>
        <Modal.Title style={{ textAlign: 'center' }}>
          {t(`openSettings.${payload}.title`)}
        </Modal.Title>
        <Modal.Text style={{ marginBottom: 16, textAlign: 'center' }}>
          {t('openSettings.openSettings')}
        </Modal.Text>
      </Modal.Content>
      <Modal.ButtonContainer>
        <ButtonSimple
          onPress={appSettingsOpen}
          testID="OpenSettings"
          text={t('openSettings.goToSettings')}
        />
        <Modal.ButtonClose title={t('openSettings.no')} />
      </Modal.ButtonContainer>
    </Modal>
  );
}
