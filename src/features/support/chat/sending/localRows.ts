/*
 * Keeps the rows that stand for queued messages in step with the outbox. Rows are matched by
 * clientMsgId, and a row whose event is set belongs to the server's version and is no longer
 * patched.
 */
import type { ChatError } from '../base/ChatError';
import type { Conversations, MessageRow } from '../state/ConversationState';
import { patched } from '../state/clientState';
import type { OutboxEntry } from './outboxEntries';

/** Shows a queued message at once, as failed when there is an error. */
export function appendLocalRow(
  conversations: Conversations,
  { clientMsgId, conversationId, body, firstQueuedAtMs }: OutboxEntry,
  error: ChatError | null = null,
): void {
  const row: MessageRow = {
    key: clientMsgId,
    clientMsgId,
    event: null,
    draft: body,
    localState: error ? 'failed' : 'sending',
    error,
    uploadProgress: null,
    queuedAtMs: firstQueuedAtMs,
  };
  // A second call for the same clientMsgId returns the state unchanged, so a message never gets
  // two rows from here.
  conversations.mutate(conversationId, (state) =>
    state.messages.some((each) => each.clientMsgId === clientMsgId)
      ? state
      : { ...state, messages: [...state.messages, row] },
  );
}

export function findRow(conversations: Conversations, conversationId: string, clientMsgId: string) {
  // Gives undefined both for an unknown conversation and for an unknown message. The search runs
  // from the end, where new rows are added.
  const rows = conversations.get(conversationId)?.messages;
  return rows?.findLast((row) => row.clientMsgId === clientMsgId);
}

/** A row that the server has echoed meanwhile stays as it is. */
export function patchLocalRow(
  conversations: Conversations,
  conversationId: string,
  clientMsgId: string,
  members: Partial<MessageRow>,
): void {
  const row = findRow(conversations, conversationId, clientMsgId);
  if (!row || row.event) return;
  const changed = patched(row, members);
  // Nothing changed, so the state is not mutated.
  if (changed === row) return;
  conversations.mutate(conversationId, (state) => ({
    ...state,
    messages: state.messages.map((each) => (each === row ? changed : each)),
  }));
}
