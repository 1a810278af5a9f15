/*
 * Works out which conversations a list shows and in what order, from the client state and the ids
 * of the pages read so far. Fetched ids are taken as given; the others known to the state must
 * pass the filters, and drafts are kept in a group of their own on top.
 */
import { type ConversationState, conversationOf } from '../state/ConversationState';
import type { ChatClientState } from '../state/clientState';

type OrderOptions = {
  /** The ids of the pages that were read: these are always listed. */
  fetched?: string[];
  /**
   * Applies to drafts too, while listsChat doesn't; fetched ids pass through neither.
   */
  matches?(conversation: ConversationState): boolean;
  listsChat?(conversation: ConversationState): boolean;
};

/**
 * Lies below 0, the time given to a last message that has none, so the two cases stay apart.
 */
const BELOW_ALL_TIMES = -1;

function activityOf(conversation: ConversationState | undefined): number {
  const last = conversation?.lastMessage;
  return last ? (last.createdAtMs ?? 0) : BELOW_ALL_TIMES;
}

function newestFirst(times: Map<string, number>): string[] {
  return [...times].sort(([, a], [, b]) => b - a).map(([id]) => id);
}

/** Drafts that hold a message, then the conversations; each newest first. */
function orderConversations(state: ChatClientState, options: OrderOptions = {}): string[] {
  const { fetched = [], matches, listsChat } = options;
  const chats = new Map(fetched.map((id) => [id, activityOf(conversationOf(state, id))]));
  const drafts = new Map<string, number>();
  for (const id of state.order) {
    const conversation = conversationOf(state, id);
    if (!conversation || chats.has(id) || state.promotedDrafts[id]) continue;
    if (matches && !matches(conversation)) continue;
    if (conversation.isDraft) {
      const times = conversation.messages.map(({ queuedAtMs }) => queuedAtMs);
      // A draft without messages isn't listed.
      if (times.length > 0) drafts.set(id, Math.max(...times));
    } else if (listsChat?.(conversation) ?? true) {
      chats.set(id, activityOf(conversation));
    }
  }
  return [...newestFirst(drafts), ...newestFirst(chats)];
}

/** A conversation that is known from elsewhere is listed only where the loaded pages reach. */
export function selectConversationList(
  state: ChatClientState,
  fetched: string[],
  hasMore: boolean,
  counterpartActorId = '',
): string[] {
  const times = fetched
    .map((id) => activityOf(conversationOf(state, id)))
    .filter((time) => time !== BELOW_ALL_TIMES);
  // With pages holding times 12 and 10 and more to come, the floor is 10: a known conversation at
  // 11 is listed, one at 9 waits for its page. Once all pages are read the floor is 0, which still
  // keeps out those without a last message.
  const floor = hasMore && times.length > 0 ? Math.min(...times) : 0;
  return orderConversations(state, {
    fetched,
    matches: (each) => counterpartActorId === '' || each.counterpartActorId === counterpartActorId,
    listsChat: (each) => activityOf(each) >= floor,
  });
}
