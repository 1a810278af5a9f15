/*
 * Folds events into one conversation's state without changing the state passed in. New events go
 * through `applyIncomingEvents`, which updates the title, last message, head, window bounds,
 * unread count and typing flag in one pass. Repeated ones go through `applyKnownEvents`, which
 * only settles local rows and link previews. Both settle rows through one `PageRows` per batch, so
 * that step copies the row array at most once.
 */
import type { ChatEvent, LinkPreview } from '../wire/chat_pb';
import {
  ActorType,
  EventType,
  isMessage,
  isPeerMessage,
  isRenderable,
  millisecondsOf,
  seqMax,
  seqMin,
  textOf,
} from '../wire/vocabulary';
import type { ConversationState, LastMessage } from './ConversationState';
import { patched } from './clientState';
import { PageRows, serverRow } from './PageRows';

// Like all reducers, these give back the very same state when nothing changed.

export function lastMessageFromEvent(event: ChatEvent, selfActorType: number): LastMessage | null {
  if (!isMessage(event)) return null;
  const file = event.payload.case === 'file' ? event.payload.value : null;
  return {
    seq: event.seq,
    type: file ? EventType.File : EventType.Text,
    fromSelf: event.actor?.type === selfActorType,
    text: file ? file.filename : textOf(event),
    createdAtMs: millisecondsOf(event.createdAt),
  };
}

/** What a list shows of a conversation: its title and its last message. */
function applyEventPreview(
  state: ConversationState,
  event: ChatEvent,
  selfActorType: number,
): ConversationState {
  const { payload, seq } = event;
  if (payload.case === undefined) return state;
  if (payload.case === 'conversationTitled') {
    // Titles carry their own seq, so a late event can't overwrite a newer title: with `titleSeq`
    // 8, an event of seq 5 leaves the state as it is.
    return seq > state.titleSeq ? { ...state, title: payload.value.title, titleSeq: seq } : state;
  }
  const lastMessage = lastMessageFromEvent(event, selfActorType);
  const isNewest = seq >= (state.lastMessage?.seq ?? 0n);
  return lastMessage && isNewest ? { ...state, lastMessage } : state;
}

/**
 * With `hasMoreNewer` set and a window ending at 40, seq 45 is above it: a row for it would leave
 * the events between them missing.
 */
export function isAboveWindow(state: ConversationState, seq: bigint): boolean {
  return state.hasMoreNewer && state.newestLoadedSeq !== null && seq > state.newestLoadedSeq;
}

type IncomingOptions = {
  selfActorType: number;
  /** Events up to this seq are history, and say nothing about who is typing now. */
  predatesTypingThrough: bigint | null;
};

/** Folds in events that were not seen before, in ascending order. */
export function applyIncomingEvents(
  before: ConversationState,
  events: ChatEvent[],
  { selfActorType, predatesTypingThrough }: IncomingOptions,
): { state: ConversationState; newestRendered: ChatEvent | null } {
  const rows = new PageRows(before.messages);
  // The server's own count covers everything up to the head of its last payload.
  const countedThrough = seqMax(before.conversation?.headSeq, before.myCursor.lastReadSeq);
  let state = { ...before };
  let newestRendered: ChatEvent | null = null;
  for (const event of events) {
    const { seq } = event;
    const isAbove = isAboveWindow(state, seq);
    state = applyEventPreview(state, event, selfActorType);
    state.headSeq = seqMax(state.headSeq, seq);
    if (!isAbove) state.newestLoadedSeq = seqMax(state.newestLoadedSeq, seq);
    // The echo of a message sent here takes over its local row and stops at this point, so it adds
    // neither a second row nor anything to the unread count.
    if (!isRenderable(event) || rows.resolveEcho(event)) continue;

    const isFromPeer = event.actor?.type !== selfActorType;
    if (isFromPeer && seq > (predatesTypingThrough ?? 0n)) state.peerTyping = false;
    if (isPeerMessage(event, selfActorType)) {
      // With a counted head of 10 and a read mark of 12, seq 12 adds nothing and seq 13 adds 1.
      // Messages above the window count too, though they get no row.
      if (seq > countedThrough) state.unread += 1;
      newestRendered = event;
    }
    if (!isAbove) {
      rows.insert(serverRow(event), seq);
      state.oldestLoadedSeq = seqMin(state.oldestLoadedSeq, seq);
    }
  }
  return { state: patched(before, { ...state, messages: rows.rows }), newestRendered };
}

/** An event that comes a second time may still answer a local row, or bring its previews. */
export function applyKnownEvents(before: ConversationState, events: ChatEvent[]) {
  const rows = new PageRows(before.messages);
  // Echoes are settled before the previews, as `applyLinkPreviews` finds its row by event id and a
  // local row has none.
  for (const event of events) rows.resolveEcho(event);
  return events
    .filter(({ linkPreviews }) => linkPreviews.length > 0)
    .reduce(
      (state, { id, linkPreviews }) => applyLinkPreviews(state, id, linkPreviews),
      patched(before, { messages: rows.rows }),
    );
}

/**
 * Gives back `held` itself when nothing differs, which `applyLinkPreviews` tests by identity. A
 * preview with a known url but another title or site name takes the old one's place; a new url
 * goes to the end.
 */
export function mergeLinkPreviews(held: LinkPreview[], incoming: LinkPreview[]): LinkPreview[] {
  let previews = held;
  for (const preview of incoming) {
    const known = previews.find(({ url }) => url === preview.url);
    if (known?.siteName === preview.siteName && known.title === preview.title) continue;
    previews = known
      ? previews.map((each) => (each === known ? preview : each))
      : [...previews, preview];
  }
  return previews;
}

/** Only the staff's texts show previews: a customer can't dress a link up. */
export function carriesLinkCards({ type, payload, actor }: ChatEvent): boolean {
  return type === EventType.Text && payload.case === 'text' && actor?.type === ActorType.Staff;
}

export function applyLinkPreviews(
  state: ConversationState,
  eventId: string,
  previews: LinkPreview[],
): ConversationState {
  const row = state.messages.findLast(({ event }) => event?.id === eventId);
  const event = row?.event;
  if (event?.payload.case !== 'text' || !carriesLinkCards(event)) return state;
  const merged = mergeLinkPreviews(event.linkPreviews, previews);
  if (merged === event.linkPreviews) return state;

  const urls = event.payload.value.segments.map(({ url }) => url);
  // Cards follow the order of the links in the text; a url that isn't among the segments sorts
  // last.
  const placeOf = ({ url }: LinkPreview) => (urls.includes(url) ? urls.indexOf(url) : urls.length);
  // `sort` works in place, which leaves the held event alone because `merged` is a new array here:
  // the identity check above has already returned otherwise.
  const linkPreviews = merged.sort((a, b) => placeOf(a) - placeOf(b));
  const messages = state.messages.map((each) =>
    each === row ? { ...each, event: { ...event, linkPreviews } } : each,
  );
  return { ...state, messages };
}
