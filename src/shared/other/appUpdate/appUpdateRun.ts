/*
 * Starts the platform's update and sorts its numeric result: zero is a cancel and stays silent, a
 * positive one failed, a negative one is done. A rejection of startUpdate goes on to the caller.
 */
import { AppUpdateModule } from '#/platform/appUpdateModule';
import { toastErrorShow, toastSuccessShow } from '#/shared/designSystem/components/toast/toastShow';
import { t } from '#/shared/localization/t';

type AppUpdateResult = 'done' | 'cancelled' | 'failed';

/** Updates the app in place and says how it went. */
export async function appUpdateRun(): Promise<AppUpdateResult> {
  const result = await AppUpdateModule.startUpdate();
  if (result === 0) return 'cancelled';
  if (result > 0) {
    toastErrorShow(t('updateApp.error'));
    return 'failed';
  }
  toastSuccessShow(t('updateApp.done'));
  return 'done';
}
