import type {
  SocketConnectInfo,
  SocketListenerWithParams,
} from '#/shared/api/core/socket/SocketListener';
import type { SocketTradeSubscription } from '#/shared/api/core/socket/SocketSubscription';
import { socketListenersDispatch } from '#/shared/api/core/socket/socketListenersDispatch';
import type {
  SocketTradeRequest,
  SocketTradeResponse,
  SocketTradeUpdate,
} from '#/shared/api/core/socket/socketTradeFrame';
import { socketTradeSubscribeAgain } from '#/shared/api/core/socketTrade/socketTradeSubscribe';
import type { TradeDeal } from './TradeDeal';

/** Deals newest first. */
export type TradeDealsUpdate = [market: string, deals: TradeDeal[]];
/** `params` is the market's name on the trade socket. */
export type TradeDealsListener = SocketListenerWithParams<TradeDealsUpdate, string>;

/**
 * The public deals of all markets. One request names every market that is listened to; the server
 * answers it with the latest deals of each.
 */
export class TradeDealsSubscription implements SocketTradeSubscription<TradeDealsListener> {
  readonly authRequired = false;
  readonly eventName = 'deals.update';
  readonly listeners = new Map<string, Set<TradeDealsListener>>();

  onCommit(): void {
    this.dispatch((listener) => listener.onCommit());
  }

  onConnect(info: SocketConnectInfo): void {
    this.dispatch((listener) => listener.onConnect(info));
  }

  onDisconnect(): void {
    this.dispatch((listener) => listener.onDisconnect?.());
  }

  onListener(listener: TradeDealsListener): () => void {
    const market = listener.params;
    const listeners = this.listeners.get(market) ?? new Set();
    this.listeners.set(market, listeners.add(listener));
    return () => {
      if (listeners.delete(listener) && listeners.size === 0) {
        this.listeners.delete(market);
        socketTradeSubscribeAgain(this);
      }
    };
  }

  onMessage({ params }: SocketTradeUpdate<TradeDealsUpdate>): void {
    const listeners = this.listeners.get(params[0]);
    if (listeners) {
      socketListenersDispatch(listeners, (listener) => listener.onMessage(params));
    }
  }

  onResult(request: SocketTradeRequest, response: SocketTradeResponse | undefined): void {
    this.dispatch((listener) => listener.onResult?.(request, response));
  }

  requestMake(): SocketTradeRequest[] {
    const markets = [...this.listeners.keys()];
    return [
      { method: `deals.${markets.length > 0 ? 'subscribe' : 'unsubscribe'}`, params: markets },
    ];
  }

  private dispatch(call: (listener: TradeDealsListener) => void): void {
    for (const listeners of [...this.listeners.values()]) {
      socketListenersDispatch(listeners, call);
    }
  }
}

export const tradeDealsSub = new TradeDealsSubscription();
