import { webSocketOpen } from '#/platform/webSocketOpen';
import { captureException } from '#/shared/capture/core/captureRuntime';
import { durationFromSeconds } from '#/shared/time/duration';
import { apiSessionCheck } from '../session/apiSessionCheck';
import { SocketSilence } from '../socket/SocketSilence';
import { type BackSocketDelegate, BackSocketEventKind, type BackSocketHandler } from './BackSocket';

const RECONNECT_PAUSE = durationFromSeconds(5);
/** An exchange that says so every 20 seconds has its line taken for dead when it says nothing. */
const ALIVE = 'alive';
const SILENCE_MAX = durationFromSeconds(25);
/** The code with which the exchange turns away a connection that has no session. */
const UNAUTHENTICATED = 4401;

/** Events as `{name, payload}` texts over a WebSocket that the session's cookie authorises. */
export class BackSocketWebSocket implements BackSocketDelegate {
  private socket: WebSocket | undefined;
  private reconnectTimeout: ReturnType<typeof setTimeout> | undefined;
  private handler: BackSocketHandler | undefined;
  private readonly silence = new SocketSilence(() => this.replace());
  /** Also of the connections to come: what lies between may open one by itself. */
  private isSilenceWrong = false;

  constructor(private readonly url: string) {}

  eventHandlerSet(handler: BackSocketHandler): void {
    this.handler = handler;
  }

  async connectionOpen(): Promise<void> {
    this.connectionClose();
    this.connect();
  }

  connectionClose(): void {
    clearTimeout(this.reconnectTimeout);
    this.silence.end();
    const { socket } = this;
    this.socket = undefined;
    if (socket) {
      socket.onopen = null;
      socket.onmessage = null;
      socket.onclose = null;
      socket.close();
    }
  }

  private connect(): void {
    const socket = webSocketOpen(this.url);
    this.socket = socket;
    this.silence.allow(SILENCE_MAX);
    let didOpen = false;
    socket.onopen = () => {
      didOpen = true;
      if (this.isSilenceWrong) this.silence.allow(SILENCE_MAX);
      else this.silence.end();
      this.handler?.({ kind: BackSocketEventKind.Connect });
    };
    socket.onmessage = ({ data }) => {
      this.silence.heard();
      this.messageRead(data);
    };
    socket.onclose = (event) => {
      this.silence.end();
      if (event?.code === UNAUTHENTICATED) void apiSessionCheck();
      this.reconnectTimeout = setTimeout(() => this.connect(), RECONNECT_PAUSE);
      if (didOpen) this.handler?.({ kind: BackSocketEventKind.Disconnect });
    };
  }

  private replace(): void {
    this.connectionClose();
    this.handler?.({ kind: BackSocketEventKind.Disconnect });
    this.connect();
  }

  private messageRead(data: string): void {
    try {
      const value = JSON.parse(data);
      if (value.name !== ALIVE) {
        this.handler?.({ kind: BackSocketEventKind.Message, value });
      } else if (!this.isSilenceWrong) {
        this.isSilenceWrong = true;
        this.silence.allow(SILENCE_MAX);
      }
    } catch (error) {
      captureException(error);
    }
  }
}
