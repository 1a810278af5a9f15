import type { SocketListener } from '../socket/SocketListener';
import {
  jsonRpcResponseIsError,
  type SocketTradeRequest,
  type SocketTradeResponse,
} from '../socket/socketTradeFrame';
import { SocketTradeSimpleSubscription } from './SocketTradeSimpleSubscription';
import { socketTradeSubscribeAgain } from './socketTradeSubscribe';

/** A private stream, "<topic>.update", that is requested while somebody listens. */
export class SocketTradeCountedSubscription<
  Value = unknown,
  Listener extends SocketListener<Value> = SocketListener<Value>,
> extends SocketTradeSimpleSubscription<Value, Listener> {
  override readonly authRequired = true;
  isSubscribed = false;
  /** The server has said that it sends the stream: from then on nothing is missed. */
  isStreaming = false;
  protected request: SocketTradeRequest | undefined;

  constructor(readonly topic: string) {
    super(`${topic}.update`);
  }

  override onListener(listener: Listener): () => void {
    this.listeners.add(listener);
    return () => {
      this.listeners.delete(listener);
      // A listener that another one replaces at once doesn't interrupt the stream.
      void Promise.resolve().then(() => socketTradeSubscribeAgain(this));
    };
  }

  requestMake(): SocketTradeRequest[] | undefined {
    const isWanted = this.listeners.size > 0;
    if (isWanted === this.isSubscribed) return undefined;
    this.isSubscribed = isWanted;
    this.isStreaming = false;
    this.request = {
      method: `${this.topic}.${isWanted ? 'subscribe' : 'unsubscribe'}`,
      params: [],
    };
    return [this.request];
  }

  override onResult(request: SocketTradeRequest, response: SocketTradeResponse | undefined): void {
    // Answers to earlier requests say nothing about the latest one.
    if (request === this.request && this.isSubscribed && response) {
      this.isStreaming = !jsonRpcResponseIsError(response);
      this.isSubscribed = this.isStreaming;
    }
    super.onResult(request, response);
  }

  override onDisconnect(): void {
    super.onDisconnect();
    this.isSubscribed = false;
    this.isStreaming = false;
  }
}
