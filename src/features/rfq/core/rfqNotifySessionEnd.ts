import type { ApiSessionNotice } from '#/shared/api/core/session/apiSessionTypes';
import { rfqStoreActions } from './store/rfqStore';

/** The campaign and the wish belonged to the one who has left. */
export function rfqNotifySessionEnd(_session: ApiSessionNotice): void {
  rfqStoreActions().sessionClear();
}
