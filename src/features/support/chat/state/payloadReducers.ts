/*
 * Merges the server's account of a conversation with what the client already knows, chiefly the
 * unread count. `foldPayload` keeps the higher of both sides for the head and the read marks,
 * takes the count only from a payload whose head isn't behind the held one, and corrects it by the
 * messages known here. `applyRead` lowers the same count as soon as something is read locally.
 */
import type { ConversationPayload } from '../api/payloads';
import type { ChatEvent } from '../wire/chat_pb';
import { isPeerMessage, seqMax, seqMin } from '../wire/vocabulary';
import type { ConversationState, Marks } from './ConversationState';
import { isSamePermission, patched } from './clientState';

/** The peer's messages among the rows with a seq above `from`, up to `to`. */
function countPeerRows(state: ConversationState, from: bigint, to: bigint, selfActorType: number) {
  const { messages } = state;
  let count = 0;
  // Rows ascend, so the walk starts at the newest: local rows at the tail are skipped, and the
  // first event at or below `from` ends it.
  for (let index = messages.length - 1; index >= 0; index -= 1) {
    const { event } = messages[index]!;
    if (!event) continue;
    if (event.seq <= from) break;
    if (event.seq <= to && isPeerMessage(event, selfActorType)) count += 1;
  }
  return count;
}

function unreadAfterRead(
  state: ConversationState,
  from: bigint,
  to: bigint,
  selfActorType: number,
): number {
  // Reading up to the head leaves nothing unread, even where rows aren't loaded. Below it only
  // loaded rows can be subtracted: unread 5, with 2 peer rows above `from` and up to `to`, gives
  // 3.
  if (to >= state.headSeq) return 0;
  return Math.max(0, state.unread - countPeerRows(state, from, to, selfActorType));
}

/** Shows a read at once, before the server has confirmed it. */
export function applyRead(state: ConversationState, seq: bigint, selfActorType: number) {
  const { lastReadSeq } = state.myCursor;
  if (seq <= lastReadSeq) return state;
  return {
    ...state,
    unread: unreadAfterRead(state, lastReadSeq, seq, selfActorType),
    myCursor: raised(state.myCursor, { deliveredSeq: seq, lastReadSeq: seq }),
  };
}

/** Adds the messages that are held here and that the server hadn't got when it counted. */
function withUncountedAbovePayload(
  state: ConversationState,
  selfActorType: number,
  extra: ChatEvent[] = [],
): ConversationState {
  const counted = seqMax(state.conversation?.headSeq, state.myCursor.lastReadSeq);
  const count =
    countPeerRows(state, counted, state.headSeq, selfActorType) +
    extra.filter((event) => event.seq > counted && isPeerMessage(event, selfActorType)).length;
  return count === 0 ? state : { ...state, unread: state.unread + count };
}

/**
 * Each mark rises on its own and never falls. The same `marks` object comes back when neither
 * rises, so `foldPayload` sees no change in it.
 */
function raised(marks: Marks, told: Marks | undefined): Marks {
  return patched(marks, {
    deliveredSeq: seqMax(told?.deliveredSeq, marks.deliveredSeq),
    lastReadSeq: seqMax(told?.lastReadSeq, marks.lastReadSeq),
  });
}

/** The server's count, less what was read here since, plus what arrived since. */
function unreadOf(state: ConversationState, selfActorType: number, aboveWindow: ChatEvent[]) {
  // Needs `state.conversation`, which `foldPayload` sets just before. Say the server counts 4 with
  // head 20 and read mark 15, and 18 was read here: peer rows 16, 17 and 18 leave 1, and a held
  // peer message 21 makes it 2.
  const { headSeq, unread: told, myCursor } = state.conversation!;
  const unread = unreadAfterRead(
    { ...state, headSeq, unread: told },
    myCursor?.lastReadSeq ?? 0n,
    seqMin(headSeq, state.myCursor.lastReadSeq),
    selfActorType,
  );
  return withUncountedAbovePayload({ ...state, unread }, selfActorType, aboveWindow).unread;
}

/** Answers and pushes overtake each other, so a payload only ever moves the state forward. */
export function foldPayload(
  before: ConversationState,
  payload: ConversationPayload,
  selfActorType: number,
  aboveWindow: ChatEvent[],
): ConversationState {
  const { conversation, lastMessage, send, userOnline } = payload;
  const state = {
    ...before,
    counterpartActorId: payload.counterpartActorId || before.counterpartActorId,
    headSeq: seqMax(before.headSeq, conversation.headSeq),
    myCursor: raised(before.myCursor, conversation.myCursor),
    peerCursor: raised(before.peerCursor, conversation.peerCursor),
  };
  if (conversation.titleSeq >= state.titleSeq) {
    state.title = conversation.title;
    state.titleSeq = conversation.titleSeq;
  }
  if (lastMessage && lastMessage.seq > (state.lastMessage?.seq ?? 0n)) {
    state.lastMessage = lastMessage;
  }
  if (payload.carriesPresence && userOnline !== null) state.peerOnline = userOnline;
  if (conversation.headSeq >= (before.conversation?.headSeq ?? 0n)) {
    state.conversation = conversation;
    state.unread = unreadOf(state, selfActorType, aboveWindow);
    state.notesCount = payload.notesCount ?? state.notesCount;
    // An equal permission keeps the old object, so observers that compare by identity see no
    // change.
    if (send && !isSamePermission(send, state.send)) state.send = send;
  }
  return patched(before, state);
}
