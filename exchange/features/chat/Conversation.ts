import { randomUUID } from 'node:crypto';
import { create, type MessageInitShape } from '@bufbuild/protobuf';
import { timestampFromMs } from '@bufbuild/protobuf/wkt';
import { type ChatEvent, ChatEventSchema } from '#/features/support/chat/wire/chat_pb';
import {
  ActorType,
  type ChatSide,
  EventType,
  isMessage,
  isPeerMessage,
  seqMax,
  seqMin,
  textOf,
} from '#/features/support/chat/wire/vocabulary';

/** Who acts: a customer by their external id, or a manager. */
export type Party = { side: ChatSide; id: string };

export type EventDraft = Pick<
  Exclude<MessageInitShape<typeof ChatEventSchema>, ChatEvent>,
  'payload' | 'clientMsgId'
> & { type: string };

export const SIDES = ['user', 'staff'] as const;

const ACTOR_TYPES = { user: ActorType.User, staff: ActorType.Staff };

/** These take their sequence numbers like any other, but never reach a customer. */
const STAFF_ONLY = new Set<string>([EventType.Note, EventType.Summary, EventType.Assigned]);

export function otherSide(side: ChatSide): ChatSide {
  return side === 'user' ? 'staff' : 'user';
}

export function isVisibleTo(side: ChatSide, { type }: ChatEvent): boolean {
  return side === 'staff' || !STAFF_ONLY.has(type);
}

/** One event log, and how far each side has received and read it. */
export class Conversation {
  title = '';
  titleSeq = 0n;
  isClosed = false;
  /** The manager whom it is pinned to, if any. */
  managerId = '';
  readonly participants = new Set<string>();
  /** Rises, across all conversations, with every message: lists are in its order. */
  activity = 0;
  readonly cursors = {
    user: { deliveredSeq: 0n, lastReadSeq: 0n },
    staff: { deliveredSeq: 0n, lastReadSeq: 0n },
  };
  /** What each side may see, oldest first. */
  readonly events: Record<ChatSide, ChatEvent[]> = { user: [], staff: [] };

  constructor(
    readonly userId: string,
    readonly id: string = randomUUID(),
  ) {}

  get notes(): ChatEvent[] {
    return this.events.staff.filter(({ type }) => type === EventType.Note);
  }

  append(by: Party, draft: EventDraft, now: number): ChatEvent {
    const event = create(ChatEventSchema, {
      ...draft,
      id: randomUUID(),
      conversationId: this.id,
      seq: this.headSeq('staff') + 1n,
      actor: { type: ACTOR_TYPES[by.side], id: by.id },
      createdAt: timestampFromMs(now),
    });
    for (const side of SIDES) if (isVisibleTo(side, event)) this.events[side].push(event);
    return event;
  }

  headSeq(side: ChatSide): bigint {
    return this.events[side].at(-1)?.seq ?? 0n;
  }

  unread(side: ChatSide): number {
    const unseen = this.events[side].slice(this.indexAfter(side, this.cursors[side].lastReadSeq));
    return unseen.filter((event) => isPeerMessage(event, ACTOR_TYPES[side])).length;
  }

  /** Marks only rise, and never beyond what there is. Tells whether one did. */
  mark(side: ChatSide, { deliveredSeq = 0n, lastReadSeq = 0n }): boolean {
    const before = this.cursors[side];
    const head = this.headSeq(side);
    const read = seqMax(before.lastReadSeq, seqMin(head, lastReadSeq));
    const delivered = seqMax(before.deliveredSeq, seqMax(read, seqMin(head, deliveredSeq)));
    this.cursors[side] = { deliveredSeq: delivered, lastReadSeq: read };
    return read > before.lastReadSeq || delivered > before.deliveredSeq;
  }

  /** Without a bound, the newest events. `hasMore` looks forward after a seq, else back. */
  page(side: ChatSide, bound: { after?: bigint; before?: bigint; around?: bigint }, limit: number) {
    const all = this.events[side];
    const headSeq = this.headSeq(side);
    if (bound.after !== undefined) {
      const start = this.indexAfter(side, bound.after);
      const events = all.slice(start, start + limit);
      return { events, headSeq, hasMore: start + limit < all.length };
    }
    let end = all.length;
    if (bound.before !== undefined) end = this.indexAfter(side, bound.before - 1n);
    if (bound.around !== undefined) {
      end = Math.min(end, this.indexAfter(side, bound.around) + Math.floor((limit - 1) / 2));
    }
    const start = Math.max(0, end - limit);
    return { events: all.slice(start, end), headSeq, hasMore: start > 0 };
  }

  record(side: ChatSide) {
    return {
      id: this.id,
      headSeq: this.headSeq(side),
      title: this.title,
      titleSeq: this.titleSeq,
      unread: this.unread(side),
      myCursor: this.cursors[side],
      peerCursor: this.cursors[otherSide(side)],
      closed: this.isClosed,
    };
  }

  lastMessage() {
    const event = this.events.user.findLast(isMessage);
    if (!event) return undefined;
    const { actor, createdAt, payload, seq, type } = event;
    const text = payload.case === 'file' ? payload.value.filename : textOf(event);
    return { seq, type, actorType: actor?.type, text, createdAt };
  }

  private indexAfter(side: ChatSide, seq: bigint): number {
    return this.events[side].findLastIndex((event) => event.seq <= seq) + 1;
  }
}
