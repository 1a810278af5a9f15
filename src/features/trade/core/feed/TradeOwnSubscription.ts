import type { ApiScope } from '#/shared/api/core/http/apiScope';
import type { SocketListener } from '#/shared/api/core/socket/SocketListener';
import {
  jsonRpcResponseIsError,
  type SocketTradeRequest,
  type SocketTradeResponse,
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
  private isConfirmed = false;
  private request: SocketTradeRequest | undefined;
  private readonly waiting = new Set<PromiseControlled<void>>();

  /** Resolves as soon as the server sends the stream; rejects when it refuses to. */
  async whenSubscribed({ signal }: ApiScope): Promise<void> {
    if (signal.aborted) throw SocketTradeError.failed();
    if (this.isConfirmed) return;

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

  override requestMake(): SocketTradeRequest[] | undefined {
    const requests = super.requestMake();
    if (requests) {
      this.isConfirmed = false;
      this.request = requests[0];
    }
    return requests;
  }

  override onResult(request: SocketTradeRequest, response: SocketTradeResponse | undefined): void {
    super.onResult(request, response);
    // Answers to earlier requests say nothing about the latest one.
    if (request !== this.request || !this.isSubscribed || !response) return;

    if (jsonRpcResponseIsError(response)) {
      this.isSubscribed = false;
      const error = SocketTradeError.fromRpc(response.error ?? {});
      for (const wait of this.waiting) wait.reject(error);
    } else {
      this.isConfirmed = true;
      for (const wait of this.waiting) wait.resolve();
    }
  }

  override onDisconnect(): void {
    this.isConfirmed = false;
    super.onDisconnect();
  }
}
