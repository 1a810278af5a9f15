import type { ApiSessionNotice } from '#/shared/api/core/session/apiSessionTypes';

/** Forgets which highlights were seen. */
export function highlightsNotifySessionEnd(_session: ApiSessionNotice): void {}
