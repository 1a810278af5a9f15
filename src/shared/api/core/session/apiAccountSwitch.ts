import { actionErrorReport } from '#/shared/action/actionErrorReport';
import { toastErrorShow } from '#/shared/designSystem/components/toast/toastShow';
import { t } from '#/shared/localization/t';
import { apiOutcomeIsUnknown } from '../error/apiError';
import { httpExecute } from '../http/httpExecute';
import type { HttpRequest } from '../http/httpRequest';
import { accountSwitchHold } from './accountSwitchHold';
import { apiSession, apiSessionIsSame } from './apiSession';

async function switchRun(request: HttpRequest, sessionRead: () => Promise<void>): Promise<boolean> {
  const sessionBefore = apiSession();
  let isConfirmed = false;
  try {
    await httpExecute({ ...request, session: 'opens' });
    isConfirmed = true;
  } catch (error) {
    if (!apiOutcomeIsUnknown(error)) {
      actionErrorReport(error);
      return false;
    }
  }
  await sessionRead();
  if (isConfirmed || !apiSessionIsSame(sessionBefore, apiSession())) return true;
  toastErrorShow(t('accountSwitch.failed'));
  return false;
}

/**
 * Goes on as another account of the customer, which the request names, and tells the user when that
 * fails. From the request on the exchange may act for either account, so the app is covered until the
 * settings have said for which. True when the switch was made.
 */
export async function apiAccountSwitch(request: HttpRequest): Promise<boolean> {
  return (await accountSwitchHold((sessionRead) => switchRun(request, sessionRead))) ?? false;
}
