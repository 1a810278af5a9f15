/*
 * Lets listeners of many markets share one socket subscription. `listeners` groups them by market:
 * a message is split by `updatesRead` and reaches only the listeners of its markets, while
 * commits, connection changes and results go to all. The keys of the same map make up the request,
 * so the map has to be up to date before a request is made.
 */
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

type MarketListener<Update> = SocketListenerWithParams<Update, string>;

/**
 * A public stream of many markets. Listeners name their market (`params`, its name on the trade
 * socket), and each request names all markets that are listened to.
 */
export abstract class TradeMarketSubscription<Params, Update>
  implements SocketTradeSubscription<MarketListener<Update>>
{
  readonly authRequired = false;
  readonly eventName: string;
  readonly listeners = new Map<string, Set<MarketListener<Update>>>();

  /** `stream` is what the methods begin with: "deals" of "deals.subscribe" and "deals.update". */
  constructor(private readonly stream: string) {
    this.eventName = `${stream}.update`;
  }

  /** Takes a message apart into what it says about each market. */
  abstract updatesRead(params: Params): [market: string, update: Update][];

  onMessage({ params }: SocketTradeUpdate<Params>): void {
    for (const [market, update] of this.updatesRead(params)) {
      const listeners = this.listeners.get(market);
      // Updates of a market that nobody listens to are dropped.
      if (listeners) socketListenersDispatch(listeners, (listener) => listener.onMessage(update));
    }
  }

  onCommit(): void {
    this.dispatch((listener) => listener.onCommit());
  }

  onConnect(info: SocketConnectInfo): void {
    this.dispatch((listener) => listener.onConnect(info));
  }

  onDisconnect(): void {
    this.dispatch((listener) => listener.onDisconnect?.());
  }

  onListener(listener: MarketListener<Update>): () => void {
    const market = listener.params;
    const listeners = this.listeners.get(market) ?? new Set();
    this.listeners.set(market, listeners.add(listener));
    return () => {
      // `delete` gives false on a second call, so leaving twice does no harm. The market must go
      // before the new request, which reads the keys: when the last listener of B leaves A and B,
      // only A is asked for.
      if (listeners.delete(listener) && listeners.size === 0) {
        this.listeners.delete(market);
        socketTradeSubscribeAgain(this);
      }
    };
  }

  onResult(request: SocketTradeRequest, response: SocketTradeResponse | undefined): void {
    // One request covers all markets, so its result concerns every listener.
    this.dispatch((listener) => listener.onResult?.(request, response));
  }

  requestMake(): SocketTradeRequest[] {
    const markets = [...this.listeners.keys()];
    // Without markets the stream is ended, with an empty list as `params`.
    const action = markets.length > 0 ? 'subscribe' : 'unsubscribe';
    return [{ method: `${this.stream}.${action}`, params: markets }];
  }

  private dispatch(call: (listener: MarketListener<Update>) => void): void {
    // Goes over a copy, since a listener that leaves during its call can change the map.
    for (const listeners of [...this.listeners.values()]) socketListenersDispatch(listeners, call);
  }
}
