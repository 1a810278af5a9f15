import type { ChatEvent } from '../wire/chat_pb';
import { millisecondsOf } from '../wire/vocabulary';
import type { MessageRow } from './ConversationState';

export function serverRow(event: ChatEvent): MessageRow {
  return {
    key: event.id,
    clientMsgId: event.clientMsgId,
    event,
    draft: null,
    localState: 'delivered',
    error: null,
    uploadProgress: null,
    queuedAtMs: millisecondsOf(event.createdAt) ?? 0,
  };
}

export function eventsOf(rows: MessageRow[]): ChatEvent[] {
  return rows.flatMap(({ event }) => event ?? []);
}

/** Edits a conversation's rows on one copy, which is made at the first change. */
export class PageRows {
  private copy: MessageRow[] | null = null;
  /** How many leading rows hold a server event. */
  private acknowledged: number;

  constructor(private readonly original: MessageRow[]) {
    this.acknowledged = original.findLastIndex(({ event }) => event !== null) + 1;
  }

  get rows(): MessageRow[] {
    return this.copy ?? this.original;
  }

  /** After every server row of the same or a lower seq. */
  insert(row: MessageRow, seq: bigint): void {
    const rows = this.writable();
    let low = 0;
    let high = this.acknowledged;
    while (low < high) {
      const middle = (low + high) >>> 1;
      if (rows[middle]!.event!.seq <= seq) low = middle + 1;
      else high = middle;
    }
    rows.splice(low, 0, row);
    this.acknowledged += 1;
  }

  /** Turns the local row of a sent message into the row of its event; false when there is none. */
  resolveEcho(event: ChatEvent): boolean {
    const local = this.rows.slice(this.acknowledged);
    const index = local.findIndex(({ clientMsgId }) => clientMsgId === event.clientMsgId);
    if (index < 0) return false;
    this.writable().splice(this.acknowledged + index, 1);
    this.insert({ ...serverRow(event), queuedAtMs: local[index]!.queuedAtMs }, event.seq);
    return true;
  }

  private writable(): MessageRow[] {
    this.copy ??= [...this.original];
    return this.copy;
  }
}
