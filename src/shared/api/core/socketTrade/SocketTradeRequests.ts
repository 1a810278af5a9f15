/*
 * Matches the answers of one connection to its requests by id, and holds back those that may not
 * go yet. A request either goes straight to `requestExecute` or waits in the queue until
 * `queueSend` finds it ready; then it stays in `requestList` until an answer, an abort or `drop`
 * settles it. Whoever owns the connection has to call `drop` when it ends, since the ids start
 * again with the next one.
 */
import type { ApiScope } from '../http/apiScope';
import type {
  SocketTradeRequest,
  SocketTradeRequestFrame,
  SocketTradeResponse,
} from '../socket/socketTradeFrame';
import { SocketTradeError } from './SocketTradeError';

type SocketTradePendingRequest = {
  value: SocketTradeRequest;
  signal: AbortSignal;
  resolve: (response: SocketTradeResponse) => void;
  /** With the response when the server refused the request. */
  reject: (error: SocketTradeError, response?: SocketTradeResponse) => void;
};

/** The requests of one socket: those that wait for their turn and those that wait for an answer. */
export class SocketTradeRequests {
  private requestQueue: SocketTradePendingRequest[] = [];
  private readonly requestList = new Map<number, SocketTradePendingRequest>();
  /** Counts per connection. */
  private requestId = 0;

  constructor(private readonly send: (frame: SocketTradeRequestFrame) => void) {}

  execute(value: SocketTradeRequest, { signal }: ApiScope): Promise<SocketTradeResponse> {
    return new Promise((resolve, reject) => {
      this.requestExecute({ value, signal, resolve, reject });
    });
  }

  enqueue(value: SocketTradeRequest, { signal }: ApiScope): Promise<SocketTradeResponse> {
    return new Promise((resolve, reject) => {
      // An `abort` listener added after the abort is never called, so this case has to be settled
      // by hand.
      if (signal.aborted) {
        reject(SocketTradeError.failed());
        return;
      }
      const pending = pendingUntilAbort({ value, signal, resolve, reject }, () => {
        this.requestQueue = this.requestQueue.filter((queued) => queued !== pending);
      });
      this.requestQueue.push(pending);
    });
  }

  /** Sends the queued requests that may go now, in their order. */
  queueSend(isReady: (request: SocketTradeRequest) => boolean): void {
    const ready = this.requestQueue.filter(({ value }) => isReady(value));
    // The queue is cut down before anything is sent, so a request can't be found ready twice.
    this.requestQueue = this.requestQueue.filter(({ value }) => !isReady(value));
    for (const pending of ready) this.requestExecute(pending);
  }

  requestExecute(pending: SocketTradePendingRequest): void {
    if (pending.signal.aborted) {
      pending.reject(SocketTradeError.failed());
      return;
    }
    const id = this.requestId;
    this.requestId += 1;
    const { method, params } = pending.value;
    // Registered before sending, so that no answer can come too early. A queued request is wrapped
    // for the second time here: an abort then rejects it twice, and the promise ignores the
    // second.
    this.requestList.set(
      id,
      pendingUntilAbort(pending, () => this.requestList.delete(id)),
    );
    this.send({ id, method, params });
  }

  handleResponse(response: SocketTradeResponse): void {
    // An aborted request, or the transport's ping with id -1, has no entry, and its answer is
    // passed over.
    const pending = this.requestList.get(response.id);
    this.requestList.delete(response.id);
    if (response.error) pending?.reject(SocketTradeError.fromRpc(response.error), response);
    else pending?.resolve(response);
  }

  /** The connection is gone, and with it every answer. */
  drop({ keepRequestQueue }: { keepRequestQueue: boolean }): void {
    const dropped = [...this.requestList.values()];
    this.requestList.clear();
    // Possible only because the list is empty now; an old entry could take the answer to a new
    // request with its id.
    this.requestId = 0;
    if (!keepRequestQueue) {
      dropped.push(...this.requestQueue);
      this.requestQueue = [];
    }
    // With the queue kept, another connection is to follow and asking again makes sense; otherwise
    // the failure is final.
    const error = keepRequestQueue ? SocketTradeError.lost() : SocketTradeError.failed();
    for (const pending of dropped) pending.reject(error);
  }
}

/** The same request, which also fails when its signal aborts before it has ended. */
function pendingUntilAbort(
  pending: SocketTradePendingRequest,
  onAbort: () => void,
): SocketTradePendingRequest {
  const { signal } = pending;
  const abort = () => {
    onAbort();
    pending.reject(SocketTradeError.failed());
  };
  signal.addEventListener('abort', abort, { once: true });
  return {
    ...pending,
    resolve: (response) => {
      // One signal may serve many requests, so a settled one takes its listener away.
      signal.removeEventListener('abort', abort);
      pending.resolve(response);
    },
    reject: (error, response) => {
      signal.removeEventListener('abort', abort);
      pending.reject(error, response);
    },
  };
}
