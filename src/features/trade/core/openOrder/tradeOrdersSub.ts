/*
 * Shares one stream of order updates among listeners that want certain markets or all of them.
 * Building the request also sorts the current listeners into a set per market and a wildcard set,
 * and each message is then passed on through those two indexes.
 */
import type { SocketListenerWithParams } from '#/shared/api/core/socket/SocketListener';
import { socketListenersDispatch } from '#/shared/api/core/socket/socketListenersDispatch';
import type {
  SocketTradeRequest,
  SocketTradeUpdate,
} from '#/shared/api/core/socket/socketTradeFrame';
import { TradeOwnSubscription } from '../feed/TradeOwnSubscription';
import type { TradeOrderUpdate } from '../order/TradeOrder';

/** `params` are the wanted markets by their names on the trade socket; none means all. */
type TradeOrdersListener = SocketListenerWithParams<TradeOrderUpdate, string[]>;

/** The user's orders as they are placed, change and end: one stream, shared out by market. */
class TradeOrdersSubscription extends TradeOwnSubscription<TradeOrderUpdate, TradeOrdersListener> {
  listenersByMarket = new Map<string, Set<TradeOrdersListener>>();
  wildcardListeners = new Set<TradeOrdersListener>();

  override requestMake(): SocketTradeRequest[] | undefined {
    // Both indexes are rebuilt from scratch, so listeners that have left since the last request
    // drop out of them.
    this.listenersByMarket = new Map();
    this.wildcardListeners = new Set();
    for (const listener of this.listeners) {
      if (listener.params.length === 0) this.wildcardListeners.add(listener);
      for (const market of listener.params) {
        const listeners = this.listenersByMarket.get(market) ?? new Set();
        // A listener for two markets sits in two sets; a market named twice still adds it once.
        this.listenersByMarket.set(market, listeners.add(listener));
      }
    }
    return super.requestMake();
  }

  override onMessage({ params }: SocketTradeUpdate<TradeOrderUpdate>): void {
    const pass = (listener: TradeOrdersListener) => listener.onMessage(params);
    socketListenersDispatch(this.wildcardListeners, pass);
    // The second element of the update is the order, whose market picks the set. Listeners without
    // params are in the wildcard set only, so none hears an update twice.
    const listeners = this.listenersByMarket.get(params[1].market);
    if (listeners) socketListenersDispatch(listeners, pass);
  }
}

export const tradeOrdersSub = new TradeOrdersSubscription('order');
