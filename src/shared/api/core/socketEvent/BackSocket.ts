/*
 * Keeps one connection open between connectionAllow and connectionForbid and passes its events to
 * the subscriptions in a store. The delegate does the transport and reports to a handler made
 * here, which sends messages to the store by name and tells all subscriptions of connects and
 * disconnects. Reconnecting is left to the delegate, so a line may come and go many times while
 * the connection stays allowed.
 */
import type { EnumValue } from '#/shared/other/core/EnumValue';
import { durationFromSeconds } from '#/shared/time/duration';
import { sessionDoubtNote } from '../session/apiSessionDoubt';
import { eventLine } from '../socket/SocketLine';
import type { SocketListener } from '../socket/SocketListener';
import type { SocketSubscription } from '../socket/SocketSubscription';
import { SocketSubscriptionStore } from '../socket/SocketSubscriptionStore';
import { socketCallGuard } from '../socket/socketCallGuard';

/**
 * A connection that opens later than this may have missed events, so it's announced as a
 * reconnection.
 */
const FIRST_CONNECT_WITHIN = durationFromSeconds(5);

export const BackSocketEventKind = {
  Connect: 'connect',
  Disconnect: 'disconnect',
  Message: 'message',
} as const;
export type BackSocketEventKind = EnumValue<typeof BackSocketEventKind>;

type BackSocketEvent =
  | { kind: typeof BackSocketEventKind.Connect | typeof BackSocketEventKind.Disconnect }
  | { kind: typeof BackSocketEventKind.Message; value: { name: string; payload: unknown } };

export type BackSocketHandler = (event: BackSocketEvent) => void;

/** The transport of the event socket. */
export type BackSocketDelegate = {
  /** Starts the connection. */
  connectionOpen(): Promise<void>;
  connectionClose(): void;
  eventHandlerSet(handler: BackSocketHandler): void;
};

/** The account's named events, for as long as a session allows the connection. */
export class BackSocket {
  private readonly store = new SocketSubscriptionStore();
  /**
   * Whether the connection is allowed, not whether the line is up. It's set before the first
   * await, so that overlapping calls open only one connection.
   */
  private isInitialized = false;
  /** Connections after the first, or a late first one, make listeners reload what they show. */
  private didEverConnect = false;
  /** Only the handler that was installed last is heard. */
  private handlerId = 0;

  constructor(private readonly delegate: BackSocketDelegate) {}

  commitAllow(): void {
    this.store.commitAllow();
  }

  commitForbid(): void {
    this.store.commitForbid();
  }

  async connectionAllow(): Promise<void> {
    if (this.isInitialized) return;
    this.isInitialized = true;
    eventLine.lost();
    await this.delegate.connectionOpen();
    // A fresh handler for each session mutes that of the session before.
    this.delegate.eventHandlerSet(this.delegateHandler());
    setTimeout(() => {
      this.didEverConnect = true;
    }, FIRST_CONNECT_WITHIN);
  }

  connectionForbid(): void {
    if (!this.isInitialized) return;
    this.isInitialized = false;
    eventLine.lost();
    this.delegate.connectionClose();
    // Must come before the disconnect is told, so that listeners still apply what was pushed:
    // "hello", commit, disconnect.
    this.store.commitAll();
    // The delegate in use takes its handlers off before closing and reports nothing, so the
    // subscriptions are told here.
    this.subscriptionsTell((subscription) => subscription.onDisconnect());
  }

  connectionRenew(): void {
    if (this.isInitialized) {
      sessionDoubtNote();
      // Has to come first: connectionAllow returns at once while the connection is still allowed.
      this.connectionForbid();
      void this.connectionAllow();
    }
  }

  subscribe<Listener extends SocketListener>(
    subscription: SocketSubscription<Listener>,
    listener: Listener,
  ): () => void {
    // The returned function takes off only this listener; the subscription stays in the store.
    const remove = subscription.onListener(listener);
    this.store.delegateAdd(subscription);
    return remove;
  }

  delegateHandler(): BackSocketHandler {
    this.handlerId += 1;
    // With ids 1 and 2 handed out, the handler with id 1 drops its events, since handlerId is 2.
    const id = this.handlerId;
    return (event) => {
      if (id === this.handlerId) this.handle(event);
    };
  }

  private handle(event: BackSocketEvent): void {
    if (event.kind === BackSocketEventKind.Disconnect) eventLine.lost();
    else eventLine.heard();
    if (event.kind === BackSocketEventKind.Message) {
      this.store.delegateMessage(event.value.name, event.value.payload);
    } else if (event.kind === BackSocketEventKind.Disconnect) {
      this.subscriptionsTell((subscription) => subscription.onDisconnect());
    } else {
      // Read before the flag is set, or no connection would count as the first. The flag is never
      // cleared, so a later session begins with isFirst false.
      const isFirst = !this.didEverConnect;
      this.didEverConnect = true;
      this.subscriptionsTell((subscription) => subscription.onConnect({ isFirst }));
    }
  }

  private subscriptionsTell(call: (subscription: SocketSubscription) => void): void {
    for (const subscription of this.store.delegateList()) socketCallGuard(() => call(subscription));
  }
}
