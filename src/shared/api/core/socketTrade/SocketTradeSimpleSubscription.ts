/*
 * Fans out the events of a single stream to a set of listeners that come and go. `onListener` adds
 * one and returns the function that removes it; the socket then calls the `on…` methods, which
 * hand each event to the current listeners. Subclasses supply the requests through `requestMake`.
 */
import type { SocketConnectInfo, SocketListener } from '../socket/SocketListener';
import type { SocketTradeSubscription } from '../socket/SocketSubscription';
import { socketListenersDispatch } from '../socket/socketListenersDispatch';
import type {
  SocketTradeRequest,
  SocketTradeResponse,
  SocketTradeUpdate,
} from '../socket/socketTradeFrame';
import { socketTradeSubscribeAgain } from './socketTradeSubscribe';

/** Passes one stream on to all its listeners, who get an update's `params`. */
export abstract class SocketTradeSimpleSubscription<
  Value = unknown,
  Listener extends SocketListener<Value> = SocketListener<Value>,
> implements SocketTradeSubscription<Listener>
{
  readonly authRequired: boolean = false;
  /** False for streams whose one fixed request doesn't depend on the listeners. */
  readonly deprecated_supportsSubscribeAgain: boolean = true;
  /**
   * A set, so a listener added twice is told once, and a single removal ends it.
   */
  readonly listeners = new Set<Listener>();

  constructor(readonly eventName: string) {}

  abstract requestMake(): SocketTradeRequest[] | undefined;

  onListener(listener: Listener): () => void {
    this.listeners.add(listener);
    return () => {
      this.listeners.delete(listener);
      // Comes after the removal, so requests that depend on the listeners are made without this
      // one. Adding a listener sends nothing by itself.
      if (this.deprecated_supportsSubscribeAgain) socketTradeSubscribeAgain(this);
    };
  }

  onConnect(info: SocketConnectInfo): void {
    socketListenersDispatch(this.listeners, (listener) => listener.onConnect(info));
  }

  onDisconnect(): void {
    socketListenersDispatch(this.listeners, (listener) => listener.onDisconnect?.());
  }

  onMessage(frame: SocketTradeUpdate<Value>): void {
    socketListenersDispatch(this.listeners, (listener) => listener.onMessage(frame.params));
  }

  onCommit(): void {
    socketListenersDispatch(this.listeners, (listener) => listener.onCommit());
  }

  /**
   * `response` is undefined when the request was dropped with its connection.
   */
  onResult(request: SocketTradeRequest, response: SocketTradeResponse | undefined): void {
    socketListenersDispatch(this.listeners, (listener) => listener.onResult?.(request, response));
  }
}
