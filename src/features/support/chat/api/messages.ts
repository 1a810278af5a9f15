/*
 * Sends messages, creates conversations and reports typing, each as one POST through `call`. The
 * two create functions share a signature and bring their different answers to one shape, a
 * conversation with a list of events, so a caller can hold either. Outgoing text is trimmed on the
 * way by one helper.
 */
import { ChatError } from '../base/ChatError';
import {
  AdminCreateResponseSchema,
  type ChatConversation,
  type ChatEvent,
  SendResponseSchema,
  UserCreateResponseSchema,
} from '../wire/chat_pb';
import { type ChatApiContext, call, decodeAs, ignoreAnswer } from './call';
import { conversationPath } from './conversations';
import { required } from './decoding';

/** The service stores a `clientMsgId` once, however often it is sent. */
export type SendBody = { clientMsgId: string } & (
  | { text: string }
  | { attachmentId: string; caption: string }
);

export type CreateConversation = (
  api: ChatApiContext,
  body: SendBody,
  targetActorId: string,
) => Promise<{ conversation: ChatConversation; events: ChatEvent[]; idempotentReplay: boolean }>;

function messageBodyJson(body: SendBody) {
  // The variant is chosen by which key is present, not by its value. Text "  hi " leaves as "hi",
  // while `clientMsgId` is spread unchanged, so a repeated send carries the same id.
  return 'text' in body
    ? { ...body, text: body.text.trim() }
    : { ...body, caption: body.caption.trim() };
}

export async function sendMessage(api: ChatApiContext, conversationId: string, body: SendBody) {
  const path = `${conversationPath(conversationId)}/messages`;
  const { event, idempotentReplay } = await call(
    api,
    { method: 'POST', path, body: messageBodyJson(body) },
    decodeAs(api, SendResponseSchema, 'send response'),
  );
  return {
    event: required(event, 'send response had no event', { conversationId }),
    idempotentReplay,
  };
}

/**
 * This takes no `targetActorId`: TypeScript lets a function leave out trailing parameters, and one
 * passed here has no effect.
 */
export const createUserConversation: CreateConversation = async (api, body) => {
  const { conversation, event, idempotentReplay } = await call(
    api,
    { method: 'POST', path: '/conversations', body: messageBodyJson(body) },
    decodeAs(api, UserCreateResponseSchema, 'create conversation'),
  );
  // The single event becomes the `events` list, so its absence must fail here instead of yielding
  // a list that holds undefined.
  if (!conversation || !event) {
    throw new ChatError('DECODE_FAILED', 'create returned no conversation or event');
  }
  return { conversation, events: [event], idempotentReplay };
};

export const createAdminConversation: CreateConversation = async (api, body, targetActorId) => {
  // Refused before anything is sent, since the target is part of the request body.
  if (!targetActorId) {
    throw new ChatError('VALIDATION_FAILED', 'an admin create needs targetActorId');
  }
  const initialMessage = messageBodyJson(body);
  const { conversation, events, idempotentReplay } = await call(
    api,
    { method: 'POST', path: '/conversations', body: { targetActorId, initialMessage } },
    decodeAs(api, AdminCreateResponseSchema, 'create conversation'),
  );
  return {
    conversation: required(conversation, 'create returned no conversation'),
    events,
    idempotentReplay,
  };
};

export async function publishTyping(api: ChatApiContext, conversationId: string, typing: boolean) {
  const path = `${conversationPath(conversationId)}/typing`;
  // Awaited so that a rejection from `call` reaches the caller; success resolves to nothing.
  await call(api, { method: 'POST', path, body: { typing } }, ignoreAnswer);
}
