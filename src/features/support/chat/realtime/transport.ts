/*
 * Runs a subscription protocol over a socket and reports what happens as events to a listener. A
 * Connection first queues channels, sends them once the connect reply arrives, and then moves them
 * from pending to subscribed as the answers come in. A single watchdog guards it, first for the
 * connect reply and then for the pings. Whatever ends a connection goes through end, which sets
 * the flag that silences it; finish adds the one disconnected event. The transport holds the
 * current Connection and ends it before it opens the next.
 */
import { webSocketOpen } from '#/platform/webSocketOpen';
import { describe, isRecord, toChatError } from '../base/ChatError';
import { type ChatLogger, WarnOnce } from '../base/logging';
import { type ChatClock, Timer } from '../base/timing';
import {
  CloseCode,
  CONNECT_COMMAND_ID,
  decodeReplies,
  encodeCommands,
  type Reply,
  ReplyCode,
  readConnectReply,
  readDisconnectPush,
  readPresencePush,
} from './protocol';

/**
 * Runs from the creation of the connection, so it covers the opening of the socket as well as the
 * wait for the reply.
 */
export const CONNECT_TIMEOUT_MS = 10_000;
/**
 * Comes on top of the interval that the server announces: with 25 seconds, the watch ends the
 * connection after 35.
 */
export const DEFAULT_PING_SLACK_MS = 10_000;
const DEFAULT_CLIENT_NAME = 'duvodare-vestrel-core';
const DEFAULT_CLIENT_VERSION = '0.1.0';

/** Declared as a method, so that any platform's richer event type fits. */
type Handler<Event> = { handle(event: Event): void }['handle'] | null;

export type ChatSocket = {
  send(text: string): void;
  close(): void;
  onopen: Handler<object>;
  onmessage: Handler<{ data: unknown }>;
  onerror: Handler<object>;
  onclose: Handler<{ code?: number; reason?: string }>;
};

export type SocketFactory = (url: string) => ChatSocket;

export type TransportEvent =
  | { kind: 'connected'; clientId: string; pingIntervalMs: number }
  | { kind: 'subscribed'; channel: string }
  | { kind: 'subscribeFailed'; channel: string; code: number; message: string; temporary: boolean }
  | { kind: 'publication'; channel: string; data: unknown }
  | { kind: 'presence'; channel: string; online: boolean; actorId: string }
  | { kind: 'disconnected'; code: number; reason: string }
  | { kind: 'error'; message: string };

type TransportConnectParams = {
  url: string;
  token: string;
  channels: string[];
  clientName?: string;
  clientVersion?: string;
};

type TransportOptions = {
  clock: Omit<ChatClock, 'now'>;
  logger: Pick<ChatLogger, 'debug' | 'warn'>;
  socketFactory?: SocketFactory;
  pingSlackMs?: number;
};

type Listener = (event: TransportEvent) => void;

/** One socket's life. Once it has ended, nothing of it reaches the listener any more. */
class Connection {
  private isEnded = false;
  private isConnected = false;
  /**
   * Id 1 belongs to the connect command, so the others count from 2. An id isn't used twice within
   * a connection.
   */
  private nextId = CONNECT_COMMAND_ID + 1;
  /**
   * Channels wanted before the connect reply. The set merges duplicates.
   */
  private readonly queued: Set<string>;
  /**
   * Subscribe commands without an answer yet, from command id to channel.
   */
  private readonly pending = new Map<number, string>();
  private readonly subscribed = new Set<string>();
  /** The server names the reason of a close just before it. */
  private farewell: { code: number; reason: string } | null = null;
  /**
   * Stays 0 until the greeting, and after it too if the server announces no interval.
   */
  private pingIntervalMs = 0;
  /** Waits for the connect reply first, then for each ping. */
  private readonly watchdog: Timer;
  private readonly malformed: WarnOnce;

  constructor(
    private readonly socket: ChatSocket,
    { token, channels, clientName, clientVersion }: TransportConnectParams,
    private readonly listener: Listener,
    private readonly options: TransportOptions,
  ) {
    this.queued = new Set(channels);
    this.malformed = new WarnOnce(options.logger, 'chat/core: dropped malformed socket frames');
    this.watchdog = new Timer(options.clock);
    this.watchdog.arm(CONNECT_TIMEOUT_MS, () => {
      options.logger.warn('chat/core: no connect reply within the connect timeout; closing');
      this.finish(CloseCode.Watchdog, 'no connect reply');
    });
    const name = clientName || DEFAULT_CLIENT_NAME;
    const version = clientVersion || DEFAULT_CLIENT_VERSION;
    // The connect command can go out only once the socket is open. Its id is what handle later
    // recognises the reply by.
    socket.onopen = () => this.send({ id: CONNECT_COMMAND_ID, connect: { token, name, version } });
    socket.onmessage = ({ data }) => this.receive(data);
    socket.onerror = () => {
      if (!this.isEnded) listener({ kind: 'error', message: 'socket error' });
    };
    // The server's farewell outranks the socket's own code. After a farewell of 3501 "go", a close
    // with 1000 is reported as 3501 "go"; with neither, it is 1006 "socket closed". A code of 0 or
    // an empty reason falls through to the next choice.
    socket.onclose = ({ code, reason }) =>
      this.finish(
        this.farewell?.code || code || CloseCode.Abnormal,
        this.farewell?.reason || reason || 'socket closed',
      );
  }

  /**
   * Can be repeated freely: before the greeting the set absorbs duplicates, and after it a channel
   * that is pending or subscribed sends nothing.
   */
  subscribe(channel: string): void {
    if (!this.isConnected) {
      this.queued.add(channel);
    } else if (!this.subscribed.has(channel) && this.pendingIdOf(channel) === undefined) {
      const id = this.nextId++;
      this.pending.set(id, channel);
      this.send({ id, subscribe: { channel } });
    }
  }

  /**
   * Forgetting the pending id means that a late answer to the subscribe finds no channel and
   * raises no subscribed event. The unsubscribe's own id isn't kept, so its reply passes silently,
   * and an error to it reaches the listener as a plain error.
   */
  unsubscribe(channel: string): void {
    this.queued.delete(channel);
    const pendingId = this.pendingIdOf(channel);
    const wasPending = pendingId !== undefined && this.pending.delete(pendingId);
    if (this.subscribed.delete(channel) || wasPending) {
      this.send({ id: this.nextId++, unsubscribe: { channel } });
    }
  }

  /** Ends without a word to the listener. */
  end({ isReplaced = false } = {}): void {
    if (this.isEnded) return;
    // Set before the socket is closed, so that an onclose fired from within close finds the
    // connection ended and reports nothing.
    this.isEnded = true;
    this.watchdog.cancel();
    try {
      this.socket.close();
    } catch (error) {
      const { logger } = this.options;
      const fields = { error: describe(error) };
      if (isReplaced) logger.warn('chat/core: closing the replaced socket failed', fields);
      else logger.debug('chat/core: closing the socket failed', fields);
    }
  }

  /**
   * Ends first and tells the listener after. A listener that connects again from within the event
   * thus finds this connection already ended.
   */
  private finish(code: number, reason: string): void {
    if (this.isEnded) return;
    this.end();
    this.listener({ kind: 'disconnected', code, reason });
  }

  private pendingIdOf(channel: string): number | undefined {
    return [...this.pending].find(([, each]) => each === channel)?.[0];
  }

  private send(command: object): void {
    // A channel change can still arrive after the end; it must not reach the closed socket.
    if (this.isEnded) return;
    try {
      this.socket.send(encodeCommands([command]));
    } catch (error) {
      this.options.logger.warn('chat/core: socket send failed', { error: describe(error) });
    }
  }

  private receive(data: unknown): void {
    // Binary messages are decoded as UTF-8 text. Anything else is turned into a string and left
    // for the parser to judge.
    const text = data instanceof ArrayBuffer ? new TextDecoder().decode(data) : String(data);
    const { replies, malformed } = decodeReplies(text);
    if (malformed > 0) this.malformed.warn({ count: malformed });
    else this.malformed.reset();
    for (const reply of replies) {
      // Checked before each reply, because the one before may have ended the connection, or the
      // listener may have closed it. The remaining lines are then dropped.
      if (this.isEnded) return;
      this.handle(reply);
    }
  }

  /**
   * A ping restarts the watch and is answered with an empty object. Replies of an unknown kind
   * match no branch and are ignored.
   */
  private handle(reply: Reply): void {
    if (reply.kind === 'ping') {
      this.awaitPing();
      this.send({});
    } else if (reply.kind === 'push') {
      this.handlePush(reply.channel, reply.body);
    } else if (reply.kind === 'reply' || reply.kind === 'error') {
      if (reply.id === CONNECT_COMMAND_ID) this.handleConnect(reply);
      else this.handleAnswer(reply);
    }
  }

  private handleConnect(reply: Extract<Reply, { id: number }>): void {
    if (reply.kind === 'error') {
      // An expired token, code 109, becomes 3005; other refusals become 3500, so the listener can
      // tell the two apart.
      const isExpired = reply.code === ReplyCode.TokenExpired;
      this.finish(isExpired ? CloseCode.TokenExpired : CloseCode.TokenInvalid, reply.message);
      return;
    }
    const greeting = readConnectReply(reply.body);
    // A reply without a connect body doesn't count as a greeting. The connect timeout keeps
    // running and ends the connection if no other reply comes.
    if (!greeting) return;
    // Must precede the loop below: subscribe would otherwise put the channels back into the queue,
    // and the clear would lose them.
    this.isConnected = true;
    this.pingIntervalMs = greeting.pingIntervalMs;
    // Needed although awaitPing arms the same timer: with an interval of 0 that method returns
    // early, and the connect timeout would then end a working connection.
    this.watchdog.cancel();
    this.awaitPing();
    // Comes before the queued channels go out. A channel that the listener subscribes from within
    // this event is sent at once, and the loop then skips it as pending.
    this.listener({ kind: 'connected', ...greeting });
    for (const channel of this.queued) this.subscribe(channel);
    this.queued.clear();
  }

  /**
   * Finds the channel by the command's id. An id that isn't pending belongs to an unsubscribe or
   * to a channel given up meanwhile, so a success there says nothing.
   */
  private handleAnswer(reply: Extract<Reply, { id: number }>): void {
    const channel = this.pending.get(reply.id);
    this.pending.delete(reply.id);
    if (reply.kind === 'error') {
      const { code, message, temporary } = reply;
      if (channel === undefined) this.listener({ kind: 'error', message });
      else this.listener({ kind: 'subscribeFailed', channel, code, message, temporary });
    } else if (channel !== undefined) {
      this.subscribed.add(channel);
      this.listener({ kind: 'subscribed', channel });
    }
  }

  private handlePush(channel: string, body: Record<string, unknown>): void {
    const farewell = readDisconnectPush(body);
    const presence = readPresencePush(body);
    // Only remembered here. The connection ends when the socket closes, or by the watchdog if it
    // doesn't, and onclose then reads this.
    if (farewell) this.farewell = farewell;
    else if (isRecord(body.pub))
      this.listener({ kind: 'publication', channel, data: body.pub.data });
    else if (presence) this.listener({ kind: 'presence', channel, ...presence });
    else this.options.logger.debug('chat/core: ignoring an unknown push', { channel });
  }

  private awaitPing(): void {
    if (this.pingIntervalMs <= 0) return;
    const { logger, pingSlackMs = DEFAULT_PING_SLACK_MS } = this.options;
    // Started by the greeting and again by each ping. With 25,000 ms and the default slack, the
    // wait is 35,000 ms.
    this.watchdog.arm(this.pingIntervalMs + pingSlackMs, () => {
      logger.warn('chat/core: no server ping within the advertised interval; closing');
      this.finish(CloseCode.Watchdog, 'no ping');
    });
  }
}

export type Transport = ReturnType<typeof createWebSocketTransport>;

/** Carries channels over one socket at a time. It never reconnects and knows no conversations. */
export function createWebSocketTransport(options: TransportOptions) {
  const openSocket: SocketFactory = options.socketFactory ?? webSocketOpen;
  let current: Connection | null = null;
  return {
    // The old connection ends without an event, so its listener isn't told of the replacement. The
    // new one starts from the channels in the parameters alone; nothing is carried over from the
    // old.
    connect(params: TransportConnectParams, listener: Listener): void {
      current?.end({ isReplaced: true });
      try {
        current = new Connection(openSocket(params.url), params, listener, options);
      } catch (error) {
        options.logger.warn('chat/core: the socket factory threw', { error: describe(error) });
        const reason = toChatError(error).message;
        // A socket that can't be created is reported like a lost one. The listener hears of it
        // before connect returns.
        listener({ kind: 'disconnected', code: CloseCode.NoSocket, reason });
      }
    },
    // Does nothing before the first connect.
    subscribe: (channel: string) => current?.subscribe(channel),
    unsubscribe: (channel: string) => current?.unsubscribe(channel),
    close: () => current?.end(),
  };
}
