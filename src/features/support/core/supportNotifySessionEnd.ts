import type { ApiSessionNotice } from '#/shared/api/core/session/apiSessionTypes';

/** Leaves the support chat. */
export function supportNotifySessionEnd(_session: ApiSessionNotice): void {}
