import type { ApiSessionNotice } from '#/shared/api/core/session/apiSessionTypes';

/** Forgets the running quote. */
export function rfqNotifySessionEnd(_session: ApiSessionNotice): void {}
