import type { ChatContext, ResetReason } from '../ChatContext';
import { patched } from '../state/clientState';
import { mergeLinkPreviews } from '../state/eventReducers';
import type { ChatEvent, LinkPreview } from '../wire/chat_pb';

const PREVIEW_HOLD_LIMIT = 100;

/** Link previews that came before their message. */
export class PendingLinkPreviews {
  /** The one held longest ago first. */
  private readonly byEvent = new Map<string, { conversationId: string; previews: LinkPreview[] }>();

  hold(conversationId: string, eventId: string, preview: LinkPreview): void {
    const previews = mergeLinkPreviews(this.byEvent.get(eventId)?.previews ?? [], [preview]);
    this.byEvent.delete(eventId);
    this.byEvent.set(eventId, { conversationId, previews });
    const [oldest] = this.byEvent.keys();
    if (this.byEvent.size > PREVIEW_HOLD_LIMIT) this.byEvent.delete(oldest!);
  }

  take(conversationId: string, isPresent: (eventId: string) => boolean) {
    const taken = [...this.byEvent]
      .filter(([eventId, held]) => held.conversationId === conversationId && isPresent(eventId))
      .map(([eventId, { previews }]) => ({ eventId, previews }));
    for (const { eventId } of taken) this.byEvent.delete(eventId);
    return taken;
  }

  clear(): void {
    this.byEvent.clear();
  }
}

/**
 * One realtime session. There are no locks: work notes the epoch before it waits, and gives up
 * quietly when the epoch has moved on.
 */
export class SessionEpoch {
  /** Live events that wait for their conversation's catch-up, as they arrived. */
  buffer: ChatEvent[] = [];
  readonly subscribedChannels = new Set<string>();
  readonly pendingPreviews = new PendingLinkPreviews();
  private resets = 0;

  constructor(private readonly context: ChatContext) {}

  get epoch(): number {
    return this.resets;
  }

  takeBuffered(conversationId: string): ChatEvent[] {
    const taken = this.buffer.filter((frame) => frame.conversationId === conversationId);
    this.buffer = this.buffer.filter((frame) => frame.conversationId !== conversationId);
    return taken;
  }

  reset(reason: ResetReason): void {
    const { bus, conversations, store } = this.context;
    this.resets += 1;
    this.subscribedChannels.clear();
    this.buffer = [];
    this.pendingPreviews.clear();
    store.batch(() => {
      for (const id of store.get().order) {
        conversations.mutate(id, (state) => patched(state, { synced: state.isDraft }));
      }
    });
    bus.emit('sessionReset', { reason });
  }
}
