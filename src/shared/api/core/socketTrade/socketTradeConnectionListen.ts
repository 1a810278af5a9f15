import { noop } from '#/shared/other/core/noop';
import type { SocketTradeRequest, SocketTradeResponse } from '../socket/socketTradeFrame';
import { SocketTradeSimpleSubscription } from './SocketTradeSimpleSubscription';
import { socketTradeSubscribe } from './socketTradeSubscribe';

/** Asks each new connection whether anybody is there: what lies between may open one by itself. */
class ConnectionSubscription extends SocketTradeSimpleSubscription {
  override readonly deprecated_supportsSubscribeAgain = false;
  private isAsked = false;
  isAnswering = false;

  requestMake(): SocketTradeRequest[] | undefined {
    if (this.isAsked) return undefined;
    this.isAsked = true;
    return [{ method: 'server.ping', params: [] }];
  }

  override onResult(request: SocketTradeRequest, response: SocketTradeResponse | undefined): void {
    // A refusal is an answer, too.
    if (!response) return;
    this.isAnswering = true;
    super.onResult(request, response);
  }

  override onDisconnect(): void {
    this.isAsked = false;
    this.isAnswering = false;
    super.onDisconnect();
  }
}

const connectionSub = new ConnectionSubscription('connection');

/** Tells whether live prices arrive, now and after every change. Returns the way to stop. */
export function socketTradeConnectionListen(listener: (isOpen: boolean) => void): () => void {
  listener(connectionSub.isAnswering);
  return socketTradeSubscribe(connectionSub, {
    onConnect: noop,
    onResult: () => listener(true),
    onDisconnect: () => listener(false),
    onMessage: noop,
    onCommit: noop,
  });
}
