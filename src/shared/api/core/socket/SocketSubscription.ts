import type { SocketConnectInfo, SocketListener } from './SocketListener';
import type { SocketTradeRequest, SocketTradeResponse } from './socketTradeFrame';

/** One stream of pushed messages; usually a singleton of its module. */
export type SocketSubscription<Listener extends SocketListener = SocketListener> = {
  /** The name under which the socket delivers this stream's messages. */
  readonly eventName: string;
  onListener(listener: Listener): () => void;
  onConnect(info: SocketConnectInfo): void;
  onDisconnect(): void;
  onMessage(message: unknown): void;
  onCommit(): void;
};

/** A stream of the trade socket, which has to be asked for. */
export type SocketTradeSubscription<Listener extends SocketListener = SocketListener> =
  SocketSubscription<Listener> & {
    /** A private stream, requested only on an authorised connection. */
    readonly authRequired: boolean;
    /** The requests to send now, decided from the subscription's own state. */
    requestMake(): SocketTradeRequest[] | undefined;
    /** The outcome of one of its own requests; no response when the request was dropped. */
    onResult?(request: SocketTradeRequest, response: SocketTradeResponse | undefined): void;
  };
