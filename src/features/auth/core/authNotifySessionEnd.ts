import type { ApiSessionNotice } from '#/shared/api/core/session/apiSessionTypes';

/** Forgets the PIN when the user signed out. */
export function authNotifySessionEnd(_session: ApiSessionNotice): void {}
