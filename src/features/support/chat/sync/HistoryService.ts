/*
 * Opens conversations on their newest page or around a given seq, and extends the loaded window in
 * either direction. An open passes through openWith, which fetches the conversation, starts
 * following it and then runs a loader; a loader either adds the newest page or replaces the window
 * through replaceSegment. Requests may overlap, so every open takes a generation before it waits,
 * and a page request remembers the window edge it started from. Answers are checked against these
 * before they change the window, and the related state changes are made in one store batch.
 */
import type { ChatApiContext } from '../api/call';
import { type EventPage, getConversation, listEvents } from '../api/conversations';
import { describe, isRetryable, toChatError } from '../base/ChatError';
import { isDraftId } from '../base/ids';
import type { ChatContext } from '../ChatContext';
import type { RealtimeChannels } from '../realtime/RealtimeChannels';
import type { Drafts } from '../sending/Drafts';
import type { ConversationState } from '../state/ConversationState';
import { patched } from '../state/clientState';
import { eventsOf } from '../state/PageRows';
import {
  applyNewerPage,
  applyOlderPage,
  applyWindow,
  type WindowBounds,
  withHead,
} from '../state/windowReducers';
import type { ChatEvent } from '../wire/chat_pb';
import { seqMax } from '../wire/vocabulary';
import type { CatchUpTicket } from './CatchUpRun';
import type { EventWriter } from './EventWriter';
import type { SyncEngine } from './SyncEngine';

const HISTORY_PAGE_SIZE = 50;
const AROUND_PAGE_SIZE = 51;
/**
 * The two sizes add up to the 51 of an around page. The older side has one more because its
 * request is bounded by seq + 1n and so takes in seq itself.
 */
const BEFORE_BOUND_PAGE_SIZE = 26;
const AFTER_BOUND_PAGE_SIZE = 25;

type Collaborators = {
  api: ChatApiContext;
  sync: SyncEngine;
  writer: EventWriter;
  channels: RealtimeChannels;
  drafts: Drafts;
  connection: { ensureBootstrapped(): Promise<void> };
};

/** One open of a conversation. Opens may overlap; their generations decide which may land. */
type Opening = {
  id: string;
  ticket: CatchUpTicket;
  /**
   * Turns false as soon as another open of the conversation starts, or when the conversation is
   * gone.
   */
  isLatest(): boolean;
  /** A later open has landed. */
  overtaken(): boolean;
  landed(): void;
};

type Segment = { events: ChatEvent[]; headSeq: bigint; bounds: WindowBounds };

/** After a restart a catch-up brings only what is new: a few rows are no history yet. */
function holdsHistory({ hasMoreOlder, messages, oldestLoadedSeq }: ConversationState): boolean {
  // With older events still to load, 49 rows do not count as history and 50 do. When nothing older
  // exists, any number will do.
  return !hasMoreOlder || (oldestLoadedSeq !== null && messages.length >= HISTORY_PAGE_SIZE);
}

function holdsSeq({ oldestLoadedSeq, newestLoadedSeq }: ConversationState, seq: bigint): boolean {
  // Both ends count, and the window is taken to have no holes: one of 100 to 150 holds 150 but not
  // 151.
  return oldestLoadedSeq !== null && oldestLoadedSeq <= seq && seq <= (newestLoadedSeq ?? 0n);
}

/** Opens conversations and moves the window of loaded events in them. */
export class HistoryService {
  private readonly openGenerations = new Map<string, number>();
  private readonly landedGenerations = new Map<string, number>();
  /** Opened again when the client is ready. */
  private readonly failedOpens = new Set<string>();

  constructor(
    private readonly context: ChatContext,
    private readonly services: Collaborators,
  ) {
    context.bus.on('conversationGone', ({ conversationId }) => {
      this.failedOpens.delete(conversationId);
      // Taking a generation without an open makes every opening in flight outdated, so a late
      // failure cannot put the conversation back among the failed opens.
      this.nextGeneration(conversationId);
    });
  }

  /** Opens on the newest page; from a window further up, it returns there. */
  open(conversationId: string): Promise<void> {
    return this.openWith(conversationId, (opening) => this.loadNewest(opening), true);
  }

  /**
   * A failure here is not kept for a retry, and as the latest open it also drops a retry left by
   * an earlier one.
   */
  openAt(conversationId: string, seq: bigint): Promise<void> {
    return this.openWith(conversationId, (opening) => this.loadAround(opening, seq), false);
  }

  async loadOlder(conversationId: string): Promise<void> {
    const { api, drafts, writer } = this.services;
    const { conversations } = this.context;
    const id = drafts.resolve(conversationId);
    const { hasMoreOlder, oldestLoadedSeq: beforeSeq } = conversations.get(id) ?? {};
    if (!hasMoreOlder || beforeSeq == null) return;
    await this.loadPage(id, 'loadingOlder', {
      read: () => listEvents(api, id, { beforeSeq }, HISTORY_PAGE_SIZE),
      // The edge that bounded the request must still be the edge of the window, or the page would
      // not join on to it.
      isWanted: (state) => state.oldestLoadedSeq === beforeSeq,
      apply: ({ events, hasMore }) => {
        // Old events move no cursor, and are news to nobody.
        writer.index.addAll(id, events);
        conversations.mutate(id, (state) => applyOlderPage(state, events, hasMore));
      },
    });
  }

  async loadNewer(conversationId: string): Promise<void> {
    const { api, drafts, writer } = this.services;
    const { conversations } = this.context;
    const id = drafts.resolve(conversationId);
    const { hasMoreNewer, newestLoadedSeq: afterSeq } = conversations.get(id) ?? {};
    if (!hasMoreNewer || afterSeq == null) return;
    await this.loadPage(id, 'loadingNewer', {
      read: () => listEvents(api, id, { afterSeq }, HISTORY_PAGE_SIZE),
      isWanted: (state) => state.newestLoadedSeq === afterSeq,
      apply: ({ events, headSeq, hasMore }) => {
        writer.applyPage(id, events, 'history');
        // The order of these steps matters. Events held above the window are read first, then the
        // window grows, and only then does the rescan let go of what it now covers. If a page ends
        // at head 120 while 121 and 122 are held, the window ends at 122.
        const all = hasMore ? events : this.withLateEvents(id, events, headSeq);
        conversations.mutate(id, (state) => applyNewerPage(withHead(state, headSeq), all, hasMore));
        writer.rescanAboveWindow(id);
      },
    });
  }

  /**
   * Entries stay in the set while their open runs. openWith removes one on success or on a failure
   * that is not retryable, and leaves it for the next time otherwise.
   */
  retryFailedOpens(): void {
    for (const conversationId of this.failedOpens) {
      this.open(conversationId).catch((error) => {
        const fields = { conversationId, error: describe(error) };
        this.context.logger.warn('chat/core: an open retried on ready failed', fields);
      });
    }
  }

  /**
   * Counters are kept even for a conversation that is gone, so an old opening cannot match a
   * number given out again.
   */
  private nextGeneration(id: string): number {
    const generation = (this.openGenerations.get(id) ?? 0) + 1;
    this.openGenerations.set(id, generation);
    return generation;
  }

  private startOpening(id: string): Opening {
    const generation = this.nextGeneration(id);
    const newestLanded = () => this.landedGenerations.get(id) ?? 0;
    return {
      id,
      ticket: this.services.sync.catchUpTicket(id),
      isLatest: () => this.openGenerations.get(id) === generation,
      overtaken: () => newestLanded() > generation,
      // The maximum keeps a slow open from lowering the mark: if the second has landed and the
      // first lands after it, the mark stays at 2.
      landed: () => this.landedGenerations.set(id, Math.max(newestLanded(), generation)),
    };
  }

  private async openWith(
    conversationId: string,
    load: (opening: Opening) => Promise<void>,
    isRetriedOnReady: boolean,
  ): Promise<void> {
    const { api, channels, connection, drafts, sync, writer } = this.services;
    const id = drafts.resolve(conversationId);
    if (isDraftId(id)) return;
    // Comes before the first await, so that generations follow the order of the calls and the
    // ticket is older than any answer.
    const opening = this.startOpening(id);
    try {
      await connection.ensureBootstrapped();
      const payload = await getConversation(api, id);
      // An outdated opening stops if no state is held, as when the conversation went away during
      // the request. If there is state, the payload is still applied.
      if (!opening.isLatest() && !this.context.conversations.get(id)) return;
      writer.applyPayload(id, payload);
      sync.track(id);
      // The channel is followed before the page is read, so events may arrive live during the
      // load; the ticket and withLateEvents account for them.
      channels.follow(id);
      await load(opening);
    } catch (error) {
      // An outdated open must not change what the latest one decided about a retry, but its caller
      // still gets the error.
      if (opening.isLatest()) {
        if (isRetriedOnReady && isRetryable(error)) this.failedOpens.add(id);
        else this.failedOpens.delete(id);
      }
      throw error;
    }
    if (opening.isLatest()) this.failedOpens.delete(id);
    // Also reached when the loader returned early without a page.
    await sync.cover(id);
  }

  private async loadNewest(opening: Opening): Promise<void> {
    const { api, sync, writer } = this.services;
    const { conversations, store } = this.context;
    const { id } = opening;
    const before = conversations.get(id);
    // The window is already at the newest events and long enough, so no page is read and no
    // landing is recorded.
    if (before && !before.hasMoreNewer && holdsHistory(before)) return;

    const page = await listEvents(api, id, {}, HISTORY_PAGE_SIZE);
    const state = conversations.get(id);
    // The window is checked before and after the request, since another open may have moved it
    // meanwhile. A newest page cannot simply be added to a window further up without leaving a
    // hole, so it replaces the window.
    if (before?.hasMoreNewer || state?.hasMoreNewer) {
      const bounds = { hasMoreOlder: page.hasMore, hasMoreNewer: false };
      return this.replaceSegment(opening, { ...page, bounds });
    }
    // A slow first open still lands when the later one failed.
    if (!opening.isLatest() && (!state || state.synced || opening.overtaken())) return;
    const result = store.batch(() => writer.writeNewestPage(id, page));
    writer.settlePage(id, result);
    opening.landed();
    // The result can be ignored here because openWith calls sync.cover next in any case.
    sync.markCaughtUp(id, opening.ticket);
  }

  private async loadAround(opening: Opening, seq: bigint): Promise<void> {
    const { api } = this.services;
    const { id } = opening;
    const state = this.context.conversations.get(id);
    if (state && holdsSeq(state, seq)) return;

    const page = await listEvents(api, id, { aroundSeq: seq }, AROUND_PAGE_SIZE);
    if (!opening.isLatest()) return;
    if (page.events.some((event) => event.seq === seq)) {
      // The page contains seq, so it has a last event. If that is 130 and the head is 200, there
      // is more to load below the window's newer end.
      const hasMoreNewer = page.events.at(-1)!.seq < page.headSeq;
      const bounds = { hasMoreOlder: page.hasMore, hasMoreNewer };
      return this.replaceSegment(opening, { ...page, bounds });
    }
    // The around page did not contain seq, so the window is put together from both sides of it.
    // For seq 100 these ask for 26 events before 101 and 25 after 100.
    const older = await listEvents(api, id, { beforeSeq: seq + 1n }, BEFORE_BOUND_PAGE_SIZE);
    const newer = await listEvents(api, id, { afterSeq: seq }, AFTER_BOUND_PAGE_SIZE);
    this.replaceSegment(opening, {
      events: [...older.events, ...newer.events],
      headSeq: seqMax(older.headSeq, newer.headSeq),
      bounds: { hasMoreOlder: older.hasMore, hasMoreNewer: newer.hasMore },
    });
  }

  private replaceSegment(opening: Opening, { events, headSeq, bounds }: Segment): void {
    // loadAround does not check again after its last two requests, so an outdated opening is
    // stopped here.
    if (!opening.isLatest()) return;
    const { sync, writer } = this.services;
    const { bus, conversations, store } = this.context;
    const { id } = opening;
    store.batch(() => {
      // Read before anything is written: the old window's events that lie above the new one are
      // handed to the rescan, which would otherwise lose them.
      const formerWindow = eventsOf(conversations.get(id)?.messages ?? []);
      writer.applyPage(id, events, 'history');
      const all = bounds.hasMoreNewer ? events : this.withLateEvents(id, events, headSeq);
      conversations.mutate(id, (state) => applyWindow(withHead(state, headSeq), all, bounds));
      // The writer emits this only for events it had not seen, and before the window is replaced.
      // Listeners that look through the rows need it again now.
      bus.emit('eventWritten', { conversationId: id });
      writer.rescanAboveWindow(id, formerWindow);
      opening.landed();
      // A window that ends below the head proves nothing about the newest events, so the
      // conversation is not marked as caught up.
      if (bounds.hasMoreNewer) return;
      writer.cursors.advance(id, headSeq);
      sync.markCaughtUp(id, opening.ticket);
    });
  }

  /** A page that reached the head, and what arrived live while it was on its way. */
  private withLateEvents(id: string, events: ChatEvent[], headSeq: bigint): ChatEvent[] {
    // Only events beyond headSeq are added, so they follow the page in order and do not repeat it.
    return [...events, ...this.services.writer.knownAbove(id, headSeq)];
  }

  /** One request at a time in each direction; a page for a window that has moved is dropped. */
  private async loadPage(
    id: string,
    flag: 'loadingOlder' | 'loadingNewer',
    steps: {
      read(): Promise<EventPage>;
      isWanted(state: ConversationState): boolean;
      apply(page: EventPage): void;
    },
  ): Promise<void> {
    const { bus, conversations, store } = this.context;
    // A second call in the same direction returns at once and does not wait for the first.
    if (conversations.get(id)?.[flag]) return;
    const setLoading = (isLoading: boolean) =>
      conversations.mutateHeld(id, (state) => patched(state, { [flag]: isLoading }));
    setLoading(true);
    try {
      const page = await steps.read();
      store.batch(() => {
        const state = conversations.get(id);
        // Only a dropped page has its flag cleared here; for an applied one that is left to the
        // state that apply writes.
        if (state && steps.isWanted(state)) steps.apply(page);
        else setLoading(false);
        bus.emit('eventWritten', { conversationId: id });
      });
    } catch (error) {
      setLoading(false);
      throw toChatError(error, 'NETWORK');
    }
  }
}
