/*
 * Decides which incoming messages become a `notification` event. Applied events and applied
 * upserts can both report the same message, so the two paths meet in `emitHint`, which lets a
 * sequence number through once per conversation and then keeps the quiet time.
 */
import type { ChatContext, NotificationHint } from '../ChatContext';
import type { LastMessage } from '../state/ConversationState';
import { lastMessageFromEvent } from '../state/eventReducers';

export const NOTIFICATION_QUIET_MS = 3000;
export const NOTIFICATION_FRESHNESS_MS = 60_000;

/** Tells the application of the peer's new messages: each once, and not in a burst. */
export class NotificationService {
  /**
   * One time for all conversations, so a message in one also quiets the others.
   */
  private lastSoundAtMs = 0;
  private readonly hintedSeqs = new Map<string, bigint>();

  constructor(private readonly context: ChatContext) {
    const { bus, conversations, selfActorType } = context;
    bus.on('eventApplied', ({ conversationId, event, coalesced }) => {
      const lastMessage = lastMessageFromEvent(event, selfActorType);
      // Only a coalesced event has to be fresh; one that came by itself is passed on whatever its
      // age.
      if (!lastMessage || (coalesced && !this.isFresh(lastMessage))) return;
      this.emitHint({ conversationId, seq: event.seq, lastMessage, source: 'event', event });
    });
    bus.on('upsertApplied', ({ conversationId, before }) => {
      const state = conversations.get(conversationId);
      const lastMessage = state?.lastMessage;
      if (!lastMessage || lastMessage.fromSelf || !this.isFresh(lastMessage)) return;
      const { seq } = lastMessage;
      // Already read, or no newer than before the upsert: only something else about the
      // conversation has changed.
      if (seq <= state.myCursor.lastReadSeq || seq <= (before?.seq ?? 0n)) return;
      this.emitHint({ conversationId, seq, lastMessage, source: 'upsert' });
    });
    bus.on('conversationGone', ({ conversationId }) => this.hintedSeqs.delete(conversationId));
  }

  private isFresh({ createdAtMs }: LastMessage): boolean {
    // Without a usable time, a message can't be shown to be recent.
    if (!createdAtMs || createdAtMs < 0) return false;
    return this.context.clock.now() - createdAtMs <= NOTIFICATION_FRESHNESS_MS;
  }

  private emitHint(hint: NotificationHint): void {
    const { clock, events } = this.context;
    if (hint.seq <= (this.hintedSeqs.get(hint.conversationId) ?? 0n)) return;
    // Noted before the quiet check, so a message silenced by it isn't announced later when it is
    // reported again.
    this.hintedSeqs.set(hint.conversationId, hint.seq);
    if (clock.now() - this.lastSoundAtMs < NOTIFICATION_QUIET_MS) return;
    this.lastSoundAtMs = clock.now();
    events.emit('notification', hint);
  }
}
