import type { PushMessage } from './push';

let handler: ((conversationId: string) => void) | undefined;
/** The tap that started the app comes before anybody listens. */
let waiting: string | undefined;

export function supportPushTapHandlerSet(next: (conversationId: string) => void): void {
  const tapped = waiting;
  handler = next;
  waiting = undefined;
  if (tapped) next(tapped);
}

/** Passes on a tap on one of the support service's pushes. False for everybody else's. */
export function supportPushTapTake({ data }: PushMessage): boolean {
  const conversationId = data?.supportConversationId;
  if (!conversationId) return false;
  if (handler) handler(conversationId);
  else waiting = conversationId;
  return true;
}
