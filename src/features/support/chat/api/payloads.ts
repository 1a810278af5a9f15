/*
 * Brings the differing answers for users and admins into one payload shape, and derives the access
 * that a list answer grants. The payload is built in layers: a bare one that knows only the
 * conversation, then the fields of a single answer, then those of a list item. A layer overrides
 * only what its source tells, so a null that remains means "not told" and can be kept apart from
 * false or 0.
 */
import type { LastMessage } from '../state/ConversationState';
import type { ChatAccess, SendPermission } from '../state/clientState';
import type {
  AdminConversationList,
  AdminListItem,
  ChatConversation,
  MessageSummary,
  Permission,
  UserConversationList,
  UserListItem,
} from '../wire/chat_pb';
import { Availability, EventType, millisecondsOf } from '../wire/vocabulary';

/** What an answer or a push tells about one conversation; null is "not told". */
export type ConversationPayload = {
  conversation: ChatConversation;
  counterpartActorId: string;
  lastMessage: LastMessage | null;
  userOnline: boolean | null;
  notesCount: number | null;
  send: SendPermission | null;
  carriesPresence: boolean;
};

type ConversationAnswer = { conversation?: ChatConversation } & (
  | { send?: Permission }
  | { counterpartActorId: string; notesCount: number }
);

const AVAILABILITIES: Record<number, ChatAccess['availability']> = {
  [Availability.Hidden]: 'hidden',
  [Availability.Active]: 'active',
  [Availability.Limited]: 'limited',
  [Availability.Unavailable]: 'unavailable',
};

function permissionOf(wire: Permission | undefined): SendPermission | null {
  // The wire's reason is kept only for a refusal; an allowed permission drops whatever reason came
  // with it.
  return wire ? { allowed: wire.allowed, reason: wire.allowed ? '' : wire.reason } : null;
}

export function lastMessageOf(
  summary: MessageSummary | undefined,
  selfActorType: number,
): LastMessage | null {
  if (!summary) return null;
  return {
    seq: summary.seq,
    type: summary.type === EventType.File ? EventType.File : EventType.Text,
    fromSelf: summary.actorType === selfActorType,
    text: summary.text,
    createdAtMs: millisecondsOf(summary.createdAt),
  };
}

/** A payload that tells the record and nothing else. */
export function barePayload(conversation: ChatConversation): ConversationPayload {
  return {
    conversation,
    counterpartActorId: '',
    lastMessage: null,
    userOnline: null,
    notesCount: null,
    send: null,
    carriesPresence: true,
  };
}

export function payloadOfConversationResponse(
  answer: ConversationAnswer,
): ConversationPayload | null {
  if (!answer.conversation) return null;
  const bare = barePayload(answer.conversation);
  // The test is for the key, so a `notesCount` of 0 still takes the first branch. `send` then
  // stays null, and in the other branch `notesCount` does.
  return 'notesCount' in answer
    ? { ...bare, counterpartActorId: answer.counterpartActorId, notesCount: answer.notesCount }
    : { ...bare, send: permissionOf(answer.send) };
}

export function conversationPayloadOf(
  item: UserListItem | AdminListItem,
  selfActorType: number,
  carriesPresence: boolean,
): ConversationPayload | null {
  const payload = payloadOfConversationResponse(item);
  if (!payload) return null;
  const lastMessage = lastMessageOf(item.lastMessage, selfActorType);
  const userOnline = 'userOnline' in item ? item.userOnline : null;
  return { ...payload, lastMessage, userOnline, carriesPresence };
}

/** Where the service names no availability, whoever has conversations may still read them. */
export function accessOf(
  answer: UserConversationList | AdminConversationList,
  hasConversations: boolean,
): ChatAccess | null {
  // Null says that this kind of answer tells nothing about access, which differs from an
  // availability that isn't recognised.
  if (!('availability' in answer)) return null;
  // A number missing from the table gives undefined, so the fallback decides: "limited" for
  // someone with conversations, "hidden" otherwise.
  return {
    availability: AVAILABILITIES[answer.availability] ?? (hasConversations ? 'limited' : 'hidden'),
    open: permissionOf(answer.open),
  };
}
