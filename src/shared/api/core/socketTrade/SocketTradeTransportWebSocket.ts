import {
  inflateSocketMessage,
  inflateSocketMessageIsReady,
  inflateSocketMessageLoad,
} from '#/platform/inflateSocketMessage';
import { webSocketOpen } from '#/platform/webSocketOpen';
import { captureException } from '#/shared/capture/core/captureRuntime';
import { loadUntilThere } from '#/shared/other/core/loadUntilThere';
import { durationFromSeconds } from '#/shared/time/duration';
import type { SocketTradeFrame, SocketTradeRequestFrame } from '../socket/socketTradeFrame';

/** Outside the ids that a connection counts, so that the answer to a ping finds no request. */
const PING: SocketTradeRequestFrame = { id: -1, method: 'server.ping', params: [] };

/** For a new connection to open and for a ping to be answered. */
const ANSWER_TIMEOUT = durationFromSeconds(15);

type FrameData = string | ArrayBuffer;

/** Carries the trade socket's frames as JSON texts over a WebSocket. */
export class SocketTradeTransportWebSocket {
  static readonly PING_DELAY = durationFromSeconds(50);

  onOpen: (() => void) | null = null;
  onMessage: ((frame: SocketTradeFrame) => void) | null = null;
  onClose: (() => void) | null = null;

  private socket: WebSocket | undefined;
  private waiting: FrameData[] | null = null;
  private pingTimeout: ReturnType<typeof setTimeout> | undefined;
  private activeAt = 0;
  private isAnswerDue = false;

  constructor(readonly url: string) {}

  connect(): void {
    if (this.socket) throw new Error('Already connected');
    const socket = webSocketOpen(this.url);
    this.socket = socket;
    this.waiting = null;
    this.expectAnswer();
    socket.onopen = () => {
      this.isAnswerDue = false;
      this.resetPing();
      this.onOpen?.();
    };
    socket.onmessage = ({ data }) => {
      this.isAnswerDue = false;
      this.activeAt = performance.now();
      this.receive(data);
    };
    socket.onclose = () => {
      clearTimeout(this.pingTimeout);
      this.onClose?.();
    };
  }

  /** The owner asked for it, so `onClose` isn't called. */
  close(): void {
    clearTimeout(this.pingTimeout);
    const { socket } = this;
    if (!socket) return;
    this.socket = undefined;
    socket.onclose = null;
    socket.onmessage = null;
    socket.onopen = socket.readyState === WebSocket.CONNECTING ? () => socket.close() : null;
    socket.close();
  }

  send(frame: SocketTradeRequestFrame): void {
    if (!this.isAnswerDue) this.activeAt = performance.now();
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
    if (frame) this.onMessage?.(frame);
  }

  /** Keeps a silent connection alive. Browsers can't send ping frames, so a request stands in. */
  resetPing(): void {
    this.activeAt = performance.now();
    this.watch(SocketTradeTransportWebSocket.PING_DELAY);
  }

  /** A network can lose a connection without telling either end. */
  private expectAnswer(): void {
    this.isAnswerDue = true;
    this.activeAt = performance.now();
    this.watch(ANSWER_TIMEOUT);
  }

  /** Frames come by the hundred, so they only note the time, and one timer looks at it. */
  private watch(delay: number): void {
    clearTimeout(this.pingTimeout);
    this.pingTimeout = setTimeout(() => this.check(), delay);
  }

  private check(): void {
    const limit = this.isAnswerDue ? ANSWER_TIMEOUT : SocketTradeTransportWebSocket.PING_DELAY;
    const left = this.activeAt + limit - performance.now();
    if (left > 0) {
      this.watch(left);
    } else if (this.isAnswerDue) {
      this.close();
      this.onClose?.();
    } else if (this.socket?.readyState === WebSocket.OPEN) {
      this.send(PING);
      this.expectAnswer();
    }
  }
}

function frameRead(data: FrameData): SocketTradeFrame | undefined {
  try {
    return JSON.parse(inflateSocketMessage(data));
  } catch (error) {
    captureException(error);
    return undefined;
  }
}
