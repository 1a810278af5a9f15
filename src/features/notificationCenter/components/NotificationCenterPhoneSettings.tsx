import { appSettingsOpen } from '#/platform/appSettings';
import {
  AlertPlain,
  AlertSimple,
  ButtonPrimary,
  ButtonSimple,
  toastInfoShow,
} from '#/shared/designSystem';
import { useTranslation } from '#/shared/localization/useTranslation';

/** Tells that the phone keeps the app's notifications back. */
export function NotificationCenterPhoneSettings({ onClose }: { onClose: () => void }) {
  const { t } = useTranslation();

  async function settingsOpen() {
    if (!(await appSettingsOpen())) {
      toastInfoShow(t('notificationCenter.main.alert.manual'));
    }
  }

  return (
    <AlertSimple
      Alert={AlertPlain}
      text={t('notificationCenter.main.alert.text')}
      title={t('notificationCenter.main.alert.title')}
    >
      <ButtonSimple
        Button={AlertPlain.Button}
        onPress={onClose}
        style={{ flex: 1 }}
        testID="NotificationCenter/alert/close"
        text={t('notificationCenter.main.alert.close')}
      />
      <ButtonSimple
        Button={ButtonPrimary}
        onPress={settingsOpen}
        size="s"
        style={{ flex: 1 }}
        testID="NotificationCenter/alert/settings"
        text={t('notificationCenter.main.alert.settings')}
      />
    </AlertSimple>
  );
}
