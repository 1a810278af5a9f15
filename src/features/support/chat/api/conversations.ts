/*
 * Wraps the service's endpoints for conversations, events, receipts and the realtime token in
 * typed functions. Each builds a path, sends it through `call` or `callRead`, and reshapes the
 * decoded answer. The two batch calls report a refusal per item, so one refused conversation
 * doesn't spoil the others, but a failed request or an undecodable answer rejects the whole batch.
 * Sequences are bigints here and decimal strings in the bodies, since JSON can't hold a bigint.
 */
import { ChatError } from '../base/ChatError';
import { idPathSegment } from '../base/ids';
import {
  type ChatEvent,
  type Cursor,
  EventListSchema,
  type Page,
  RealtimeTokenResponseSchema,
  ReceiptsResponseSchema,
  TitleResponseSchema,
  UnreadResponseSchema,
} from '../wire/chat_pb';
import { selfActorTypeOf } from '../wire/vocabulary';
import { type ChatApiContext, call, callRead, decodeAs, withQuery } from './call';
import { chatErrorOfWire, required } from './decoding';
import {
  accessOf,
  type ConversationPayload,
  conversationPayloadOf,
  payloadOfConversationResponse,
} from './payloads';

export type PageParams = { limit?: number; cursor?: string };

export type ListParams = PageParams & { counterpartActorId?: string };

/** Events in ascending order. `hasMore` looks to newer ones after a seq, else to older ones. */
export type EventPage = { events: ChatEvent[]; headSeq: bigint; hasMore: boolean };

/**
 * `listEvents` sends whichever bounds are set and doesn't check that there is only one.
 */
type EventBounds = { afterSeq?: bigint; beforeSeq?: bigint; aroundSeq?: bigint };

/** Without `afterSeq`, the answer is the newest page. */
export type SyncItem = { conversationId: string; afterSeq: bigint | null };

export type SyncedConversation = EventPage & {
  kind: 'synced';
  conversationId: string;
  payload: ConversationPayload;
};

type Refused = { kind: 'refused'; conversationId: string; error: ChatError };

export type SyncResult = SyncedConversation | Refused;

/**
 * A null mark is left out of the request, which differs from sending 0.
 */
export type ReceiptItem = {
  conversationId: string;
  deliveredSeq: bigint | null;
  lastReadSeq: bigint | null;
};

export type ReceiptAck =
  { kind: 'stored'; conversationId: string; cursor: Cursor | null } | Refused;

export type RealtimeToken = {
  token: string;
  url: string;
  channels: string[];
  protocolVersion: number;
  presenceChannel: string;
};

export function conversationPath(conversationId: string): string {
  return `/conversations/${idPathSegment(conversationId)}`;
}

/**
 * An answer without a page reads as the last one: an empty cursor and nothing more.
 */
export function pageEndOf(page: Page | undefined) {
  return { nextCursor: page?.nextCursor ?? '', hasMore: page?.hasMore ?? false };
}

export async function getConversation(api: ChatApiContext, conversationId: string) {
  const answer = await call(
    api,
    { method: 'GET', path: conversationPath(conversationId) },
    decodeAs(api, api.contract.conversation, 'conversation'),
  );
  const payload = payloadOfConversationResponse(answer);
  // A decoded answer may still lack its conversation; that becomes DECODE_FAILED instead of a null
  // for the caller.
  return required(payload, 'conversation payload had no conversation', { conversationId });
}

export async function listConversations(api: ChatApiContext, params: ListParams) {
  const { limit, cursor, counterpartActorId: counterpart } = params;
  const answer = await call(
    api,
    { method: 'GET', path: withQuery('/conversations', { limit, cursor, counterpart }) },
    decodeAs(api, api.contract.conversationList, 'conversation list'),
  );
  const selfActorType = selfActorTypeOf(api.contract.surface);
  // An item that yields no payload is dropped, so `items` can be shorter than the page that was
  // sent. Paging has to follow `hasMore` and not the number of items.
  const items = answer.items.flatMap(
    (item) => conversationPayloadOf(item, selfActorType, true) ?? [],
  );
  // `accessOf` is also told whether there are conversations. A cursor counts as a yes, because an
  // empty later page doesn't mean that the list is empty.
  return {
    items,
    ...pageEndOf(answer.page),
    totalUnread: answer.totalUnread,
    access: accessOf(answer, items.length > 0 || Boolean(cursor)),
  };
}

export async function getUnread(api: ChatApiContext): Promise<number> {
  const decode = decodeAs(api, UnreadResponseSchema, 'unread total');
  return (await call(api, { method: 'GET', path: '/unread' }, decode)).totalUnread;
}

export async function setTitle(api: ChatApiContext, conversationId: string, title: string) {
  const { conversation, event } = await call(
    api,
    { method: 'PUT', path: `${conversationPath(conversationId)}/title`, body: { title } },
    decodeAs(api, TitleResponseSchema, 'title response'),
  );
  // The conversation is required but the event isn't: an event that is absent or has an empty id
  // is given as null.
  return {
    conversation: required(conversation, 'title response had no conversation', { conversationId }),
    event: event?.id ? event : null,
  };
}

export async function listEvents(
  api: ChatApiContext,
  conversationId: string,
  bounds: EventBounds,
  limit: number,
): Promise<EventPage> {
  // A bound of 0n is sent as `after_seq=0`, while an undefined one leaves no trace in the address.
  const path = withQuery(`${conversationPath(conversationId)}/events`, {
    after_seq: bounds.afterSeq,
    before_seq: bounds.beforeSeq,
    around_seq: bounds.aroundSeq,
    limit,
  });
  return call(api, { method: 'GET', path }, decodeAs(api, EventListSchema, 'event page'));
}

export function syncConversations(api: ChatApiContext, items: SyncItem[]): Promise<SyncResult[]> {
  // 0n becomes "0", but null becomes undefined, which JSON.stringify leaves out. The two must stay
  // apart: 0 asks for what follows sequence 0, an absent one for the newest page.
  const asked = items.map(({ conversationId, afterSeq }) => ({
    conversationId,
    afterSeq: afterSeq?.toString(),
  }));
  // Services differ in how they read such a list from an address, and one that finds nothing there
  // would make the app forget the conversation.
  const request = { method: 'POST', path: '/conversations:sync', body: { items: asked } } as const;
  // The decoder is written out here because each item's error needs the request id from `reply`,
  // which `decodeAs` alone doesn't use.
  return call(api, request, (parsed, reply) => {
    const answer = decodeAs(api, api.contract.sync, 'sync response')(parsed);
    return answer.items.map((item): SyncResult => {
      const { conversationId, events, headSeq, hasMore } = item;
      // An error takes precedence: whatever else such an item holds is not read.
      const payload = item.error ? null : payloadOfConversationResponse(item);
      if (payload) return { kind: 'synced', conversationId, payload, events, headSeq, hasMore };
      const context = { ...reply, conversationId };
      // An item with neither an error nor a conversation is refused too, so the caller gets one
      // result for each item of the answer.
      const error = item.error
        ? chatErrorOfWire(item.error, context)
        : new ChatError('DECODE_FAILED', 'a sync item had no conversation', context);
      return { kind: 'refused', conversationId, error };
    });
  });
}

export function ackReceipts(api: ChatApiContext, receipts: ReceiptItem[]): Promise<ReceiptAck[]> {
  const items = receipts.map(({ conversationId, deliveredSeq, lastReadSeq }) => ({
    conversationId,
    deliveredSeq: deliveredSeq?.toString(),
    lastReadSeq: lastReadSeq?.toString(),
  }));
  return call(
    api,
    { method: 'POST', path: '/receipts:batch', body: { items } },
    (parsed, reply) => {
      const answer = decodeAs(api, ReceiptsResponseSchema, 'receipts batch response')(parsed);
      // Results follow the service's answer and not the request, so match them by `conversationId`
      // and not by position.
      return answer.items.map(({ conversationId, error, cursor }): ReceiptAck => {
        // Without an error the receipt counts as stored, even if the service sent no cursor back.
        if (!error) return { kind: 'stored', conversationId, cursor: cursor ?? null };
        const refusal = chatErrorOfWire(error, { ...reply, conversationId });
        return { kind: 'refused', conversationId, error: refusal };
      });
    },
  );
}

export function createRealtimeToken(
  api: ChatApiContext,
  conversationIds: string[],
): Promise<RealtimeToken> {
  // The ids repeat one name: `a` and `b` give `?conversation_id=a&conversation_id=b`. An empty
  // list gives no query at all.
  const path = withQuery('/realtime/token', { conversation_id: conversationIds });
  const decode = decodeAs(api, RealtimeTokenResponseSchema, 'realtime token');
  return callRead(api, path, decode);
}
