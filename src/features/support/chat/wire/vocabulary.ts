/*
 * Gives names to the numeric and textual codes in chat records and answers small questions about
 * single events. The predicates build on one another: a peer message and a renderable event are
 * both first judged by whether the event is a message at all. The sequence helpers turn loose wire
 * values into bigints, then compare and order them. All functions are pure, and the only shared
 * value is a read-only map.
 */
import type { Timestamp } from '@bufbuild/protobuf/wkt';
import type { ChatEvent } from './chat_pb';

// What the records' numbers and texts mean. This file loads no record schemas.

export const PROTOCOL_VERSION = 1;

export type Surface = 'user' | 'admin';

export type ChatSide = 'user' | 'staff';

export const ActorType = { User: 1, Staff: 2 } as const;

export const Availability = { Hidden: 1, Active: 2, Limited: 3, Unavailable: 4 } as const;

export const AssignedReason = { Participant: 1, Pinned: 2 } as const;

export const EventType = {
  Text: 'message.text',
  File: 'message.file',
  Note: 'note.internal',
  Summary: 'conversation.summary',
  Titled: 'conversation.titled',
  Closed: 'system.closed',
  Joined: 'system.joined',
  Assigned: 'system.assigned',
} as const;

export type SystemKind = 'closed' | 'joined' | 'assigned';

/** Customers get only "closed" and "joined". */
export const SYSTEM_EVENT_KINDS: ReadonlyMap<string, SystemKind> = new Map([
  [EventType.Closed, 'closed'],
  [EventType.Joined, 'joined'],
  [EventType.Assigned, 'assigned'],
]);

/**
 * An absent, zero or unknown number gives null, so such an actor is put on neither side.
 */
export function actorTypeOf(type: number | undefined): ChatSide | null {
  if (type === ActorType.User) return 'user';
  return type === ActorType.Staff ? 'staff' : null;
}

export function selfActorTypeOf(surface: Surface): number {
  return surface === 'user' ? ActorType.User : ActorType.Staff;
}

/**
 * Seconds arrive as a bigint, hence the conversion. For example, 12 seconds and 345600000 nanos
 * give 12000 + 346 = 12346. An absent time gives null, not 0, which would be a real moment.
 */
export function millisecondsOf(time: Timestamp | undefined): number | null {
  return time ? Number(time.seconds) * 1000 + Math.round(time.nanos / 1e6) : null;
}

export function isMessage({ type }: ChatEvent): boolean {
  return type === EventType.Text || type === EventType.File;
}

/** A message of the other side: what an unread count counts. */
export function isPeerMessage(event: ChatEvent, selfActorType: number): boolean {
  // An event without an actor also passes, since undefined differs from either number.
  return isMessage(event) && event.actor?.type !== selfActorType;
}

/** Whether the event becomes a row; the others only change their conversation's state. */
export function isRenderable(event: ChatEvent): boolean {
  // Of the types listed above, only Titled gets no row; a type unknown here gets none either.
  const { type } = event;
  const isNote = type === EventType.Note || type === EventType.Summary;
  return isMessage(event) || isNote || SYSTEM_EVENT_KINDS.has(type);
}

export function textOf({ payload }: ChatEvent): string {
  switch (payload.case) {
    case 'text':
    case 'internalNote':
    case 'conversationSummary':
      return payload.value.text;
    case 'file':
      return payload.value.caption;
    default:
      return '';
  }
}

/** Sequence numbers are unsigned 64-bit integers; 0 means "none yet". */
export function seqFromWire(value: unknown): bigint | null {
  if (typeof value === 'bigint') return value;
  if (typeof value === 'number') {
    // Beyond the safe integers a number may already have lost digits, so it is refused; larger
    // values must come as a bigint or a string.
    return Number.isSafeInteger(value) && value >= 0 ? BigInt(value) : null;
  }
  return typeof value === 'string' && /^[0-9]+$/.test(value) ? BigInt(value) : null;
}

export function seqMax(known: bigint | null | undefined, seq: bigint): bigint {
  return known != null && known > seq ? known : seq;
}

export function seqMin(known: bigint | null | undefined, seq: bigint): bigint {
  return known != null && known < seq ? known : seq;
}

export function bySeq(a: ChatEvent, b: ChatEvent): number {
  // Subtracting as bigints first keeps neighbours apart even above 2^53, where converting each one
  // first could make them equal.
  return Number(a.seq - b.seq);
}
