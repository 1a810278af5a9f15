/*
 * Lays out message records as timeline rows, with separators for days and for the first unread
 * message, and counts the peer's messages below the point that was seen. buildTimelineRows
 * classifies each record, settles its grouping by the message before it, and only then looks for
 * an equal row from an earlier call. Records have to come in display order, since the day only
 * moves forward. They also have to remain the same objects between calls, because the cache of
 * built rows is keyed by them.
 */
import type { MessageRow } from '../state/ConversationState';
import {
  actorTypeOf,
  type ChatSide,
  EventType,
  isMessage,
  millisecondsOf,
  SYSTEM_EVENT_KINDS,
  type SystemKind,
} from '../wire/vocabulary';

const GROUPING_WINDOW_MS = 5 * 60_000;

type MessageStatus = 'sending' | 'failed' | 'delivered' | 'read';

type TimelineOptions = {
  statusOf(record: MessageRow): MessageStatus;
  selfActorId: string;
  selfActorType: ChatSide;
  includeNotes?: boolean;
  includeSummary?: boolean;
  /** The unread separator goes above the peer's first message beyond this. */
  unreadBoundarySeq: bigint | null;
  /** The start of the local day that contains a time. */
  dayKey(ms: number): number;
};

export type TimelineMessageRow = {
  kind: 'message';
  /** Stays when the server's event replaces the local message. */
  key: string;
  /**
   * Null while the message exists only locally.
   */
  seq: bigint | null;
  /**
   * True for this very actor, while ourSide asks only for the same actor type: a message from
   * another actor of our type has ourSide without own.
   */
  own: boolean;
  ourSide: boolean;
  record: MessageRow;
  status: MessageStatus | null;
  groupedWithPrevious: boolean;
};

type RecordRow =
  | TimelineMessageRow
  | { kind: 'system'; key: string; seq: bigint; system: SystemKind; record: MessageRow }
  | { kind: 'note'; key: string; seq: bigint; record: MessageRow };

export type TimelineRow =
  RecordRow | { kind: 'day'; key: string; dayStartMs: number } | { kind: 'unread'; key: 'unread' };

/** The peer's newest message that the user has seen. */
type SeenMark = { conversationId: string; seq: bigint };

/** The status of an own message, given how far the other side has read. */
export function messageStatusOf(record: MessageRow, peerLastReadSeq: bigint): MessageStatus {
  // The mark itself is included: with the peer at 4, message 4 is read and message 5 keeps its
  // local state.
  return record.event && record.event.seq <= peerLastReadSeq ? 'read' : record.localState;
}

function recordRowOf(record: MessageRow, options: TimelineOptions): RecordRow | null {
  const { event, key } = record;
  // A payload that can't be recognized gives no row at all.
  if (event && event.payload.case === undefined) return null;
  if (!event || isMessage(event)) {
    const ourSide = !event || actorTypeOf(event.actor?.type) === options.selfActorType;
    return {
      kind: 'message',
      key: record.clientMsgId ? `m-${record.clientMsgId}` : key,
      seq: event?.seq ?? null,
      own: !event || (ourSide && event.actor?.id === options.selfActorId),
      ourSide,
      record,
      status: ourSide ? options.statusOf(record) : null,
      groupedWithPrevious: false,
    };
  }
  const { seq, type } = event;
  const system = SYSTEM_EVENT_KINDS.get(type);
  if (system) return { kind: 'system', key, seq, system, record };
  // Without its option a note or a summary yields null, and buildTimelineRows skips the record.
  const isShownNote =
    (type === EventType.Note && options.includeNotes) ||
    (type === EventType.Summary && options.includeSummary);
  return isShownNote ? { kind: 'note', key, seq, record } : null;
}

function classify(record: MessageRow, options: TimelineOptions) {
  const row = recordRowOf(record, options);
  if (!row) return null;
  const { event } = record;
  // A missing server time becomes 0, which the day and the grouping checks take as unknown.
  return event
    ? { row, createdAtMs: millisecondsOf(event.createdAt) ?? 0, actorId: event.actor?.id ?? '' }
    : { row, createdAtMs: record.queuedAtMs, actorId: options.selfActorId };
}

/** The row last built for each record: one that didn't change is given again, and isn't redrawn. */
const builtRows = new WeakMap<MessageRow, RecordRow>();

function reused(row: RecordRow): RecordRow {
  const last = builtRows.get(row.record);
  // Status, grouping and sides depend on the options and the neighbours, so a message row is
  // compared by them. System and note rows follow from the record alone, so an earlier one will
  // do.
  const isSame =
    last?.kind === 'message' && row.kind === 'message'
      ? last.status === row.status &&
        last.groupedWithPrevious === row.groupedWithPrevious &&
        last.own === row.own &&
        last.ourSide === row.ourSide
      : last !== undefined;
  if (last && isSame) return last;
  builtRows.set(row.record, row);
  return row;
}

const UNREAD_ROW: TimelineRow = { kind: 'unread', key: 'unread' };

export function buildTimelineRows(records: MessageRow[], options: TimelineOptions): TimelineRow[] {
  const rows: TimelineRow[] = [];
  // Below any day, so the first record with a known time opens one.
  let lastDay = Number.NEGATIVE_INFINITY;
  let boundary = options.unreadBoundarySeq;
  let previous: { createdAtMs: number; actorId: string } | null = null;
  for (const record of records) {
    const classified = classify(record, options);
    // A skipped record leaves the previous message in place, so the messages around it can still
    // be grouped.
    if (!classified) continue;
    const { row, createdAtMs, actorId } = classified;
    // Without a time the record stays under the current day.
    const day = createdAtMs > 0 ? options.dayKey(createdAtMs) : lastDay;
    if (day > lastDay) {
      lastDay = day;
      previous = null;
      rows.push({ kind: 'day', key: `day-${day}`, dayStartMs: day });
    }
    if (row.kind === 'message') {
      // With a boundary of 3, our own message 4 is passed over and the peer's message 5 gets the
      // separator. Clearing the boundary keeps it to one per timeline, and clearing the previous
      // message makes 5 start a new group.
      if (boundary !== null && !row.ourSide && row.seq !== null && row.seq > boundary) {
        boundary = null;
        previous = null;
        rows.push(UNREAD_ROW);
      }
      // Takes the absolute distance because queue times and server times may run out of order.
      // Exactly five minutes still counts as close; an unknown time never does.
      row.groupedWithPrevious =
        previous?.actorId === actorId &&
        Math.min(previous.createdAtMs, createdAtMs) > 0 &&
        Math.abs(createdAtMs - previous.createdAtMs) <= GROUPING_WINDOW_MS;
    }
    // Has to follow the grouping, which is one of the fields compared.
    rows.push(reused(row));
    // A system or note row in between ends the group.
    previous = row.kind === 'message' ? classified : null;
  }
  return rows;
}

function peerSeqOf(row: TimelineRow): bigint | null {
  return row.kind === 'message' && !row.ourSide ? row.seq : null;
}

// Not used yet: for threads that count new messages without the server's marks.
export function advanceSeenMark(
  mark: SeenMark,
  conversationId: string,
  rows: TimelineRow[],
): SeenMark {
  const newest = rows.findLast((row) => peerSeqOf(row) !== null);
  const seq = newest ? peerSeqOf(newest)! : 0n;
  // The same object comes back when nothing advanced. Another conversation replaces the mark even
  // if its number is lower.
  return mark.conversationId === conversationId && mark.seq >= seq ? mark : { conversationId, seq };
}

type NewBelow = { rows: TimelineRow[]; seen: SeenMark; conversationId: string; atBottom: boolean };

export function countNewBelow({ rows, seen, conversationId, atBottom }: NewBelow): number {
  if (atBottom || seen.conversationId !== conversationId) return 0;
  // Our own messages help to find the place but aren't counted. If no row is at or below the mark,
  // the index is -1 and the peer's messages are counted from the top.
  const lastSeen = rows.findLastIndex(
    (row) => row.kind === 'message' && row.seq !== null && row.seq <= seen.seq,
  );
  return rows.slice(lastSeen + 1).filter((row) => peerSeqOf(row) !== null).length;
}
