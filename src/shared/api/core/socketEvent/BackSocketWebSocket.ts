import { webSocketOpen } from '#/platform/webSocketOpen';
import { captureException } from '#/shared/capture/core/captureRuntime';
import { durationFromSeconds } from '#/shared/time/duration';
import { jsonParse } from '../answers/jsonParse';
import { attentionAwait } from '../query/attentionAwait';
import { apiSessionDoubt } from '../session/apiSessionChange';
import { apiSessionCheck } from '../session/apiSessionCheck';
import { sessionDoubtNote } from '../session/apiSessionDoubt';
import { SocketSilence } from '../socket/SocketSilence';
import { type BackSocketDelegate, BackSocketEventKind, type BackSocketHandler } from './BackSocket';

const RECONNECT_PAUSE = durationFromSeconds(5);
/** An exchange that says so every 20 seconds has its line taken for dead when it says nothing. */
const ALIVE = 'alive';
const SILENCE_MAX = durationFromSeconds(25);
/** From here on the exchange closes a connection for a reason of its own: another session, or none. */
const EXCHANGE_REASONS = 4000;
/** The code with which it turns away one that has no session. */
const UNAUTHENTICATED = 4401;

/** Events as `{name, payload}` texts over a WebSocket that the session's cookie authorises. */
export class BackSocketWebSocket implements BackSocketDelegate {
  private socket: WebSocket | undefined;
  private reconnectTimeout: ReturnType<typeof setTimeout> | undefined;
  private returnForget: (() => void) | undefined;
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
    this.connectAttended();
  }

  connectionClose(): void {
    clearTimeout(this.reconnectTimeout);
    this.returnForget?.();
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

  /** The session's cookie goes with it, which counts as the user's activity. */
  private connectAttended(): void {
    this.returnForget = attentionAwait(() => this.connect());
  }

  private connect(): void {
    const socket = webSocketOpen(this.url);
    this.socket = socket;
    this.silence.allow(SILENCE_MAX);
    let didOpen = false;
    socket.onopen = () => {
      didOpen = true;
      // Until now the exchange couldn't tell of changes.
      apiSessionDoubt();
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
      const code = event?.code ?? 0;
      if (code === UNAUTHENTICATED) void apiSessionCheck();
      else if (code >= EXCHANGE_REASONS) apiSessionDoubt();
      else if (didOpen) sessionDoubtNote();
      this.reconnectTimeout = setTimeout(() => {
        // Whoever lost the phone may just have ended the session from another one.
        if (code >= EXCHANGE_REASONS) this.connect();
        else this.connectAttended();
      }, RECONNECT_PAUSE);
      if (didOpen) this.handler?.({ kind: BackSocketEventKind.Disconnect });
    };
  }

  private replace(): void {
    this.connectionClose();
    sessionDoubtNote();
    this.handler?.({ kind: BackSocketEventKind.Disconnect });
    this.connectAttended();
  }

  private messageRead(data: string): void {
    try {
      const value = jsonParse(data, '') as { name: string; payload: unknown };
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
