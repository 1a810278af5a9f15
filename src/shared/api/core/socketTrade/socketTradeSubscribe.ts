import type { SocketListener } from '../socket/SocketListener';
import type { SocketTradeSubscription } from '../socket/SocketSubscription';
import { socketTradeShared } from './socketTradeShared';

/** Attaches a listener and has the stream requested; returns what detaches the listener. */
export function socketTradeSubscribe<Listener extends SocketListener>(
  subscription: SocketTradeSubscription<Listener>,
  listener: NoInfer<Listener>,
): () => void {
  const remove = subscription.onListener(listener);
  socketTradeShared().subscribe(subscription);
  return remove;
}

/** Sends what the subscription wants now that its listeners changed. */
export function socketTradeSubscribeAgain<Listener extends SocketListener>(
  subscription: SocketTradeSubscription<Listener>,
): void {
  socketTradeShared().subscribe(subscription);
}
