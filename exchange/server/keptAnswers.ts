import { createHash } from 'node:crypto';
import type { FastifyInstance, FastifyReply, FastifyRequest } from 'fastify';
import { type Clock, DAY } from '../engine/clock';
import { fail } from '../engine/fail';
import { sessionCookieRead } from './sessionCookie';

type Answer = { status: number; headers: ReturnType<FastifyReply['getHeaders']>; payload: unknown };

/** A request that came with a key, and what became of it. */
type Deed = {
  name: string;
  at: number;
  /** Tells what was sent from anything else. */
  content: string;
  /** Nothing when it did nothing, and may be tried again. */
  answer: Promise<Answer | undefined>;
  end: (answer?: Answer) => void;
  /** In bytes; 0 while it is being worked on. */
  size: number;
};

/** Bytes of all kept answers. Above that the oldest leave before their day is over. */
const MOST = 64 * 1024 * 1024;
/** Bytes that a deed takes besides its answer. */
const DEED_SIZE = 1024;

const hash = (...parts: unknown[]) =>
  createHash('sha256').update(JSON.stringify(parts)).digest('base64url');

/** An HTML form, and a request to a service that allows no headers, have it in their address. */
function keyOf({ headers, query }: FastifyRequest): unknown {
  return headers['idempotency-key'] ?? (query as Record<string, unknown>)['idempotency-key'];
}

/** Of a form with files only the length is known yet, and its type, which is new for each form. */
function contentOf({ body, headers }: FastifyRequest): string {
  return hash(headers['content-type'], headers['content-length'], body);
}

/** Whether nothing can have been done: the exchange had no time for it, or never got all of it. */
function isUndone({ raw }: FastifyRequest, { statusCode }: FastifyReply): boolean {
  return statusCode === 503 || (raw.destroyed && !raw.complete);
}

/**
 * Does once what comes with an `Idempotency-Key`, however often it arrives: browsers send a request
 * again by themselves when their connection ends before the answer. For a day its session gets the
 * first answer again. Guests have no session; nobody guesses their keys, and all that they sent has
 * to be the same. Answers may hold secrets, so they are kept in memory alone.
 */
export function answersKeep(server: FastifyInstance, clock: Clock): void {
  const deeds = new Map<string, Deed>();
  const running = new WeakMap<FastifyRequest, Deed>();
  let size = 0;

  function forget(deed: Deed): void {
    deeds.delete(deed.name);
    size -= deed.size;
  }

  function clean(): void {
    const now = clock.now();
    for (const deed of deeds.values()) {
      if (size <= MOST && now - deed.at < DAY) return;
      if (deed.size > 0) forget(deed);
    }
  }

  server.addHook('preHandler', async (request, reply) => {
    const key = keyOf(request);
    if (!key || request.method === 'GET' || request.is404) return;
    const name = hash(sessionCookieRead(request), request.method, request.url, key);
    const content = contentOf(request);
    clean();
    for (let first = deeds.get(name); first; first = deeds.get(name)) {
      if (first.content !== content) fail(422, 'This key belongs to another request');
      const answer = await first.answer;
      if (answer) return reply.status(answer.status).headers(answer.headers).send(answer.payload);
    }
    let end: Deed['end'] = () => {};
    const answer = new Promise<Answer | undefined>((resolve) => {
      end = resolve;
    });
    const deed = { name, at: clock.now(), content, answer, end, size: 0 };
    deeds.set(name, deed);
    running.set(request, deed);
  });

  server.addHook('onSend', async (request, reply, payload) => {
    const deed = running.get(request);
    if (!deed) return;
    if (isUndone(request, reply)) {
      forget(deed);
      return deed.end();
    }
    const length = typeof payload === 'string' || Buffer.isBuffer(payload) ? payload.length : 0;
    deed.size = length + DEED_SIZE;
    size += deed.size;
    deed.end({ status: reply.statusCode, headers: { ...reply.getHeaders() }, payload });
  });
}
