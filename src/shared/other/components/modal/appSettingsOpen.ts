import { toastInfoShow } from '#/shared/designSystem';
import { t } from '#/shared/localization/t';

/** Leads to the app's permissions. No browser lets a page open them, so it says where they are. */
export function appSettingsOpen(): void {
  toastInfoShow(t('openSettings.browser'));
}
