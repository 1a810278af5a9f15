/*
 * Shows an alert with two buttons, one that calls onClose and one that opens the app's settings.
 * It neither checks the permission nor remembers that it was closed; the screens that render it do
 * both.
 */
import { AlertPlain, AlertSimple, ButtonSimple } from '#/shared/designSystem';
import { t } from '#/shared/localization/t';
import { appSettingsOpen } from '#/shared/other/components/modal/appSettingsOpen';

/** Tells that the phone keeps the app's notifications back. */
export function NotificationCenterPhoneSettings({ onClose }: { onClose: () => void }) {
  // Opening the settings does not call onClose, so the alert goes away only when its parent stops
  // rendering it.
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
        onPress={appSettingsOpen}
        size="s"
        style={{ flex: 1 }}
        testID="NotificationCenter/alert/settings"
        text={t('notificationCenter.main.alert.settings')}
      />
    </AlertSimple>
  );
}
