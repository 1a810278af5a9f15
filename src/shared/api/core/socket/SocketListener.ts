import type { SocketTradeRequest, SocketTradeResponse } from './socketTradeFrame';

export type SocketConnectInfo = { isFirst: boolean };

/** What a caller attaches to a subscription: messages are kept aside, a commit applies them. */
export type SocketListener<Value = unknown> = {
  /** This listener's interest (a market, say); only subscriptions that group listeners read it. */
  params?: unknown;
  onConnect(info: SocketConnectInfo): void;
  onMessage(value: Value): void;
  onCommit(): void;
  onDisconnect?(): void;
  onResult?(request: SocketTradeRequest, response: SocketTradeResponse | undefined): void;
  onForceUnsubscribe?(): void;
};

/** A listener of a subscription that groups its listeners by their parameters. */
export type SocketListenerWithParams<Value, Params> = SocketListener<Value> & {
  params: Params;
};
