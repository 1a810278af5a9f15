/*
 * Serves one client's socket. A frame is split into lines, each line is parsed into a command, and
 * a command with an id is carried out and answered under that id. Until a connect command brings a
 * token that `Channels` accepts, other commands are refused. Success creates the listener and puts
 * it in the set shared through `Channels`, by which pushes from elsewhere reach this socket.
 * Replies, pushes and pings wait in one queue, so they leave in the order they arose.
 */
import { randomUUID } from 'node:crypto';
import type { WebSocket } from 'ws';
import {
  CloseCode,
  conversationChannel,
  conversationIdOfChannel,
  ReplyCode,
} from '#/features/support/chat/realtime/protocol';
import type { Exchange } from '../../engine/Exchange';
import { Channels, inboxChannel, type Listener, presenceChannel } from './Channels';
import { Chat } from './Chat';
import type { Party } from './Conversation';

export const CHAT_SOCKET_PATH = '/chat/socket';

const PING_SECONDS = 25;

type Command = {
  id?: number;
  connect?: { token?: unknown };
  subscribe?: { channel?: unknown };
  unsubscribe?: { channel?: unknown };
};

/**
 * JSON.stringify drops an undefined `temporary`, so the key is sent only where a planned refusal
 * sets it.
 */
const refusal = (code: number, message: string, temporary?: boolean) => ({
  error: { code, message, temporary },
});

/** One client's socket. Commands and replies are JSON objects, any number to a frame. */
export class ChatConnection {
  private readonly clientId = randomUUID();
  private readonly channels: Channels;
  private listener: Listener | null = null;
  private lines: string[] = [];
  private isPongDue = false;

  constructor(
    private readonly socket: WebSocket,
    private readonly exchange: Exchange,
  ) {
    this.channels = exchange.product(Channels);
    // The line's own timer: a jump of the exchange's clock doesn't concern it.
    const pings = setInterval(() => this.ping(), PING_SECONDS * 1000);
    socket.on('close', () => {
      clearInterval(pings);
      if (!this.listener) return;
      for (const channel of this.listener.channels) this.unsubscribe(this.listener, channel);
      this.channels.listeners.delete(this.listener);
    });
  }

  /** What one turn of the event loop has to say goes in one frame. */
  private send(reply: object): void {
    // `push` returns the new length, so only the line that finds the queue empty schedules a
    // flush: three replies in one turn give lengths 1, 2 and 3, and one frame.
    if (this.lines.push(JSON.stringify(reply)) === 1) setImmediate(() => this.flush());
  }

  private flush(): void {
    if (this.lines.length > 0) this.socket.send(this.lines.splice(0).join('\n'));
  }

  /**
   * Flushes at once, because a flush left to setImmediate would come after the close and the
   * client would never learn the reason.
   */
  private disconnect(code: number, reason: string): void {
    this.send({ push: { disconnect: { code, reason } } });
    this.flush();
    this.socket.close(1000);
  }

  /**
   * An empty object is the ping, and any well-formed frame counts as the pong. A client silent
   * since the ping at 25 seconds is cut off at 50, and one that hasn't connected by the first tick
   * is cut off then.
   */
  private ping(): void {
    if (this.isPongDue || !this.listener) this.socket.terminate();
    else this.send({});
    this.isPongDue = true;
  }

  receive(frame: string): void {
    let commands: Command[];
    try {
      // Every line is parsed before the first command runs, so one bad line stops the whole frame.
      // An empty line becomes a command without an id, and the spread does the same for `null`,
      // which would otherwise throw below.
      commands = frame.split('\n').map((line) => ({ ...JSON.parse(line || '{}') }));
    } catch {
      this.disconnect(CloseCode.TerminalFirst, 'bad request');
      return;
    }
    this.isPongDue = false;
    for (const command of commands) {
      // Commands run in order, so a connect may be followed by subscriptions in the same frame.
      if (command.id) this.send({ id: command.id, ...this.answer(command) });
    }
  }

  private answer({ connect, subscribe, unsubscribe }: Command): object {
    const { listener } = this;
    if (!listener) {
      return connect
        ? this.connect(connect.token)
        : refusal(ReplyCode.Unauthorized, 'unauthorized');
    }
    const channel = (subscribe ?? unsubscribe)?.channel;
    if (typeof channel !== 'string') return refusal(ReplyCode.BadRequest, 'bad request');
    return subscribe ? this.subscribe(listener, channel) : this.unsubscribe(listener, channel);
  }

  private connect(token: unknown): object {
    const party = this.channels.partyOf(token);
    if (!party) return refusal(ReplyCode.TokenExpired, 'token expired');
    this.listener = {
      party,
      channels: new Set(),
      push: (push) => this.send({ push }),
      disconnect: (code, reason) => this.disconnect(code, reason),
    };
    this.channels.listeners.add(this.listener);
    return { connect: { client: this.clientId, ping: PING_SECONDS, pong: true } };
  }

  private subscribe(listener: Listener, channel: string): object {
    const { refusals } = this.channels;
    const planned = refusals.find((each) => each.channel === channel);
    if (planned) {
      // Each planned refusal is used once; the client's next attempt goes through the usual
      // checks.
      refusals.splice(refusals.indexOf(planned), 1);
      return refusal(planned.code, 'refused', planned.temporary);
    }
    if (!this.isOpenTo(listener.party, channel)) {
      return refusal(ReplyCode.AccessChanged, 'permission denied');
    }
    if (listener.channels.has(channel)) {
      return refusal(ReplyCode.AlreadySubscribed, 'already subscribed');
    }
    // Told before the channel is added, as a leave is told after it is removed, so the listener's
    // own set lacks it both times.
    this.tellPresence(listener.party, channel, 'join');
    listener.channels.add(channel);
    return { subscribe: {} };
  }

  private unsubscribe(listener: Listener, channel: string): object {
    if (listener.channels.delete(channel)) this.tellPresence(listener.party, channel, 'leave');
    return { unsubscribe: {} };
  }

  private isOpenTo(party: Party, channel: string): boolean {
    const id = conversationIdOfChannel(channel);
    if (id === null) {
      const isOwnPresence = party.side === 'user' && channel === presenceChannel(party.id);
      return isOwnPresence || channel === inboxChannel(party);
    }
    const isOwnSide = channel === conversationChannel(id, party.side);
    return isOwnSide && this.exchange.product(Chat).find(party, id) !== undefined;
  }

  private tellPresence({ id }: Party, channel: string, change: 'join' | 'leave'): void {
    if (channel !== presenceChannel(id)) return;
    for (const other of this.channels.listenersOf(channel)) {
      other.push({ channel, [change]: { info: { user: id, client: this.clientId } } });
    }
  }
}
