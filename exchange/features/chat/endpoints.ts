import {
  create,
  type DescMessage,
  fromJson,
  type JsonValue,
  type MessageInitShape,
  type MessageShape,
  toJson,
} from '@bufbuild/protobuf';
import type { EmptySchema } from '#/features/support/chat/wire/chat_pb';
import { type ChatSide, seqFromWire } from '#/features/support/chat/wire/vocabulary';
import type { Exchange } from '../../engine/Exchange';
import type { Call, Routes } from '../../server/routes';
import { Chat } from './Chat';
import { ChatAccess } from './ChatAccess';
import type { Conversation, Party } from './Conversation';
import { chatFail } from './refusal';

const DEFAULT_LIMIT = 20;
const MAX_LIMIT = 100;

/** One request to the chat service, whose token has been checked. */
export type ChatCall = Pick<Call, 'request' | 'reply' | 'query'> & {
  party: Party;
  /** The path's `:id`. */
  id: string;
  /** The conversation of that id. Reading it refuses the request unless the caller may see it. */
  readonly conversation: Conversation;
  body<Schema extends DescMessage>(schema: Schema): MessageShape<Schema>;
  /** Every value of a name that the query may repeat. */
  all(name: string): string[];
  /** The scheme and host by which the caller came. */
  origin: string;
};

type Handler<Schema extends DescMessage> = Schema extends typeof EmptySchema
  ? (call: ChatCall) => void
  : (call: ChatCall) => MessageInitShape<Schema> | Promise<MessageInitShape<Schema>>;

/** Adds the endpoints of one side's surface. What a handler returns is a record of its schema. */
export function endpointsOf(routes: Routes, exchange: Exchange, side: ChatSide) {
  const prefix = `/chat/api/${side === 'user' ? 'user' : 'admin'}/v1`;

  const callOf = ({ body, params, reply, request }: Call): ChatCall => {
    const party = exchange.product(ChatAccess).partyOf(side, request.headers.authorization);
    const { id = '' } = params as { id?: string };
    const search = new URL(request.url, 'http://chat').searchParams;
    return {
      party,
      id,
      request,
      reply,
      query: Object.fromEntries(search),
      origin: `${request.protocol}://${request.host}`,
      all: (name) => search.getAll(name),
      get conversation() {
        return exchange.product(Chat).get(party, id);
      },
      body(schema) {
        try {
          return fromJson(schema, body as JsonValue, { ignoreUnknownFields: true });
        } catch (error) {
          return chatFail('VALIDATION_FAILED', (error as Error).message);
        }
      },
    };
  };

  const add =
    (method: keyof Routes) =>
    <Schema extends DescMessage>(path: string, schema: Schema, handler: Handler<Schema>) =>
      routes[method](prefix + path, async (call) => {
        const answer = await handler(callOf(call));
        return toJson(schema, create(schema, answer as MessageInitShape<Schema> | undefined));
      });

  return {
    get: add('get'),
    post: add('post'),
    put: add('put'),
    patch: add('patch'),
    delete: add('delete'),
    /** A GET that answers with something other than a record. */
    download: (path: string, handler: (call: ChatCall) => unknown) =>
      routes.get(prefix + path, (call) => handler(callOf(call))),
  };
}

export function seqRead(text: string | undefined): bigint | undefined {
  if (text === undefined) return undefined;
  return seqFromWire(text) ?? chatFail('VALIDATION_FAILED', `"${text}" is not a whole number`);
}

export function limitRead({ limit }: ChatCall['query'], otherwise = DEFAULT_LIMIT): number {
  return Math.min(Number(seqRead(limit) || otherwise), MAX_LIMIT);
}

/** The part of a list that `limit` and `cursor` ask for. */
export function pageOf<Row>(query: ChatCall['query'], all: Row[], defaultLimit?: number) {
  const start = Number(seqRead(query.cursor) ?? 0);
  const end = start + limitRead(query, defaultLimit);
  const hasMore = end < all.length;
  return { rows: all.slice(start, end), page: { hasMore, nextCursor: hasMore ? `${end}` : '' } };
}
