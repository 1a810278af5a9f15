import type { EventPage } from '../api/conversations';
import type { ConversationPayload } from '../api/payloads';
import type { ChatContext } from '../ChatContext';
import { applyIncomingEvents, applyKnownEvents, isAboveWindow } from '../state/eventReducers';
import { foldPayload } from '../state/payloadReducers';
import { applyNewestPage } from '../state/windowReducers';
import type { ChatEvent } from '../wire/chat_pb';
import { bySeq, isPeerMessage, seqMax } from '../wire/vocabulary';
import type { CursorStore } from './CursorStore';

/** The ids of the events that the client has seen, by conversation. */
class ConversationIndex {
  private readonly eventIds = new Map<string, Set<string>>();

  has(conversationId: string, eventId: string): boolean {
    return this.eventIds.get(conversationId)?.has(eventId) ?? false;
  }

  add(conversationId: string, eventId: string): void {
    const ids = this.eventIds.get(conversationId) ?? new Set();
    this.eventIds.set(conversationId, ids.add(eventId));
  }

  addAll(conversationId: string, events: ChatEvent[]): void {
    for (const { id } of events) this.add(conversationId, id);
  }

  forget(conversationId: string): void {
    this.eventIds.delete(conversationId);
  }
}

/** "history" is a window that the reader moved to; "recent" are the newest events. */
type PageMode = 'recent' | 'history';

type WriteResult = { newest: ChatEvent | null; written: number };

/** The one way by which events and payloads reach the state, whatever their source. */
export class EventWriter {
  readonly index = new ConversationIndex();
  /** Events that came while their conversation's window was away from the newest ones. */
  private readonly aboveWindow = new Map<string, ChatEvent[]>();

  constructor(
    private readonly context: ChatContext,
    readonly cursors: CursorStore,
  ) {}

  applyPayload(conversationId: string, payload: ConversationPayload): void {
    const { bus, conversations, selfActorType } = this.context;
    const held = this.aboveWindow.get(conversationId) ?? [];
    conversations.mutate(conversationId, (state) =>
      foldPayload(state, payload, selfActorType, held),
    );
    const marks = payload.conversation.myCursor;
    if (marks) bus.emit('marksReported', { conversationId, marks });
  }

  /**
   * "silent" is the answer to an own write. It never moves the cursor: it may have overtaken
   * events that came before it, and a catch-up from there would skip them.
   */
  applyServerEvent(event: ChatEvent, mode: 'live' | 'silent'): void {
    const { conversationId } = event;
    const { conversations, store } = this.context;
    const isAdvancing = mode === 'live' && conversations.get(conversationId)?.synced === true;
    const result = store.batch(() => {
      const write = this.writeEvents(conversationId, [event], 'recent');
      if (isAdvancing) this.cursors.advance(conversationId, event.seq);
      return write;
    });
    if (isAdvancing && result.written > 0) this.ackDelivered(conversationId);
    if (mode === 'live') this.hint(conversationId, result.newest, false);
  }

  applyPage(conversationId: string, events: ChatEvent[], mode: PageMode): void {
    const result = this.context.store.batch(() => this.writePage(conversationId, events, mode));
    this.settlePage(conversationId, result);
  }

  writePage(conversationId: string, events: ChatEvent[], mode: PageMode): WriteResult {
    const result = this.writeEvents(conversationId, events, mode);
    const highest = events.reduce((seq, event) => seqMax(seq, event.seq), 0n);
    if (events.length > 0) this.cursors.advance(conversationId, highest);
    return result;
  }

  /** Writes a page that was read without a bound, and goes on from its head. */
  writeNewestPage(conversationId: string, page: EventPage): WriteResult {
    const syncedThrough = this.cursors.get(conversationId) ?? 0n;
    const result = this.writePage(conversationId, page.events, 'recent');
    this.cursors.advance(conversationId, page.headSeq);
    this.context.conversations.mutate(conversationId, (state) =>
      applyNewestPage(state, page, syncedThrough),
    );
    return result;
  }

  /** What follows a page once subscribers have seen it. */
  settlePage(conversationId: string, { newest, written }: WriteResult): void {
    if (written > 0) this.ackDelivered(conversationId);
    this.hint(conversationId, newest, true);
  }

  /** The events beyond `seq` that are known, be they rows or held above the window. */
  knownAbove(conversationId: string, seq: bigint): ChatEvent[] {
    const rows = this.context.conversations.get(conversationId)?.messages ?? [];
    const known = [
      ...rows.map(({ event }) => event),
      ...(this.aboveWindow.get(conversationId) ?? []),
    ];
    const above = known.filter((event): event is ChatEvent => event !== null && event.seq > seq);
    return [...new Map(above.map((event) => [event.id, event])).values()].sort(bySeq);
  }

  /** After the window has moved: holds on to whatever lies above it now, and to nothing else. */
  rescanAboveWindow(conversationId: string, formerWindow: ChatEvent[] = []): void {
    const held = this.aboveWindow.get(conversationId) ?? [];
    this.aboveWindow.delete(conversationId);
    this.holdAboveWindow(conversationId, [...formerWindow, ...held]);
  }

  forget(conversationId: string): void {
    this.index.forget(conversationId);
    this.aboveWindow.delete(conversationId);
    this.context.conversations.remove(conversationId);
    this.cursors.forget(conversationId);
  }

  private writeEvents(conversationId: string, events: ChatEvent[], mode: PageMode): WriteResult {
    const { bus, conversations, selfActorType } = this.context;
    const known: ChatEvent[] = [];
    const fresh: ChatEvent[] = [];
    for (const event of events) {
      (this.index.has(conversationId, event.id) ? known : fresh).push(event);
      this.index.add(conversationId, event.id);
    }
    const result: WriteResult = { newest: null, written: fresh.length };
    const recordedHead = conversations.get(conversationId)?.conversation?.headSeq ?? 0n;
    const predatesTypingThrough = mode === 'history' ? recordedHead : null;
    conversations.mutate(conversationId, (before) => {
      const options = { selfActorType, predatesTypingThrough };
      const { state, newestRendered } = applyIncomingEvents(before, fresh, options);
      result.newest = newestRendered;
      return applyKnownEvents(state, known);
    });
    if (fresh.length === 0) return result;

    bus.emit('eventWritten', { conversationId });
    this.holdAboveWindow(conversationId, fresh);
    const endsTyping = (event: ChatEvent) =>
      event.seq > (predatesTypingThrough ?? 0n) && isPeerMessage(event, selfActorType);
    if (fresh.some(endsTyping)) bus.emit('peerMessage', { conversationId });
    return result;
  }

  private holdAboveWindow(conversationId: string, events: ChatEvent[]): void {
    const state = this.context.conversations.get(conversationId);
    const above = state ? events.filter(({ seq }) => isAboveWindow(state, seq)) : [];
    if (above.length === 0) return;
    this.aboveWindow.set(conversationId, [
      ...(this.aboveWindow.get(conversationId) ?? []),
      ...above,
    ]);
  }

  private ackDelivered(conversationId: string): void {
    const seq = this.cursors.get(conversationId);
    if (seq) this.context.bus.emit('eventsDelivered', { conversationId, seq });
  }

  private hint(conversationId: string, event: ChatEvent | null, coalesced: boolean): void {
    if (event) this.context.bus.emit('eventApplied', { conversationId, event, coalesced });
  }
}
