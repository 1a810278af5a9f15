import { noop } from '#/shared/other/core/noop';
import { SocketTradeSimpleSubscription } from './SocketTradeSimpleSubscription';
import { socketTradeShared } from './socketTradeShared';
import { socketTradeSubscribe } from './socketTradeSubscribe';

/** Asks for nothing: it is only there to hear of the connection. */
class ConnectionSubscription extends SocketTradeSimpleSubscription {
  override readonly deprecated_supportsSubscribeAgain = false;

  requestMake(): undefined {}
}

const connectionSub = new ConnectionSubscription('connection');

/** Tells whether live prices arrive, now and after every change. Returns the way to stop. */
export function socketTradeConnectionListen(listener: (isOpen: boolean) => void): () => void {
  listener(socketTradeShared().isConnected());
  return socketTradeSubscribe(connectionSub, {
    onConnect: () => listener(true),
    onDisconnect: () => listener(false),
    onMessage: noop,
    onCommit: noop,
  });
}
