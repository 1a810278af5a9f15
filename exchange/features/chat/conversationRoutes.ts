/*
 * Registers the HTTP endpoints through which customers and staff list, read, write and mark
 * conversations. The same handlers are added once per side, and the side fixed at registration
 * picks the contract, the view of events and the cursor that moves. A request first goes through
 * `endpointsOf`, which turns its token into a party; the handler then leaves the work to the
 * shared `Chat` and returns a plain record for encoding. Batch endpoints answer item by item, so
 * an unknown conversation becomes an error entry beside the others' results.
 */
import { ADMIN_CONTRACT, USER_CONTRACT } from '#/features/support/chat/api/contracts';
import { conversationChannel } from '#/features/support/chat/realtime/protocol';
import {
  AdminCreateRequestSchema,
  AdminCreateResponseSchema,
  EmptySchema,
  EventListSchema,
  MessageBodySchema,
  RealtimeTokenResponseSchema,
  ReceiptsRequestSchema,
  ReceiptsResponseSchema,
  SendResponseSchema,
  SyncRequestSchema,
  TypingRequestSchema,
  UnreadResponseSchema,
  UserCreateResponseSchema,
} from '#/features/support/chat/wire/chat_pb';
import { type ChatSide, PROTOCOL_VERSION } from '#/features/support/chat/wire/vocabulary';
import type { Exchange } from '../../engine/Exchange';
import type { Routes } from '../../server/routes';
import { Channels, inboxChannel, presenceChannel } from './Channels';
import { Chat } from './Chat';
import { CHAT_SOCKET_PATH } from './ChatConnection';
import { type Party, SIDES } from './Conversation';
import { type ChatCall, endpointsOf, limitRead, seqRead } from './endpoints';
import { chatFail } from './refusal';

const EVENT_PAGE_SIZE = 50;
const MAX_BATCH_SIZE = 50;

/** So many of the most recently active conversations get a channel without being asked for. */
const DEFAULT_CHANNELS = 20;

const NO_CONVERSATION = { code: 'NOT_FOUND', message: 'No such conversation' };

/**
 * Refuses an oversized batch whole instead of cutting it: 50 items pass, 51 end the request with a
 * 400 before a single item is handled.
 */
function batchRead<Item>(items: Item[]): Item[] {
  if (items.length <= MAX_BATCH_SIZE) return items;
  return chatFail('VALIDATION_FAILED', `A batch has at most ${MAX_BATCH_SIZE} items`);
}

function readingAdd(routes: Routes, exchange: Exchange, side: ChatSide) {
  const { get, post } = endpointsOf(routes, exchange, side);
  const contract = side === 'user' ? USER_CONTRACT : ADMIN_CONTRACT;
  const chat = exchange.product(Chat);

  get('/conversations', contract.conversationList, ({ party, query }) => {
    // The cursor is a place in the order of activity, so a new message shifts no page.
    const below = seqRead(query.cursor) ?? Number.POSITIVE_INFINITY;
    // Paging depends on `chat.of` listing the latest activity first, since the last row's activity
    // becomes the next cursor and the next page takes what lies strictly below it. With activities
    // 9, 7 and 4 and a limit of 2, the cursor is "7" and the next page holds 4. Without a
    // counterpart, the user id is compared with itself and filters nothing.
    const all = chat
      .of(party)
      .filter(
        ({ activity, userId }) => activity < below && (query.counterpart ?? userId) === userId,
      );
    const rows = all.slice(0, limitRead(query));
    const hasMore = rows.length < all.length;
    return {
      items: rows.map((conversation) => chat.itemOf(side, conversation)),
      page: { hasMore, nextCursor: hasMore ? `${rows.at(-1)!.activity}` : '' },
      totalUnread: chat.totalUnread(party),
      ...(side === 'user' && chat.accessOf(party)),
    };
  });

  get('/conversations/:id', contract.conversation, (call) => chat.itemOf(side, call.conversation));

  get('/conversations/:id/events', EventListSchema, ({ conversation, query }) => {
    // An absent bound stays undefined, while one that is no whole number refuses the request. The
    // page size falls back to 50 here, not to the general 20, and is capped at 100.
    const [after, before, around] = [query.after_seq, query.before_seq, query.around_seq].map(
      seqRead,
    );
    return conversation.page(side, { after, before, around }, limitRead(query, EVENT_PAGE_SIZE));
  });

  get('/unread', UnreadResponseSchema, ({ party }) => ({ totalUnread: chat.totalUnread(party) }));

  // Shared by the GET and POST forms of sync, which differ just in how they carry the items.
  // Answers keep the order of the items asked for.
  const sync = (party: Party, asked: { conversationId: string; afterSeq?: bigint }[]) => ({
    items: batchRead(asked).map(({ conversationId, afterSeq: after }) => {
      const conversation = chat.find(party, conversationId);
      if (!conversation) return { conversationId, error: NO_CONVERSATION };
      const page = conversation.page(side, { after }, EVENT_PAGE_SIZE);
      return { conversationId, ...chat.itemOf(side, conversation), ...page };
    }),
  });
  // A colon that starts no parameter is written twice.
  get('/conversations::sync', contract.sync, ({ all, party }) => {
    // An item reads `id:seq`, so "abc:12" asks for what follows 12 in abc. A bare "abc" leaves the
    // sequence undefined, which sets no lower bound.
    const pairs = all('item').map((item) => item.split(':'));
    return sync(
      party,
      pairs.map(([id, seq]) => ({ conversationId: id!, afterSeq: seqRead(seq) })),
    );
  });
  post('/conversations::sync', contract.sync, ({ body, party }) =>
    sync(party, body(SyncRequestSchema).items),
  );

  const realtimeToken = ({ all, origin, party }: ChatCall) => {
    // Ids that the party cannot find are dropped without an error, unlike in sync.
    const asked = batchRead(all('conversation_id')).flatMap((id) => chat.find(party, id) ?? []);
    // The set compares by identity, so a conversation that is both recent and asked for gets one
    // channel as long as `of` and `find` hand out the same object.
    const granted = new Set([...chat.of(party).slice(0, DEFAULT_CHANNELS), ...asked]);
    return {
      token: exchange.product(Channels).tokenMake(party),
      url: origin.replace(/^http/, 'ws') + CHAT_SOCKET_PATH,
      channels: [
        inboxChannel(party),
        ...[...granted].map(({ id }) => conversationChannel(id, side)),
      ],
      presenceChannel: side === 'user' ? presenceChannel(party.id) : '',
      protocolVersion: PROTOCOL_VERSION,
    };
  };
  get('/realtime/token', RealtimeTokenResponseSchema, realtimeToken);
  post('/realtime/token', RealtimeTokenResponseSchema, realtimeToken);
}

function writingAdd(routes: Routes, exchange: Exchange, side: ChatSide) {
  const { post } = endpointsOf(routes, exchange, side);
  const chat = exchange.product(Chat);

  // A customer's conversation is about the customer, so the body is the first message itself.
  // Staff must also name the customer, so their message comes wrapped in a larger request.
  if (side === 'user') {
    post('/conversations', UserCreateResponseSchema, ({ body, party }) => {
      const created = chat.create(party, party.id, body(MessageBodySchema));
      return { ...created, conversation: created.conversation.record(side) };
    });
  } else {
    post('/conversations', AdminCreateResponseSchema, ({ body, party }) => {
      const { targetActorId, initialMessage } = body(AdminCreateRequestSchema);
      // A message field may be missing from a valid record, so it is checked here. `chatFail`
      // throws, hence no conversation is created without a message.
      if (!initialMessage) chatFail('VALIDATION_FAILED', 'A conversation begins with a message');
      const { event, ...created } = chat.create(party, targetActorId, initialMessage);
      return { ...created, conversation: created.conversation.record(side), events: [event] };
    });
  }

  post('/conversations/:id/messages', SendResponseSchema, ({ body, conversation, party }) =>
    chat.send(party, conversation, body(MessageBodySchema)),
  );

  post('/conversations/:id/typing', EmptySchema, ({ body, conversation }) =>
    chat.typing(side, conversation, body(TypingRequestSchema).typing),
  );

  post('/receipts::batch', ReceiptsResponseSchema, ({ body, party }) => ({
    items: batchRead(body(ReceiptsRequestSchema).items).map(({ conversationId, ...marks }) => {
      // Items are marked one after another, and an unknown conversation undoes none of the marks
      // before it. The cursor is read after marking, so the answer shows the resulting state.
      const conversation = chat.find(party, conversationId);
      if (!conversation) return { conversationId, error: NO_CONVERSATION };
      chat.mark(side, conversation, marks);
      return { conversationId, cursor: conversation.cursors[side] };
    }),
  }));
}

/** What customers and staff can both do, each on a surface of their own. */
export function chatConversationRoutes(routes: Routes, exchange: Exchange) {
  for (const side of SIDES) {
    readingAdd(routes, exchange, side);
    writingAdd(routes, exchange, side);
  }
}
