/*
 * Keeps one trade socket going over a succession of connections, and brings requests and
 * subscriptions back after a loss. The transport's callbacks drive it: an open releases what is
 * public and starts the authorisation, whose success releases the rest, and a close returns the
 * subscriptions to the queue and plans the next connection. `_isConnected` and
 * `authorizationState` together decide whether something is sent now or waits. Waiting
 * subscriptions are in `subscriptionQueue`, sent ones in `store`. While commits are forbidden,
 * neither a lost connection nor a failed authorisation is retried; `commitAllow` takes both up
 * again.
 */
import type { EnumValue } from '#/shared/other/core/EnumValue';
import { noop } from '#/shared/other/core/noop';
import { durationFromSeconds } from '#/shared/time/duration';
import { type ApiScope, apiScopeCompat } from '../http/apiScope';
import type { SocketLine } from '../socket/SocketLine';
import type { SocketTradeSubscription } from '../socket/SocketSubscription';
import { SocketSubscriptionStore } from '../socket/SocketSubscriptionStore';
import { socketCallGuard } from '../socket/socketCallGuard';
import {
  jsonRpcMessageIsUpdate,
  jsonRpcResponseIsError,
  type SocketTradeFrame,
  type SocketTradeRequest,
  type SocketTradeResponse,
} from '../socket/socketTradeFrame';
import { SocketTradeAuthorizer } from './SocketTradeAuthorizer';
import { SocketTradeError } from './SocketTradeError';
import { SocketTradeRequests } from './SocketTradeRequests';
import type { SocketTradeTransportWebSocket } from './SocketTradeTransportWebSocket';

const PING: SocketTradeRequest = { method: 'server.ping', params: [] };
/**
 * Counted from the start of the last attempt: a connection lost after 2 seconds is replaced 3
 * seconds later, one lost after 6 at once.
 */
const CONNECT_PAUSE = durationFromSeconds(5);
const REFUSAL_PAUSE = durationFromSeconds(10);

export const SocketTradeAuthorizationState = {
  /** No session: what is private waits. */
  NotAllowed: 'notAllowed',
  /** There is a session; the current connection isn't authorised yet. */
  Allowed: 'allowed',
  Success: 'success',
} as const;
export type SocketTradeAuthorizationState = EnumValue<typeof SocketTradeAuthorizationState>;

export type SocketTradeOptions = {
  /** A connection of this service opened before, so the next one isn't the first. */
  didConnect: boolean;
  /**
   * With a session the first open starts the authorisation by itself; without one,
   * `authorizeAllow` has to be called.
   */
  isAuthorizeAllowed: boolean;
  /** Without it the socket connects only once commits are allowed. */
  isCommitAllowed: boolean;
  /** Subscribed on the next open; the socket goes on using this very set. */
  subscriptions: Set<SocketTradeSubscription>;
  /** Told whether anything comes: for everybody, and for the user. */
  lines?: { all: SocketLine; own: SocketLine };
};

/** The connection to the exchange's trade socket, and what waits for it or for its authorisation. */
export class SocketTradeImpl {
  readonly store = new SocketSubscriptionStore<SocketTradeSubscription>();
  readonly subscriptionQueue: Set<SocketTradeSubscription>;
  private readonly lines: SocketTradeOptions['lines'];
  private readonly requests: SocketTradeRequests;
  private readonly authorizer: SocketTradeAuthorizer;

  isActive = false;
  isDestroyed = false;
  didConnect: boolean;
  /** By the clock that is never set, as every time here. */
  lastConnect: number | undefined;
  /**
   * True only while the line is open, whereas `isActive` is true from the start of the attempt.
   */
  private _isConnected = false;
  private reconnectTimeout: ReturnType<typeof setTimeout> | undefined;

  authorizationState: SocketTradeAuthorizationState;

  constructor(
    options: SocketTradeOptions,
    readonly transport: SocketTradeTransportWebSocket,
  ) {
    this.didConnect = options.didConnect;
    this.subscriptionQueue = options.subscriptions;
    this.lines = options.lines;
    this.authorizationState = options.isAuthorizeAllowed
      ? SocketTradeAuthorizationState.Allowed
      : SocketTradeAuthorizationState.NotAllowed;
    this.requests = new SocketTradeRequests((frame) => transport.send(frame));
    this.authorizer = new SocketTradeAuthorizer({
      execute: (request, scope) => this.requests.execute(request, scope),
      onSuccess: () => this.handleAuthorize(),
      // A retry that falls due while commits are forbidden is let go; `commitAllow` makes up for
      // it.
      onRetry: () => {
        if (this.store.canCommit) this.authorizeResume();
      },
    });
    transport.onOpen = () => this.handleOpen();
    transport.onMessage = (frame) => this.handleMessage(frame);
    transport.onClose = () => this.handleClose();
    if (options.lines) {
      // The answer counts for the user's line only on an authorised connection, see
      // `handleMessage`.
      options.lines.own.ask = () => {
        if (this._isConnected) this.requests.execute(PING, apiScopeCompat()).catch(noop);
      };
    }
    // Comes last, since the transport's callbacks have to be in place before it connects.
    if (options.isCommitAllowed) this.connect();
    else this.store.commitForbid();
  }

  // Not used yet: whether anybody answers on the open line tells `socketTradeConnectionListen`.
  isConnected(): boolean {
    return this._isConnected;
  }

  /**
   * The transport throws if it still holds a socket, so an active connection has to go through
   * `disconnect` first. Clearing the timer keeps a planned retry from connecting a second time.
   */
  connect(): void {
    clearTimeout(this.reconnectTimeout);
    this.isActive = true;
    this.lastConnect = performance.now();
    this.lines?.all.lost();
    this.transport.connect();
  }

  /** Connects, but not within 5 seconds of the last attempt. */
  connectRetry(): void {
    if (this.isActive) throw new Error("Cannot retry connection, while it's active");
    clearTimeout(this.reconnectTimeout);
    // Without an earlier attempt this is minus infinity, so the first connection never waits.
    const left = (this.lastConnect ?? Number.NEGATIVE_INFINITY) + CONNECT_PAUSE - performance.now();
    if (left > 0) this.reconnectTimeout = setTimeout(() => this.connect(), left);
    else this.connect();
  }

  /**
   * Skips the pause. Requests in flight are rejected as lost, which makes `execute` ask them
   * again; queued ones simply stay.
   */
  reconnectNow(): void {
    this.disconnect({ keepRequestQueue: true });
    this.connect();
  }

  /** Replaces a connection that is older than the given time. */
  reconnectStale(before: number): void {
    // `before` is a time of `performance.now()`, like `lastConnect`. A connection begun exactly
    // then is kept.
    if (this.isActive && (this.lastConnect ?? 0) < before) this.reconnectNow();
  }

  disconnect({ keepRequestQueue }: { keepRequestQueue: boolean }): void {
    // Comes first, because it turns `Success` into `Allowed`, which the check for the user's line
    // below relies on.
    this.authorizeCancel();
    // Needed even if the line closed by itself: the transport lets go of its socket only in
    // `close()`, and couldn't connect again otherwise.
    if (this.isActive) this.transport.close();
    this.isActive = false;
    this._isConnected = false;
    this.lines?.all.lost();
    if (this.authorizationState === SocketTradeAuthorizationState.Allowed) this.lines?.own.lost();

    // Rejecting calls back into subscriptions. The flags are already down, so whatever they
    // subscribe now is queued and not sent into a closed line.
    this.requests.drop({ keepRequestQueue });

    // Listeners get what has already come before they hear of the disconnection.
    this.store.commitAll();
    const subscriptions = this.store.delegateList();
    this.store.delegateClearAll();
    for (const subscription of subscriptions) {
      // Back to the queue, from which the next open or authorisation subscribes it again.
      this.subscriptionQueue.add(subscription);
      socketCallGuard(() => subscription.onDisconnect());
    }
  }

  destroy(): void {
    this.isDestroyed = true;
    clearTimeout(this.reconnectTimeout);
    // The requests fail without being marked as lost, so `execute` doesn't repeat them.
    this.disconnect({ keepRequestQueue: false });
  }

  handleOpen(): void {
    this._isConnected = true;
    this.requests.queueSend((request) => !request.authRequired);

    const isFirst = !this.didConnect;
    // Goes over a copy, as the callbacks and `subscriptionDequeue` change the set meanwhile.
    // Private subscriptions hear of the connection here too, but stay queued until it is
    // authorised.
    for (const subscription of [...this.subscriptionQueue]) {
      socketCallGuard(() => subscription.onConnect({ isFirst }));
      if (!subscription.authRequired) this.subscriptionDequeue(subscription);
    }
    if (this.authorizationState === SocketTradeAuthorizationState.Allowed) {
      void this.authorizeAllow();
    }
    this.didConnect = true;
  }

  handleClose(): void {
    // Has to precede the retry, which throws while the socket is still active.
    this.disconnect({ keepRequestQueue: true });
    if (this.store.canCommit && !this.isDestroyed) this.connectRetry();
  }

  commitForbid(): void {
    this.store.commitForbid();
  }

  commitAllow(): void {
    this.store.commitAllow();
    if (this.isDestroyed) return;
    if (!this.isActive) {
      this.connectRetry();
    } else if (this._isConnected && !this.authorizer.isPausing()) {
      this.authorizeResume();
    }
  }

  canAuthorize(): boolean {
    return !this.isDestroyed && this.authorizationState !== SocketTradeAuthorizationState.Success;
  }

  /**
   * Before the open this only records that there is a session; `handleOpen` then calls it again.
   * Once authorised, or destroyed, it does nothing.
   */
  async authorizeAllow(): Promise<void> {
    if (!this.canAuthorize()) return;
    this.authorizationState = SocketTradeAuthorizationState.Allowed;
    this.lines?.own.lost();
    if (this._isConnected) await this.authorizer.authorize();
  }

  /**
   * Ends the session by giving up the authorised connection. The state changes first, so that
   * `disconnect` neither returns it to `Allowed` nor reports the user's line as lost. Queued
   * requests fail as well, public ones included.
   */
  authorizeForbid(): void {
    // Read before `disconnect` resets it: a socket that wasn't active isn't connected here.
    const wasActive = this.isActive;
    this.authorizationState = SocketTradeAuthorizationState.NotAllowed;
    this.lines?.own.rest();
    this.authorizer.retryCountReset();
    this.disconnect({ keepRequestQueue: false });
    // Only now are all private subscriptions in the queue, because `disconnect` has just put the
    // sent ones back.
    for (const subscription of [...this.subscriptionQueue]) {
      if (subscription.authRequired) this.subscriptionQueue.delete(subscription);
    }
    if (wasActive) this.connect();
  }

  handleAuthorize(): void {
    this.authorizationState = SocketTradeAuthorizationState.Success;
    this.lines?.own.heard();
    this.authorizer.retryCountReset();
    // Requests go ahead of the subscriptions, so a waiting read doesn't queue behind them.
    this.requests.queueSend(() => true);
    for (const subscription of [...this.subscriptionQueue]) this.subscriptionDequeue(subscription);
  }

  private authorizeResume(): void {
    if (this.authorizationState !== SocketTradeAuthorizationState.Allowed) return;
    // Opening the new connection starts the authorisation, so it isn't called here.
    if (this.authorizer.authorizeRetryReconnect) this.reconnectNow();
    else void this.authorizeAllow();
  }

  private authorizeCancel(): void {
    this.authorizer.cancel();
    // An authorisation belongs to one connection, while the session outlives it. `NotAllowed`
    // stays as it is.
    if (this.authorizationState === SocketTradeAuthorizationState.Success) {
      this.authorizationState = SocketTradeAuthorizationState.Allowed;
    }
  }

  /** Nothing acts over this socket, so what a lost connection leaves open is asked once more on the next. */
  async execute<Result = unknown>(
    request: SocketTradeRequest,
    { scope }: { scope: ApiScope },
  ): Promise<Result> {
    const response = await this.ask(request, scope).catch((error: SocketTradeError) => {
      // Refusals, aborts and the end of the socket are final. After a loss the second `ask` finds
      // no open line and queues the request; its own failure goes to the caller.
      if (!error.isLost) throw error;
      return this.ask(request, scope);
    });
    return response.result as Result;
  }

  /**
   * Being async, it turns the throw for a destroyed socket into a rejection, which `execute`
   * handles like the others.
   */
  private async ask(request: SocketTradeRequest, scope: ApiScope): Promise<SocketTradeResponse> {
    if (this.isDestroyed) throw SocketTradeError.failed();
    return this.canSend(request)
      ? this.requests.execute(request, scope)
      : this.requests.enqueue(request, scope);
  }

  handleMessage(frame: SocketTradeFrame): void {
    this.lines?.all.heard();
    // On an authorised connection any frame proves the user's line alive, even a public update.
    if (this.authorizationState === SocketTradeAuthorizationState.Success) this.lines?.own.heard();
    if (jsonRpcMessageIsUpdate(frame)) this.store.delegateMessage(frame.method, frame);
    else this.requests.handleResponse(frame);
  }

  /** What is private waits for the connection's authorisation. */
  private canSend({ authRequired }: { authRequired?: boolean }): boolean {
    const isAuthorized = this.authorizationState === SocketTradeAuthorizationState.Success;
    return this._isConnected && (!authRequired || isAuthorized);
  }

  subscribe(subscription: SocketTradeSubscription): void {
    if (this.canSend(subscription)) this.subscriptionExecute(subscription);
    else this.subscriptionQueue.add(subscription);
  }

  subscriptionExecute(subscription: SocketTradeSubscription): void {
    // Added before anything is sent, so that the first updates find it. It stays there even if
    // `requestMake` gives no requests.
    this.store.delegateAdd(subscription);
    for (const request of subscription.requestMake() ?? []) {
      const tell = (response: SocketTradeResponse | undefined) => {
        socketCallGuard(() => subscription.onResult?.(request, response));
        // Too many requests at once are refused, too. The next listener doesn't wait so long.
        if (jsonRpcResponseIsError(response)) {
          // Subscribes with all its requests again, not just the refused one; if the line is down
          // by then, it is queued.
          setTimeout(() => this.subscribe(subscription), REFUSAL_PAUSE);
        }
      };
      this.requests.requestExecute({
        value: request,
        signal: apiScopeCompat().signal,
        resolve: tell,
        // After a lost connection there is no response to tell, and `disconnect` queues the
        // subscription itself.
        reject: (_error, response) => tell(response),
      });
    }
  }

  private subscriptionDequeue(subscription: SocketTradeSubscription): void {
    this.subscriptionQueue.delete(subscription);
    // Its `onConnect` may have subscribed it already; a second execution would send the same
    // requests twice.
    if (!this.store.delegateHas(subscription)) {
      socketCallGuard(() => this.subscriptionExecute(subscription));
    }
  }
}
