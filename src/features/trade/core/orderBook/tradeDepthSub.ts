import type {
  SocketConnectInfo,
  SocketListenerWithParams,
} from '#/shared/api/core/socket/SocketListener';
import type { SocketTradeSubscription } from '#/shared/api/core/socket/SocketSubscription';
import { socketListenersDispatch } from '#/shared/api/core/socket/socketListenersDispatch';
import {
  jsonRpcResponseIsError,
  type SocketTradeRequest,
  type SocketTradeResponse,
  type SocketTradeUpdate,
} from '#/shared/api/core/socket/socketTradeFrame';
import { socketTradeSubscribeAgain } from '#/shared/api/core/socketTrade/socketTradeSubscribe';
import type { TradeDepthBook } from './TradeDepthBook';
import {
  type TradeDepthCache,
  tradeDepthCacheMake,
  tradeDepthCacheUpdate,
} from './tradeDepthCache';
import { tradeDepthChangesJoin } from './tradeDepthChangesJoin';

export const TRADE_DEPTH_LIMIT = 50;
/** An exchange whose books do cross is asked no more often; in milliseconds. */
const RENEW_PAUSE = 10_000;

/** The market's name on the trade socket, the rows of a side and the price step. */
type TradeDepthParams = [market: string, limit: number, aggregation: string];
/** Gets the market's whole book before each commit that changes it. */
type TradeDepthListener = SocketListenerWithParams<TradeDepthCache, TradeDepthParams>;
type TradeDepthUpdate = [isFull: boolean, book: TradeDepthBook, market: string];

/** Nobody sells for less than others pay: changes that would have taken rows away were lost. */
function isCrossed({ asks, bids }: TradeDepthCache): boolean {
  return asks.rows.length > 0 && bids.rows.length > 0 && asks.rowPrice[0]! < bids.rowPrice[0]!;
}

/**
 * The order books of all markets. The server keeps one price step a market: the newest listener
 * decides which, and listeners that want another get nothing any more.
 */
class TradeDepthSubscription implements SocketTradeSubscription<TradeDepthListener> {
  readonly authRequired = false;
  readonly eventName = 'depth.update';
  /** The step that the server confirmed for a market. */
  readonly aggregationActive = new Map<string, string>();
  /** The step last asked for. */
  readonly aggregationRequested = new Map<string, string>();
  /** The books at their confirmed steps, so that a listener that joins one needn't wait. */
  readonly books = new Map<string, TradeDepthCache>();
  /** Changes that the books don't have yet: they are merged all at once. */
  readonly changes = new Map<string, TradeDepthBook[]>();
  /** Oldest first. */
  readonly listeners = new Map<string, TradeDepthListener[]>();
  readonly marketsToDrop = new Set<string>();
  /** When a book was last asked for anew, by the clock that is never set. */
  readonly renewedAt = new Map<string, number>();
  readonly requestParams = new WeakMap<SocketTradeRequest, TradeDepthParams>();

  onCommit(): void {
    for (const market of this.listeners.keys()) this.bookTell(market);
    this.dispatch((listener) => listener.onCommit());
  }

  onConnect(info: SocketConnectInfo): void {
    this.aggregationActive.clear();
    this.aggregationRequested.clear();
    this.books.clear();
    this.changes.clear();
    this.marketsToDrop.clear();
    this.dispatch((listener) => listener.onConnect(info));
  }

  onDisconnect(): void {
    this.dispatch((listener) => listener.onDisconnect?.());
  }

  onListener(listener: TradeDepthListener): () => void {
    const [market] = listener.params;
    this.listeners.set(market, [...(this.listeners.get(market) ?? []), listener]);
    this.marketsToDrop.delete(market);
    this.bookTell(market);
    return () => this.listenerRemove(listener);
  }

  onMessage({ params: [isFull, book, market] }: SocketTradeUpdate<TradeDepthUpdate>): void {
    const isStepChanging =
      this.aggregationActive.get(market) !== this.aggregationRequested.get(market);
    if (isStepChanging || !this.listenerActiveGet(market)) return;
    if (isFull) {
      this.changes.delete(market);
      this.books.set(market, tradeDepthCacheMake(book, TRADE_DEPTH_LIMIT));
    } else if (this.books.has(market)) {
      const changes = this.changes.get(market) ?? [];
      changes.push(book);
      this.changes.set(market, changes);
    }
  }

  onResult(request: SocketTradeRequest, response: SocketTradeResponse | undefined): void {
    const params = this.requestParams.get(request);
    if (!params) return;
    this.requestParams.delete(request);
    const [market, , aggregation] = params;
    if (response && !jsonRpcResponseIsError(response)) {
      this.aggregationActive.set(market, aggregation);
      // A full one follows.
      this.bookDrop(market);
    } else if (this.aggregationRequested.get(market) === aggregation) {
      this.aggregationRequested.delete(market);
    }
  }

  requestMake(): SocketTradeRequest[] {
    const requests: SocketTradeRequest[] = [];
    for (const market of this.marketsToDrop) {
      this.aggregationActive.delete(market);
      this.aggregationRequested.delete(market);
      this.bookDrop(market);
      requests.push({ method: 'depth.unsubscribe', params: [market] });
    }
    this.marketsToDrop.clear();

    for (const [market, listeners] of this.listeners) {
      const { params } = listeners.at(-1)!;
      const [, , aggregation] = params;
      if (aggregation !== this.aggregationRequested.get(market)) {
        this.aggregationRequested.set(market, aggregation);
        this.listenerActiveGet(market)?.onForceUnsubscribe?.();
        const request = { method: 'depth.subscribe', params: [...params, true] };
        this.requestParams.set(request, params);
        requests.push(request);
      }
    }
    return requests;
  }

  /** The one listener that is fed. */
  listenerActiveGet(market: string): TradeDepthListener | undefined {
    const active = this.aggregationActive.get(market);
    return this.listeners
      .get(market)
      ?.find(({ params: [, , aggregation] }) => aggregation === active);
  }

  listenerRemove(listener: TradeDepthListener): void {
    const [market] = listener.params;
    const listeners = this.listeners.get(market);
    if (!listeners?.includes(listener)) return;
    const left = listeners.filter((each) => each !== listener);
    if (left.length > 0) {
      this.listeners.set(market, left);
      this.bookTell(market);
      socketTradeSubscribeAgain(this);
    } else {
      this.listeners.delete(market);
      this.marketsToDrop.add(market);
      // A listener that joins in the same turn keeps the stream.
      queueMicrotask(() => socketTradeSubscribeAgain(this));
    }
  }

  private bookDrop(market: string): void {
    this.books.delete(market);
    this.changes.delete(market);
  }

  private bookGet(market: string): TradeDepthCache | undefined {
    const book = this.books.get(market);
    const changes = this.changes.get(market);
    if (!book || !changes) return book;
    const merged = tradeDepthCacheUpdate(book, tradeDepthChangesJoin(changes));
    this.changes.delete(market);
    this.books.set(market, merged);
    if (!isCrossed(merged) || !this.bookRenew(market)) return merged;
    return undefined;
  }

  /** Subscribes afresh, for a whole book. What was in sight stays until that comes. */
  private bookRenew(market: string): boolean {
    const now = performance.now();
    if (now < (this.renewedAt.get(market) ?? Number.NEGATIVE_INFINITY) + RENEW_PAUSE) return false;
    this.renewedAt.set(market, now);
    this.marketsToDrop.add(market);
    socketTradeSubscribeAgain(this);
    return true;
  }

  private bookTell(market: string): void {
    const listener = this.listenerActiveGet(market);
    const book = listener && this.bookGet(market);
    if (book) listener.onMessage(book);
  }

  private dispatch(call: (listener: TradeDepthListener) => void): void {
    socketListenersDispatch(new Set([...this.listeners.values()].flat()), call);
  }
}

export const tradeDepthSub = new TradeDepthSubscription();
