/*
 * Passes the start and end of a session on to the services that capture. On resume they get the
 * user's identifier and attribution is synced; at the end the waiting events go out first, and
 * only then is the identity cleared.
 */
import type { ApiSession } from '#/shared/api/core/session/apiSessionTypes';
import { appsflyerSessionEnd, appsflyerSessionStart } from './appsflyer';
import { captureAttributionReset, captureAttributionSync } from './captureAttribution';
import { captureDittofeedFlush } from './captureDittofeed';
import { captureRegisterProperties } from './captureGlobal';
import { captureIdFromSession } from './captureIdFromSession';
import { errorReporter } from './errorReporter';
import { postHog } from './postHog';

export function captureNotifySessionResume(session: ApiSession): void {
  appsflyerSessionStart(captureIdFromSession(session));
  errorReporter.userSet(captureIdFromSession(session));
  // Not awaited: the caller goes on while the sync runs.
  void captureAttributionSync(session);
}

export function captureNotifySessionEnd(): void {
  // What waits tells of the one who leaves.
  captureDittofeedFlush();
  postHog()?.reset();
  captureRegisterProperties();
  appsflyerSessionEnd();
  // Null takes the user off, so later reports don't name the one who left.
  errorReporter.userSet(null);
  captureAttributionReset();
}

export function captureNotifyAppUpdate(): void {
  captureAttributionReset();
}
