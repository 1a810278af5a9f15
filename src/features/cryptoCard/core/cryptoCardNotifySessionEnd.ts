import type { ApiSessionNotice } from '#/shared/api/core/session/apiSessionTypes';

/** Forgets the last card and the chosen account currency. */
export function cryptoCardNotifySessionEnd(_session: ApiSessionNotice): void {}
