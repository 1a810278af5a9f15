import { webSocketOpen } from '#/platform/webSocketOpen';
import { captureException } from '#/shared/capture/core/captureRuntime';
import { durationFromSeconds } from '#/shared/time/duration';
import { apiSessionCheck } from '../session/apiSessionCheck';
import { type BackSocketDelegate, BackSocketEventKind, type BackSocketHandler } from './BackSocket';

const RECONNECT_PAUSE = durationFromSeconds(5);
/** The code with which the exchange turns away a connection that has no session. */
const UNAUTHENTICATED = 4401;

/** Events as `{name, payload}` texts over a WebSocket that the session's cookie authorises. */
export class BackSocketWebSocket implements BackSocketDelegate {
  private socket: WebSocket | undefined;
  private reconnectTimeout: ReturnType<typeof setTimeout> | undefined;
  private handler: BackSocketHandler | undefined;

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
    let didOpen = false;
    socket.onopen = () => {
      didOpen = true;
      this.handler?.({ kind: BackSocketEventKind.Connect });
    };
    socket.onmessage = ({ data }) => this.messageRead(data);
    socket.onclose = (event) => {
      if (event?.code === UNAUTHENTICATED) void apiSessionCheck();
      this.reconnectTimeout = setTimeout(() => this.connect(), RECONNECT_PAUSE);
      if (didOpen) this.handler?.({ kind: BackSocketEventKind.Disconnect });
    };
  }

  private messageRead(data: string): void {
    try {
      const value = JSON.parse(data);
      this.handler?.({ kind: BackSocketEventKind.Message, value });
    } catch (error) {
      captureException(error);
    }
  }
}
