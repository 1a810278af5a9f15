import { isDraftId, newDraftId } from '../base/ids';
import type { ChatContext } from '../ChatContext';
import { emptyConversation, resolvedIdOf } from '../state/ConversationState';

/** Conversations that exist only here, until their first message creates them on the server. */
export class Drafts {
  constructor(private readonly context: ChatContext) {}

  create(targetActorId: string | null): string {
    const id = newDraftId(this.context.random);
    this.restore(id, targetActorId);
    return id;
  }

  restore(id: string, targetActorId: string | null): void {
    const { conversations } = this.context;
    if (conversations.get(id)) return;
    conversations.mutate(id, (state) => ({ ...state, counterpartActorId: targetActorId ?? '' }));
  }

  resolve(id: string): string {
    return resolvedIdOf(this.context.store.get(), id);
  }

  /** Where a new message goes. An empty draft isn't stored, but its screen may outlive a reload. */
  writableId(id: string): string {
    const resolved = this.resolve(id);
    if (isDraftId(resolved)) this.restore(resolved, null);
    return resolved;
  }

  discard(id: string): boolean {
    const { conversations } = this.context;
    if (!conversations.get(id)?.isDraft) return false;
    conversations.remove(id);
    return true;
  }

  leave(id: string): void {
    if (this.context.conversations.get(id)?.messages.length === 0) this.discard(id);
  }

  /** The conversation may be known already: a catch-up can overtake the answer that names it. */
  promote(draftId: string, conversationId: string): void {
    const { bus, conversations, store } = this.context;
    const draft = conversations.get(draftId) ?? emptyConversation(draftId);
    store.batch(() => {
      conversations.mutate(conversationId, (state) => {
        const present = new Set(state.messages.map(({ clientMsgId }) => clientMsgId));
        const moved = draft.messages.filter(({ clientMsgId }) => !present.has(clientMsgId));
        return {
          ...state,
          counterpartActorId: state.counterpartActorId || draft.counterpartActorId,
          messages: [...state.messages, ...moved],
        };
      });
      conversations.remove(draftId);
      store.update((state) => ({
        ...state,
        promotedDrafts: { ...state.promotedDrafts, [draftId]: conversationId },
      }));
      bus.emit('draftPromoted', { draftId, conversationId });
    });
  }
}
