import type { FastifyInstance, FastifyReply, FastifyRequest } from 'fastify';
import type { Account } from '../engine/accounts';
import type { Exchange } from '../engine/Exchange';
import { ExchangeError, fail } from '../engine/fail';
import { type Language, languageFind } from '../engine/languages';
import type { Session } from '../engine/sessions';
import { sessionCookieRead } from './sessionCookie';

/** The names behind the colons of a path. */
type Params<Path extends string> = Path extends `${string}:${infer Name}/${infer Rest}`
  ? Record<Name, string> & Params<`/${Rest}`>
  : Path extends `${string}:${infer Name}`
    ? Record<Name, string>
    : unknown;

/** One request, as a feature sees it. */
export type Call<Path extends string = string> = {
  /** Who is signed in. Reading it refuses the request (401) when nobody is. */
  readonly account: Account;
  readonly session: Session;
  /** Who is signed in, or `null` for a guest. */
  readonly viewer: Account | null;
  /** That of the app's screens. Letters and pushes are written in the account's. */
  readonly language: Language;
  params: Params<Path>;
  query: Record<string, string | undefined>;
  body: Record<string, unknown>;
  request: FastifyRequest;
  reply: FastifyReply;
};

type Add = <Path extends string>(path: Path, handler: (call: Call<Path>) => unknown) => void;

/** Adds a feature's endpoints. What a handler returns is the JSON of the answer. */
export type Routes = Record<'get' | 'post' | 'put' | 'patch' | 'delete', Add>;

/** That of the app's screens. Pictures are asked for without the app's own headers. */
function languageOf({ headers, url }: FastifyRequest) {
  const accepted = url.startsWith('/v1/canvas/') && headers['accept-language']?.slice(0, 2);
  return languageFind(headers['x-app-locale'] ?? accepted)?.iso;
}

function callMake(request: FastifyRequest, reply: FastifyReply, { pushes, sessions }: Exchange) {
  let found: { session: Session | undefined } | undefined;
  /** Only where it matters: the browser itself opens the stream of pushes anew, though nobody is there. */
  const sessionFind = () => {
    found ??= { session: sessions.find(sessionCookieRead(request)) };
    return found.session;
  };
  const pushToken = request.headers['notification-token'];
  if (typeof pushToken === 'string') pushes.sessionSet(pushToken, sessionFind() ?? null);
  const call: Call = {
    get session() {
      return sessionFind() ?? fail(401, 'Unauthenticated.');
    },
    get account() {
      return this.session.account;
    },
    get viewer() {
      return sessionFind()?.account ?? null;
    },
    get language() {
      return languageOf(request) ?? sessionFind()?.owner.language ?? 'en';
    },
    params: request.params,
    query: request.query as Call['query'],
    body: (request.body ?? {}) as Call['body'],
    request,
    reply,
  };
  return call;
}

export function routesMake(server: FastifyInstance, exchange: Exchange): Routes {
  const add =
    (method: string): Add =>
    (url, handler) => {
      server.route({
        method,
        url,
        handler: async (request, reply) => {
          // Looked up in an object, such a name would find what every object has.
          const isNoName = Object.values(request.params as object).some((it) => it in {});
          if (isNoName) fail(404, 'No such page');
          const answer = await handler(callMake(request, reply, exchange));
          return reply.sent ? reply : (answer ?? { data: null });
        },
      });
    };
  return {
    get: add('GET'),
    post: add('POST'),
    put: add('PUT'),
    patch: add('PATCH'),
    delete: add('DELETE'),
  };
}

/** Turns whatever a handler threw into an error answer. */
export function errorAnswer(error: unknown, reply: FastifyReply): FastifyReply {
  if (error instanceof ExchangeError) return reply.status(error.status).send(error.body);
  const status = (error as { statusCode?: number }).statusCode ?? 500;
  if (status >= 500) console.error(error);
  const message = status >= 500 ? 'Something went wrong' : (error as Error).message;
  return reply.status(status).send({ message });
}
