import { authPinLoad } from '#/features/auth/core/authPinLoad';
import { authSessionLeave } from '#/features/auth/utils/authSessionLeave';
import { authPinIsSet } from '#/features/security/core/pin/AuthPinRecord';
import { authPinCountQuery } from '#/features/security/core/pin/authPinCountQuery';
import { authPinQuery } from '#/features/security/core/pin/authPinQuery';
import { apiLogoutWasCut } from '#/shared/api/core/http/apiLogoutOwed';
import { queryGet } from '#/shared/api/core/query/queryGet';
import { queryReset } from '#/shared/api/core/query/queryReset';
import {
  apiSession,
  apiSessionIsSame,
  apiSessionIsTerminated,
  isLoggedIn,
} from '#/shared/api/core/session/apiSession';
import { apiSessionDrop, apiSessionInvalidate } from '#/shared/api/core/session/apiSessionChange';
import { apiSettingsQuery } from '#/shared/api/core/session/apiSettingsQuery';
import { isLiteMode } from '#/shared/appMode/isLiteMode';
import { captureException } from '#/shared/capture/core/captureRuntime';
import { localizationInit } from '#/shared/localization/localizationInit';
import { sleep } from '#/shared/other/core/sleep';
import { featureCacheUpdate } from '#/shared/other/features/featureCacheUpdate';
import { generalStoreActions } from '#/shared/other/store/generalStore';
import {
  globalNotifySessionResumeOnce,
  globalSessionForgetResume,
} from '../global/globalNotifySession';
import { PinLock } from '../router/PinLock';

/** The longest that a slow exchange holds up the first screen. */
const SESSION_WAIT = 5_000;

function featuresApply(): void {
  const settings = queryGet(apiSettingsQuery());
  if (settings && apiSessionIsSame(apiSession(), settings.user)) {
    featureCacheUpdate(settings.permissions, isLiteMode());
  }
}

/** Whether a PIN locks the app; if so, the lock screen is what shows first. */
async function lockLoad(): Promise<void> {
  await authPinLoad();
  if (isLoggedIn() && authPinIsSet(queryGet(authPinQuery()))) await PinLock.preload();
}

/** What must be known before the first screen. Runs after the saved cache is back; never fails. */
export async function appStart(): Promise<void> {
  // On their way while the exchange is asked; nothing before the first screen shows texts.
  const texts = localizationInit().catch(captureException);

  const session = apiSession();
  if (session) globalNotifySessionResumeOnce(session);
  else globalSessionForgetResume();
  if (apiLogoutWasCut()) void authSessionLeave(async () => apiSessionDrop());
  else if (apiSessionIsTerminated()) apiSessionDrop();
  // Someone else may be signed in by now: the stored session then ends properly, here.
  await Promise.race([apiSessionInvalidate().catch(() => null), sleep(SESSION_WAIT)]);

  // What was read of the PIN so far was the former user's.
  if (session && !apiSessionIsSame(session, apiSession())) {
    queryReset(authPinQuery());
    queryReset(authPinCountQuery());
  }

  generalStoreActions().setIsLoggedIn(isLoggedIn());
  featuresApply();
  await Promise.all([texts, lockLoad().catch(captureException)]);
}
