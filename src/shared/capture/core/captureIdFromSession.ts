import type { ApiSession } from '#/shared/api/core/session/apiSessionTypes';

/** Sub-accounts count as their main account's user. */
export function captureIdFromSession(session: ApiSession): string {
  return session.mainAccountExternalId ?? session.externalId;
}
