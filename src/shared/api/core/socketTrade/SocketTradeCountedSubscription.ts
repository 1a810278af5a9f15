import type { SocketListener } from '../socket/SocketListener';
import type { SocketTradeRequest } from '../socket/socketTradeFrame';
import { SocketTradeSimpleSubscription } from './SocketTradeSimpleSubscription';

/** A private stream, "<topic>.update", that is requested while somebody listens. */
export class SocketTradeCountedSubscription<
  Value = unknown,
  Listener extends SocketListener<Value> = SocketListener<Value>,
> extends SocketTradeSimpleSubscription<Value, Listener> {
  override readonly authRequired = true;
  isSubscribed = false;

  constructor(readonly topic: string) {
    super(`${topic}.update`);
  }

  requestMake(): SocketTradeRequest[] | undefined {
    const isWanted = this.listeners.size > 0;
    if (isWanted === this.isSubscribed) return undefined;
    this.isSubscribed = isWanted;
    return [{ method: `${this.topic}.${isWanted ? 'subscribe' : 'unsubscribe'}`, params: [] }];
  }

  override onDisconnect(): void {
    super.onDisconnect();
    this.isSubscribed = false;
  }
}
