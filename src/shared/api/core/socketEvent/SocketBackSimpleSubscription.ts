/*
 * Holds a set of listeners for one event name and dispatches each connect, disconnect, message and
 * commit to all of them. BackSocket registers it with its store when a listener is attached.
 */
import type { SocketConnectInfo, SocketListener } from '../socket/SocketListener';
import type { SocketSubscription } from '../socket/SocketSubscription';
import { socketListenersDispatch } from '../socket/socketListenersDispatch';

/** Passes one named event of the event socket on to all its listeners. */
export class SocketBackSimpleSubscription<Payload = unknown>
  implements SocketSubscription<SocketListener<Payload>>
{
  /**
   * Being a set, it holds a listener object that is added twice only once, and the first removal
   * detaches it.
   */
  readonly listeners = new Set<SocketListener<Payload>>();

  constructor(readonly eventName: string) {}

  onListener(listener: SocketListener<Payload>): () => void {
    this.listeners.add(listener);
    return () => {
      this.listeners.delete(listener);
    };
  }

  onConnect(info: SocketConnectInfo): void {
    socketListenersDispatch(this.listeners, (listener) => listener.onConnect(info));
  }

  onDisconnect(): void {
    // Listeners may leave out onDisconnect, unlike the other callbacks.
    socketListenersDispatch(this.listeners, (listener) => listener.onDisconnect?.());
  }

  onMessage(payload: Payload): void {
    socketListenersDispatch(this.listeners, (listener) => listener.onMessage(payload));
  }

  onCommit(): void {
    socketListenersDispatch(this.listeners, (listener) => listener.onCommit());
  }
}
