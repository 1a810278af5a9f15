/*
 * Moves the loaded window of a conversation as pages arrive: it grows at either end, is replaced
 * as a whole, or is joined to the newest page. Rows go in through `withMissingRows`, while the
 * bounds are taken from the page's events, rendered or not, so an older or newer page that makes
 * no row still moves them.
 */
import type { EventPage } from '../api/conversations';
import type { ChatEvent } from '../wire/chat_pb';
import { isRenderable, seqMax, seqMin } from '../wire/vocabulary';
import type { ConversationState, MessageRow } from './ConversationState';
import { patched } from './clientState';
import { PageRows, serverRow } from './PageRows';

// A conversation holds one unbroken window of its events. Pages come in ascending order.

export type WindowBounds = { hasMoreOlder: boolean; hasMoreNewer: boolean };

/**
 * Adds a row for each renderable event not held yet; a second copy within the page is skipped too.
 * An event that answers a local row takes over that row, and `rowOf` isn't asked.
 */
function withMissingRows(messages: MessageRow[], events: ChatEvent[], rowOf = serverRow) {
  const present = new Set(messages.map(({ event }) => event?.id));
  const rows = new PageRows(messages);
  for (const event of events) {
    if (present.has(event.id) || !isRenderable(event)) continue;
    present.add(event.id);
    if (!rows.resolveEcho(event)) rows.insert(rowOf(event), event.seq);
  }
  return rows.rows;
}

function lowest(known: bigint | null, [first]: ChatEvent[]): bigint | null {
  return first ? seqMin(known, first.seq) : known;
}

function highest(known: bigint | null, events: ChatEvent[]): bigint | null {
  const last = events.at(-1);
  return last ? seqMax(known, last.seq) : known;
}

export function withHead(state: ConversationState, headSeq: bigint): ConversationState {
  return headSeq > state.headSeq ? { ...state, headSeq } : state;
}

export function applyOlderPage(
  state: ConversationState,
  events: ChatEvent[],
  hasMoreOlder: boolean,
): ConversationState {
  return patched(state, {
    messages: withMissingRows(state.messages, events),
    oldestLoadedSeq: lowest(state.oldestLoadedSeq, events),
    newestLoadedSeq: state.newestLoadedSeq ?? highest(null, events),
    hasMoreOlder,
    loadingOlder: false,
  });
}

export function applyNewerPage(
  state: ConversationState,
  events: ChatEvent[],
  hasMoreNewer: boolean,
): ConversationState {
  // The page's own flag isn't enough, as the known head may lie beyond the page: ending at 40 with
  // `headSeq` 42 still means there is more.
  const newestLoadedSeq = highest(state.newestLoadedSeq, events);
  return patched(state, {
    messages: withMissingRows(state.messages, events),
    newestLoadedSeq,
    hasMoreNewer: hasMoreNewer || (newestLoadedSeq ?? 0n) < state.headSeq,
    loadingNewer: false,
  });
}

/** Replaces the window. Local rows stay, and a row that is in both windows stays the same row. */
export function applyWindow(
  state: ConversationState,
  events: ChatEvent[],
  bounds: WindowBounds,
): ConversationState {
  // Reusing the former row keeps its identity for observers. Local rows share the key `undefined`,
  // which no event id matches.
  const former = new Map(state.messages.map((row) => [row.event?.id, row]));
  const local = state.messages.filter(({ event }) => !event);
  const newestLoadedSeq = highest(null, events);
  return {
    ...state,
    messages: withMissingRows(local, events, (event) => former.get(event.id) ?? serverRow(event)),
    oldestLoadedSeq: lowest(null, events),
    newestLoadedSeq,
    hasMoreOlder: bounds.hasMoreOlder,
    hasMoreNewer: bounds.hasMoreNewer || (newestLoadedSeq ?? 0n) < state.headSeq,
    loadingOlder: false,
    loadingNewer: false,
  };
}

/**
 * Joins the newest page to a window at the head. Rows below the page stay only when the
 * conversation was synced up into it: otherwise a hole would lie between, which no paging fills.
 */
export function applyNewestPage(
  before: ConversationState,
  { events, headSeq, hasMore }: EventPage,
  syncedThrough: bigint,
): ConversationState {
  const state = withHead(before, headSeq);
  const start = events[0]?.seq ?? 0n;
  // A window away from the head can't be joined to the newest page, so only the head moves.
  if (state.hasMoreNewer) return state;
  const messages = withMissingRows(state.messages, events);
  const reachesLower = state.oldestLoadedSeq !== null && state.oldestLoadedSeq < start;
  // Take a window from 10 and a page from 41. Synced through 45, the two overlap, and the old
  // lower bound and `hasMoreOlder` still hold. Synced through 30, rows below 41 go and
  // `oldestLoadedSeq` becomes 41, so older paging can start from there.
  if (reachesLower && syncedThrough >= start) return patched(state, { messages });
  return patched(state, {
    messages: reachesLower
      ? messages.filter(({ event }) => !event || event.seq >= start)
      : messages,
    oldestLoadedSeq: events.length > 0 ? start : state.oldestLoadedSeq,
    newestLoadedSeq: highest(state.newestLoadedSeq, events),
    hasMoreOlder: hasMore,
  });
}
