import type { ApiSessionNotice } from '#/shared/api/core/session/apiSessionTypes';

/** Chooses the presentation mode that fits the new session. */
export function liteNotifySessionStart(_session: ApiSessionNotice): void {}
