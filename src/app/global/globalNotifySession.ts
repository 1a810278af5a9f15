import { authNotifySessionEnd } from '#/features/auth/core/authNotifySessionEnd';
import { authNotifySessionStart } from '#/features/auth/core/authNotifySessionStart';
import { liteNotifySessionStart } from '#/features/lite/core/liteNotifySessionStart';
import {
  apiNotifySessionEnd,
  apiNotifySessionResume,
  apiNotifySessionStart,
} from '#/shared/api/core/session/apiNotify';
import { isLoggedIn } from '#/shared/api/core/session/apiSession';
import type { ApiSession, ApiSessionNotice } from '#/shared/api/core/session/apiSessionTypes';
import {
  captureNotifySessionEnd,
  captureNotifySessionResume,
} from '#/shared/capture/core/captureNotify';
import { captureException } from '#/shared/capture/core/captureRuntime';
import { navigationNotifySessionEnd } from '#/shared/navigation/core/navigationNotifySessionEnd';
import { storage } from '#/shared/other/utils/storage/storage';
import { fanOut } from './fanOut';
import { featuresNotifySessionEnd } from './featureHooksLoad';

/** Holds the session that the phone is still forgetting: much of what it leaves behind takes a while. */
const LEAVING_KEY = 'session.leaving';

/** Only tells whether starts and ends alternate. */
let isSessionOpen = false;

const startSteps = [authNotifySessionStart, apiNotifySessionStart, liteNotifySessionStart];

const resumeSteps = [apiNotifySessionResume, captureNotifySessionResume];

const endSteps = [
  authNotifySessionEnd,
  navigationNotifySessionEnd,
  apiNotifySessionEnd,
  captureNotifySessionEnd,
  featuresNotifySessionEnd,
];

/** An account signed in, or took the place of another. */
export function globalNotifySessionStart(session: ApiSessionNotice): void {
  if (isSessionOpen) captureException('Session started without end');
  void fanOut(startSteps, session);
  globalNotifySessionResume(session);
}

/** The app was started with a stored session. */
function globalNotifySessionResume(session: ApiSession): void {
  isSessionOpen = true;
  void fanOut(resumeSteps, session);
}

/** For whoever finds a stored session and can't know whether the start has told of it already. */
export function globalNotifySessionResumeOnce(session: ApiSession): void {
  if (!isSessionOpen) globalNotifySessionResume(session);
}

export function globalNotifySessionEnd(session: ApiSessionNotice): void {
  if (!isSessionOpen) captureException('Session ended without start');
  isSessionOpen = false;
  void sessionForget(session);
}

async function sessionForget(session: ApiSessionNotice): Promise<void> {
  const notice = JSON.stringify(session);
  storage.set(LEAVING_KEY, notice);
  const isForgotten = await fanOut(endSteps, session);
  if (isForgotten && storage.getString(LEAVING_KEY) === notice) storage.remove(LEAVING_KEY);
}

/** Goes on with that when the app was closed meanwhile: the next user finds neither PIN nor data. */
export function globalSessionForgetResume(): void {
  const notice = storage.getString(LEAVING_KEY);
  if (notice && !isLoggedIn()) void sessionForget(JSON.parse(notice));
}
