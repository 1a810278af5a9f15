import type { ApiSessionNotice } from '#/shared/api/core/session/apiSessionTypes';

/** Forgets that the affiliate form was sent, when the user signed out. */
export function affiliateNotifySessionEnd(_session: ApiSessionNotice): void {}
