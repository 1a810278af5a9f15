import type { ApiSessionNotice } from '#/shared/api/core/session/apiSessionTypes';
import { highlightsStore } from './highlightsStore';

/** The next user finds the tree dark. */
export function highlightsNotifySessionEnd(_session: ApiSessionNotice): void {
  highlightsStore.getState().sessionClear();
}
