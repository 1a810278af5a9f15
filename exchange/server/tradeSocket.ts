/*
 * Answers JSON requests that arrive as frames on one websocket and pushes updates back over the
 * same socket. A request passes the faults and the rate limit, then is looked up in the topic
 * table, first as a one-shot read and then as a subscription. What is thrown from there on becomes
 * the error of its answer frame. The connection keeps the session it was authorised for and a
 * function to end each open stream; a change of that session closes the socket, and the closing
 * ends the streams.
 */
import { deflateSync } from 'node:zlib';
import type { WebSocket } from 'ws';
import type { Exchange } from '../engine/Exchange';
import { ExchangeError } from '../engine/fail';
import type { Session } from '../engine/sessions';
import type { Faults } from './faults';
import { socketText } from './stranger';
import type { TopicTable } from './topics';

/** Refusals on the trade socket. */
export const SocketErrorCode = {
  InvalidArgument: 1,
  InternalError: 2,
  MethodNotFound: 4,
  AuthRequired: 6,
  RateLimited: 9,
} as const;

/** Longer frames go out compressed. */
const COMPRESSED_FROM = 512;
/**
 * Counted for one connection over the last second, refused requests included.
 */
const REQUESTS_PER_SECOND = 100;

/** A refusal that reaches the caller as the error of its answer frame. */
export class SocketError extends Error {
  constructor(
    readonly code: number,
    message: string,
  ) {
    super(message);
  }
}

type Request = {
  id: number;
  method: string;
  params: unknown[];
};

/**
 * Broken JSON and the wrong shape both give null: destructuring a JSON null throws into the same
 * catch, and an id of 1.5 or params that are no array fail the check.
 */
function requestRead(text: string): Request | null {
  try {
    const { id, method, params } = JSON.parse(text);
    const isRequest = Number.isInteger(id) && typeof method === 'string' && Array.isArray(params);
    return isRequest ? { id, method, params } : null;
  } catch {
    return null;
  }
}

/**
 * Only the messages of the two known error classes reach the phone. Anything else is logged here
 * and goes out under one fixed text.
 */
function errorRecord(error: unknown): { code: number; message: string } {
  if (error instanceof SocketError) return { code: error.code, message: error.message };
  if (error instanceof ExchangeError) {
    return { code: SocketErrorCode.InvalidArgument, message: error.message };
  }
  console.error(error);
  return { code: SocketErrorCode.InternalError, message: 'Internal error' };
}

/** One phone's connection to live market data and to its user's private streams. */
export class TradeConnection {
  private session: Session | null = null;
  private readonly streams = new Map<string, () => void>();
  private requestTimes: number[] = [];

  constructor(
    private readonly socket: WebSocket,
    private readonly topics: TopicTable,
    private readonly faults: Faults,
    private readonly exchange: Exchange,
  ) {
    // Compares when the event comes, so a session authorised later is covered without listening
    // again.
    const forget = exchange.sessions.changed.listen((session) => {
      if (session === this.session) socket.close(4001, 'Session changed');
    });
    // Otherwise the exchange would keep a listener and running streams for a socket that is gone.
    socket.on('close', () => {
      forget();
      for (const end of this.streams.values()) end();
    });
  }

  send(frame: object, asked?: string): void {
    const text = socketText(frame, this.exchange.stranger, asked);
    // The length is in characters: 511 go out as a text frame, 512 as a binary zlib frame.
    this.socket.send(text.length < COMPRESSED_FROM ? text : deflateSync(text));
  }

  async receive(text: string): Promise<void> {
    const request = requestRead(text);
    if (!request) {
      this.socket.close(1003, 'Not a request');
      return;
    }
    const fault = await this.faults.take(request.method);
    if (fault?.isSilent) return;
    try {
      if (fault?.error) throw new SocketError(fault.error.code, fault.error.message);
      this.rateCheck();
      const result = this.answer(request);
      // Sent inside the try, so a result that can't be turned into text still gets an error frame.
      this.send({ id: request.id, result, error: null }, request.method);
    } catch (error) {
      this.send({ id: request.id, result: null, error: errorRecord(error) });
    }
  }

  private rateCheck(): void {
    const now = Date.now();
    // With 100 times left in the window, the 101st request is noted and then refused. A phone that
    // doesn't slow down therefore stays refused.
    this.requestTimes = [...this.requestTimes.filter((at) => at > now - 1000), now];
    if (this.requestTimes.length > REQUESTS_PER_SECOND) {
      throw new SocketError(SocketErrorCode.RateLimited, 'Too many requests');
    }
  }

  private answer({ method, params }: Request): unknown {
    const read = this.topics.reads.get(method);
    if (read) return read(this.callMake(params));
    const [, topic = '', action] = /^(\w+)\.(subscribe|unsubscribe)$/.exec(method) ?? [];
    const open = this.topics.streams.get(topic);
    if (!open) throw new SocketError(SocketErrorCode.MethodNotFound, 'Method not found');
    const name = this.topics.byMarket.has(topic) ? `${topic} ${params[0]}` : topic;
    // The old stream ends before the new one opens, so subscribing twice never doubles the
    // updates. Ending one that isn't open succeeds too.
    this.streams.get(name)?.();
    this.streams.delete(name);
    if (action === 'subscribe') this.streams.set(name, open(this.callMake(params, topic)));
    return { status: 'success' };
  }

  private callMake(params: unknown[], topic = '') {
    // In the getter below, `this` would be the call and not the connection.
    const connection = this;
    // Later than the answer to the request that opened the stream.
    const pushAs = (method: string, update: unknown) =>
      void setImmediate(() => this.send({ method, params: update, id: null }));
    return {
      get account() {
        if (!connection.session) {
          throw new SocketError(SocketErrorCode.AuthRequired, 'Authorisation required');
        }
        return connection.session.account;
      },
      params,
      // Holds for all later requests of this connection, too, not for this call alone.
      authorize: (session: Session) => {
        this.session = session;
      },
      push: (update: unknown) => pushAs(`${topic}.update`, update),
      pushAs,
    };
  }
}
