import type { ApiScope } from '#/shared/api/core/http/apiScope';
import type { SocketListener } from '#/shared/api/core/socket/SocketListener';
import type {
  SocketTradeRequest,
  SocketTradeResponse,
} from '#/shared/api/core/socket/socketTradeFrame';
import { SocketTradeCountedSubscription } from '#/shared/api/core/socketTrade/SocketTradeCountedSubscription';
import { SocketTradeError } from '#/shared/api/core/socketTrade/SocketTradeError';
import { type PromiseControlled, promiseMake } from '#/shared/other/core/promiseMake';

/**
 * A stream of the user's own records that tells from when on nothing is missed: whoever loads the
 * records after that and applies the stream to them knows all of them.
 */
export class TradeOwnSubscription<
  Value = unknown,
  Listener extends SocketListener<Value> = SocketListener<Value>,
> extends SocketTradeCountedSubscription<Value, Listener> {
  private readonly waiting = new Set<PromiseControlled<void>>();

  /** Resolves as soon as the server sends the stream; rejects when it refuses to. */
  async whenSubscribed({ signal }: ApiScope): Promise<void> {
    if (signal.aborted) throw SocketTradeError.failed();
    if (this.isStreaming) return;

    const wait = promiseMake();
    const abandon = () => wait.reject(SocketTradeError.failed());
    this.waiting.add(wait);
    signal.addEventListener('abort', abandon);
    try {
      await wait.value;
    } finally {
      this.waiting.delete(wait);
      signal.removeEventListener('abort', abandon);
    }
  }

  override onResult(request: SocketTradeRequest, response: SocketTradeResponse | undefined): void {
    super.onResult(request, response);
    if (this.isStreaming) {
      for (const wait of this.waiting) wait.resolve();
    } else if (request === this.request && response?.error) {
      const error = SocketTradeError.fromRpc(response.error);
      for (const wait of this.waiting) wait.reject(error);
    }
  }
}
