import {
  inflateSocketMessage,
  inflateSocketMessageIsReady,
  inflateSocketMessageLoad,
} from '#/platform/inflateSocketMessage';
import { webSocketOpen } from '#/platform/webSocketOpen';
import { captureException } from '#/shared/capture/core/captureRuntime';
import { loadUntilThere } from '#/shared/other/core/loadUntilThere';
import { durationFromSeconds } from '#/shared/time/duration';
import { jsonParse } from '../answers/jsonParse';
import { SocketSilence } from '../socket/SocketSilence';
import {
  jsonRpcMessageIsUpdate,
  type SocketTradeFrame,
  type SocketTradeRequestFrame,
} from '../socket/socketTradeFrame';

/** Outside the ids that a connection counts, so that the answer to a ping finds no request. */
const PING: SocketTradeRequestFrame = { id: -1, method: 'server.ping', params: [] };

/** For a connection to open, besides the time for an answer. */
const OPEN_TIME = durationFromSeconds(10);
/**
 * How long a line that was in use may be silent: after a request or an update something usually comes
 * within a second, and lost packets are sent again within three. Then it is asked, and given as long
 * to answer. So prices never stand still for more than ten seconds unnoticed, and a quiet market costs
 * one question, not its connection.
 */
const PATIENCE_MIN = durationFromSeconds(5);
const PATIENCE_MAX = durationFromSeconds(12);

type FrameData = string | ArrayBuffer;

/** Carries the trade socket's frames as JSON texts over a WebSocket. */
export class SocketTradeTransportWebSocket {
  static readonly PING_DELAY = durationFromSeconds(50);

  onOpen: (() => void) | null = null;
  onMessage: ((frame: SocketTradeFrame) => void) | null = null;
  onClose: (() => void) | null = null;

  private socket: WebSocket | undefined;
  private waiting: FrameData[] | null = null;
  private readonly silence = new SocketSilence(() => this.silenceBreak());
  /** The next silence that is too long ends the connection. */
  private isAsked = false;
  /** The request whose answer tells how slow the line is. */
  private timed: { id: number; at: number } | undefined;
  /** Grows with a slow line, which would otherwise be replaced again and again. */
  private patience = PATIENCE_MIN;

  constructor(readonly url: string) {}

  connect(): void {
    if (this.socket) throw new Error('Already connected');
    const socket = webSocketOpen(this.url);
    this.socket = socket;
    this.waiting = null;
    this.timed = undefined;
    this.isAsked = true;
    this.silence.allow(OPEN_TIME + this.patience);
    socket.onopen = () => {
      this.isAsked = false;
      this.resetPing();
      this.onOpen?.();
    };
    socket.onmessage = ({ data }) => {
      this.isAsked = false;
      this.silence.heard();
      this.receive(data);
    };
    socket.onclose = () => {
      this.silence.end();
      this.onClose?.();
    };
  }

  /** The owner asked for it, so `onClose` isn't called. */
  close(): void {
    this.silence.end();
    const { socket } = this;
    if (!socket) return;
    this.socket = undefined;
    socket.onclose = null;
    socket.onmessage = null;
    socket.onopen = socket.readyState === WebSocket.CONNECTING ? () => socket.close() : null;
    socket.close();
  }

  send(frame: SocketTradeRequestFrame): void {
    this.timed ??= { id: frame.id, at: performance.now() };
    this.expectMore();
    this.socket?.send(JSON.stringify(frame));
  }

  /** The first compressed frame, and all that follow it, wait for the code that reads it. */
  private receive(data: FrameData): void {
    if (this.waiting) {
      this.waiting.push(data);
    } else if (typeof data === 'string' || inflateSocketMessageIsReady()) {
      this.deliver(data);
    } else {
      this.waiting = [data];
      void loadUntilThere(inflateSocketMessageLoad).then(() => {
        const waiting = this.waiting ?? [];
        this.waiting = null;
        for (const each of waiting) this.deliver(each);
      });
    }
  }

  private deliver(data: FrameData): void {
    const frame = this.socket && frameRead(data);
    if (!frame) return;
    if (jsonRpcMessageIsUpdate(frame)) {
      this.expectMore();
    } else {
      if (frame.id === this.timed?.id) {
        this.patienceSet(2 * (performance.now() - this.timed.at));
        this.timed = undefined;
      }
      this.resetPing();
    }
    this.onMessage?.(frame);
  }

  private patienceSet(patience: number): void {
    this.patience = Math.min(Math.max(patience, PATIENCE_MIN), PATIENCE_MAX);
  }

  /** A second request doesn't give the first one's answer more time. */
  private expectMore(): void {
    if (this.silence.max > this.patience) this.silence.allow(this.patience);
  }

  /** Keeps a silent connection alive. Browsers can't send ping frames, so a request stands in. */
  resetPing(): void {
    this.silence.allow(SocketTradeTransportWebSocket.PING_DELAY);
  }

  /** A network can lose a connection without telling either end. */
  private silenceBreak(): void {
    if (this.isAsked) {
      this.patienceSet(2 * this.patience);
      this.close();
      this.onClose?.();
    } else if (this.socket?.readyState === WebSocket.OPEN) {
      this.isAsked = true;
      this.timed = { id: PING.id, at: performance.now() };
      this.socket.send(JSON.stringify(PING));
      this.silence.allow(this.patience);
    }
  }
}

/** An answer's own id, which the app has counted: it says nothing of the exchange's. */
const OWN_ID = /^\{"id":\d+(?=,)|"id":\d+(?=\}$)/;

function frameRead(data: FrameData): SocketTradeFrame | undefined {
  try {
    // With a fraction it isn't taken for one of those.
    const text = inflateSocketMessage(data).replace(OWN_ID, '$&.0');
    // Nobody sends back the ids of a market's deals, of which there is no end.
    const frame = jsonParse(text, text.includes('"deals.') ? undefined : '') as SocketTradeFrame;
    // From the middle of an answer it has come as a text.
    if (!jsonRpcMessageIsUpdate(frame)) frame.id &&= Number(frame.id);
    return frame;
  } catch (error) {
    captureException(error);
    return undefined;
  }
}
