import type { ApiSessionNotice } from '#/shared/api/core/session/apiSessionTypes';
import { supportChatLogout } from './supportChat';

/** Leaves the support chat, also for a switch between accounts. */
export function supportNotifySessionEnd(_session: ApiSessionNotice): Promise<void> {
  return supportChatLogout();
}
