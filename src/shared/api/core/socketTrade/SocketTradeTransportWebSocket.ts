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

/** Carries the trade socket's frames as JSON texts over a WebSocket. */
export class SocketTradeTransportWebSocket {
  static readonly PING_DELAY = durationFromSeconds(50);

  onOpen: (() => void) | null = null;
  onMessage: ((frame: SocketTradeFrame) => void) | null = null;
  onClose: (() => void) | null = null;

  private socket: WebSocket | undefined;
  private pingTimeout: ReturnType<typeof setTimeout> | undefined;

  constructor(readonly url: string) {}

  connect(): void {
    if (this.socket) {
      throw new Error('Already connected');
    }
    const socket = webSocketOpen(this.url);
    this.socket = socket;
    const open = () => {
      if (this.socket === socket && socket.readyState === WebSocket.OPEN) {
        this.resetPing();
        this.onOpen?.();
      }
    };
    const inflating = inflateSocketMessageIsReady()
      ? null
      : loadUntilThere(inflateSocketMessageLoad);
    // Binary frames only ever answer requests, and those begin now.
    socket.onopen = () => {
      if (inflating) void inflating.then(open);
      else open();
    };
    socket.onmessage = ({ data }) => {
      this.resetPing();
      const frame = frameRead(data);
      if (frame) {
        this.onMessage?.(frame);
      }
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
    if (!socket) {
      return;
    }
    this.socket = undefined;
    socket.onclose = null;
    socket.onmessage = null;
    socket.onopen = socket.readyState === WebSocket.CONNECTING ? () => socket.close() : null;
    socket.close();
  }

  send(frame: SocketTradeRequestFrame): void {
    this.resetPing();
    this.socket?.send(JSON.stringify(frame));
  }

  /** Keeps a silent connection alive. Browsers can't send ping frames, so a request stands in. */
  resetPing(): void {
    clearTimeout(this.pingTimeout);
    this.pingTimeout = setTimeout(() => {
      if (this.socket?.readyState === WebSocket.OPEN) {
        this.send(PING);
      }
    }, SocketTradeTransportWebSocket.PING_DELAY);
  }
}

function frameRead(data: string | ArrayBuffer): SocketTradeFrame | undefined {
  try {
    return JSON.parse(inflateSocketMessage(data));
  } catch (error) {
    captureException(error);
    return undefined;
  }
}
