import type { ApiSessionNotice } from '#/shared/api/core/session/apiSessionTypes';
import { supportVipChatForget } from '../vipChat/core/vipChatStorage';
import { supportChatLogout } from './supportChat';

/** Leaves both chats, also for a switch between accounts. */
export function supportNotifySessionEnd({ externalId }: ApiSessionNotice): Promise<void> {
  supportVipChatForget(externalId);
  return supportChatLogout();
}
