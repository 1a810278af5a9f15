import { randomId } from '#/platform/randomId';
import { CognaraTab } from '#/shared/navigation/routeValues/CognaraTab';
import type { CognaraChatSource } from '../core/cognaraConstants';

/** Tells a chat that has no session yet from every other. */
export function cognaraDraftIdMake(): string {
  return randomId();
}

/** The main screen's parameters for a new chat. */
export function cognaraNewChatParams(chatSource: CognaraChatSource) {
  return { chatSource, draft: cognaraDraftIdMake(), tab: CognaraTab.Chat };
}
