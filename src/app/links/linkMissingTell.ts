import { toastWarningShow } from '#/shared/designSystem/components/toast/toastShow';
import { t } from '#/shared/localization/t';

/** The app has no screen for the page that a link names, so it stays where it is; and says so. */
export function linkMissingTell(): void {
  toastWarningShow(t('links.missing'));
}
