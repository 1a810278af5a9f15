import { durationFromSeconds } from '#/shared/time/duration';
import {
  type ApiScope,
  type ApiScopeController,
  apiScopeCompat,
  apiScopeWithTimeout,
} from '../http/apiScope';
import { httpExecute } from '../http/httpExecute';
import type { SocketTradeSubscription } from '../socket/SocketSubscription';
import { SocketSubscriptionStore } from '../socket/SocketSubscriptionStore';
import { socketCallGuard } from '../socket/socketCallGuard';
import {
  jsonRpcMessageIsUpdate,
  type SocketTradeFrame,
  type SocketTradeRequest,
  type SocketTradeResponse,
} from '../socket/socketTradeFrame';
import { SocketTradeError } from './SocketTradeError';
import { SocketTradeRequests } from './SocketTradeRequests';
import type { SocketTradeTransportWebSocket } from './SocketTradeTransportWebSocket';

const CONNECT_PAUSE = durationFromSeconds(5);
const AUTHORIZE_TIMEOUT = durationFromSeconds(15);
const AUTHORIZE_RETRY_MIN = durationFromSeconds(5);
const AUTHORIZE_RETRY_MAX = durationFromSeconds(60);

export enum SocketTradeAuthorizationState {
  /** No session: what is private waits. */
  NotAllowed = 'notAllowed',
  /** There is a session; the current connection isn't authorised yet. */
  Allowed = 'allowed',
  Success = 'success',
}

export type SocketTradeOptions = {
  /** A connection of this service opened before, so the next one isn't the first. */
  didConnect: boolean;
  isAuthorizeAllowed: boolean;
  /** Without it the socket connects only once commits are allowed. */
  isCommitAllowed: boolean;
  /** Subscribed on the next open; the socket goes on using this very set. */
  subscriptions: Set<SocketTradeSubscription>;
};

type Timer = ReturnType<typeof setTimeout>;

/** The connection to the exchange's trade socket: requests, subscriptions and authorisation. */
export class SocketTradeImpl {
  readonly store = new SocketSubscriptionStore<SocketTradeSubscription>();
  readonly subscriptionQueue: Set<SocketTradeSubscription>;
  private readonly requests: SocketTradeRequests;

  isActive = false;
  isDestroyed = false;
  didConnect: boolean;
  lastConnect: number | undefined;
  private _isConnected = false;
  private reconnectTimeout: Timer | undefined;

  authorizationState: SocketTradeAuthorizationState;
  /** Counts disconnections: an authorisation attempt that spans one is void. */
  private authEpoch = 0;
  private authScopeController: ApiScopeController | undefined;
  private authorizeRetryCount = 0;
  private authorizeRetryTimeout: Timer | undefined;
  /** The connection left "server.auth" unanswered, so the next attempt takes a new one. */
  private authorizeRetryReconnect = false;

  constructor(
    options: SocketTradeOptions,
    readonly transport: SocketTradeTransportWebSocket,
  ) {
    this.didConnect = options.didConnect;
    this.subscriptionQueue = options.subscriptions;
    this.authorizationState = options.isAuthorizeAllowed
      ? SocketTradeAuthorizationState.Allowed
      : SocketTradeAuthorizationState.NotAllowed;
    this.requests = new SocketTradeRequests((frame) => transport.send(frame));
    transport.onOpen = () => this.handleOpen();
    transport.onMessage = (frame) => this.handleMessage(frame);
    transport.onClose = () => this.handleClose();
    if (options.isCommitAllowed) {
      this.connect();
    } else {
      this.store.commitForbid();
    }
  }

  // Connection

  isConnected(): boolean {
    return this._isConnected;
  }

  connect(): void {
    clearTimeout(this.reconnectTimeout);
    this.isActive = true;
    this.lastConnect = Date.now();
    this.transport.connect();
  }

  /** Connects, but not within 5 seconds of the last attempt. */
  connectRetry(): void {
    if (this.isActive) {
      throw new Error("Cannot retry connection, while it's active");
    }
    clearTimeout(this.reconnectTimeout);
    const sinceLast = Date.now() - (this.lastConnect ?? Number.NEGATIVE_INFINITY);
    const left = Math.min(CONNECT_PAUSE - sinceLast, CONNECT_PAUSE);
    if (left > 0) {
      this.reconnectTimeout = setTimeout(() => this.connect(), left);
    } else {
      this.connect();
    }
  }

  reconnectNow(): void {
    this.disconnect({ keepRequestQueue: true });
    this.connect();
  }

  /** Replaces a connection that is older than the given time. */
  reconnectStale(before: number): void {
    if (this.isActive && (this.lastConnect ?? 0) < before) {
      this.reconnectNow();
    }
  }

  disconnect({ keepRequestQueue }: { keepRequestQueue: boolean }): void {
    this.authorizeCancel();
    if (this.isActive) {
      this.transport.close();
    }
    this.isActive = false;
    this._isConnected = false;

    this.requests.drop({ keepRequestQueue });

    this.store.commitAll();
    const subscriptions = this.store.delegateList();
    this.store.delegateClearAll();
    for (const subscription of subscriptions) {
      this.subscriptionQueue.add(subscription);
      socketCallGuard(() => subscription.onDisconnect());
    }
  }

  destroy(): void {
    this.isDestroyed = true;
    clearTimeout(this.reconnectTimeout);
    this.disconnect({ keepRequestQueue: false });
  }

  handleOpen(): void {
    this._isConnected = true;
    this.requests.queueSend((request) => !request.authRequired);

    const isFirst = !this.didConnect;
    for (const subscription of [...this.subscriptionQueue]) {
      socketCallGuard(() => subscription.onConnect({ isFirst }));
      if (!subscription.authRequired) {
        this.subscriptionDequeue(subscription);
      }
    }
    if (this.authorizationState === SocketTradeAuthorizationState.Allowed) {
      void this.authorizeAllow();
    }
    this.didConnect = true;
  }

  handleClose(): void {
    this.disconnect({ keepRequestQueue: true });
    if (this.store.canCommit && !this.isDestroyed) {
      this.connectRetry();
    }
  }

  // Commits

  commitForbid(): void {
    this.store.commitForbid();
  }

  commitAllow(): void {
    this.store.commitAllow();
    if (this.isDestroyed) {
      return;
    }
    if (!this.isActive) {
      this.connectRetry();
    } else if (this._isConnected && !this.authorizeRetryTimeout) {
      this.authorizeResume();
    }
  }

  // Authorisation

  canAuthorize(): boolean {
    return !this.isDestroyed && this.authorizationState !== SocketTradeAuthorizationState.Success;
  }

  async authorizeAllow(): Promise<void> {
    if (!this.canAuthorize()) {
      return;
    }
    this.authorizationState = SocketTradeAuthorizationState.Allowed;
    if (!this._isConnected || this.authScopeController) {
      return;
    }
    this.authorizeRetryClear();

    const epoch = this.authEpoch;
    let isUnanswered = false;
    try {
      const { token } = await this.authorizeStep((scope) =>
        httpExecute<{ token: string }>({ method: 'GET', url: { path: '/v2/ws-token' } }, { scope }),
      );
      if (epoch !== this.authEpoch) {
        return;
      }
      await this.authorizeStep(async (scope) => {
        const request = { method: 'server.auth', params: [token, 'rn'] };
        try {
          await this.requests.execute(request, scope);
        } finally {
          isUnanswered = scope.signal.aborted;
        }
      });
      if (epoch === this.authEpoch) {
        this.handleAuthorize();
      }
    } catch {
      if (epoch === this.authEpoch) {
        this.authorizeRetry(isUnanswered);
      }
    } finally {
      if (epoch === this.authEpoch) {
        this.authScopeController = undefined;
      }
    }
  }

  authorizeForbid(): void {
    const wasActive = this.isActive;
    this.authorizationState = SocketTradeAuthorizationState.NotAllowed;
    this.authorizeRetryCount = 0;
    this.disconnect({ keepRequestQueue: false });
    for (const subscription of [...this.subscriptionQueue]) {
      if (subscription.authRequired) {
        this.subscriptionQueue.delete(subscription);
      }
    }
    if (wasActive) {
      this.connect();
    }
  }

  handleAuthorize(): void {
    this.authorizationState = SocketTradeAuthorizationState.Success;
    this.authorizeRetryCount = 0;
    this.requests.queueSend(() => true);
    for (const subscription of [...this.subscriptionQueue]) {
      this.subscriptionDequeue(subscription);
    }
  }

  /** Runs one step of an attempt within 15 seconds; a disconnection aborts it. */
  private async authorizeStep<T>(step: (scope: ApiScope) => Promise<T>): Promise<T> {
    const [scope, controller] = apiScopeWithTimeout(AUTHORIZE_TIMEOUT);
    this.authScopeController = controller;
    try {
      return await step(scope);
    } finally {
      controller.done();
    }
  }

  private authorizeRetry(isReconnect: boolean): void {
    const delay = AUTHORIZE_RETRY_MIN * 2 ** this.authorizeRetryCount;
    this.authorizeRetryCount += 1;
    this.authorizeRetryReconnect = isReconnect;
    this.authorizeRetryTimeout = setTimeout(
      () => {
        this.authorizeRetryTimeout = undefined;
        if (this.store.canCommit) {
          this.authorizeResume();
        }
      },
      Math.min(delay, AUTHORIZE_RETRY_MAX),
    );
  }

  private authorizeResume(): void {
    if (this.authorizationState !== SocketTradeAuthorizationState.Allowed) {
      return;
    }
    if (this.authorizeRetryReconnect) {
      this.reconnectNow();
    } else {
      void this.authorizeAllow();
    }
  }

  private authorizeRetryClear(): void {
    clearTimeout(this.authorizeRetryTimeout);
    this.authorizeRetryTimeout = undefined;
    this.authorizeRetryReconnect = false;
  }

  private authorizeCancel(): void {
    this.authEpoch += 1;
    this.authScopeController?.abort();
    this.authScopeController = undefined;
    this.authorizeRetryClear();
    if (this.authorizationState === SocketTradeAuthorizationState.Success) {
      this.authorizationState = SocketTradeAuthorizationState.Allowed;
    }
  }

  // Requests and subscriptions

  async execute<Result = unknown>(
    request: SocketTradeRequest,
    { scope }: { scope: ApiScope },
  ): Promise<Result> {
    if (this.isDestroyed) {
      throw SocketTradeError.failed();
    }
    const response = this.canSend(request)
      ? await this.requests.execute(request, scope)
      : await this.requests.enqueue(request, scope);
    return response.result as Result;
  }

  handleMessage(frame: SocketTradeFrame): void {
    if (jsonRpcMessageIsUpdate(frame)) {
      this.store.delegateMessage(frame.method, frame);
    } else {
      this.requests.handleResponse(frame);
    }
  }

  /** What is private waits for the connection's authorisation. */
  private canSend({ authRequired }: { authRequired?: boolean }): boolean {
    const isAuthorized = this.authorizationState === SocketTradeAuthorizationState.Success;
    return this._isConnected && (!authRequired || isAuthorized);
  }

  subscribe(subscription: SocketTradeSubscription): void {
    if (this.canSend(subscription)) {
      this.subscriptionExecute(subscription);
    } else {
      this.subscriptionQueue.add(subscription);
    }
  }

  subscriptionExecute(subscription: SocketTradeSubscription): void {
    this.store.delegateAdd(subscription);
    for (const request of subscription.requestMake() ?? []) {
      const tell = (response: SocketTradeResponse | undefined) =>
        socketCallGuard(() => subscription.onResult?.(request, response));
      this.requests.requestExecute({
        value: request,
        signal: apiScopeCompat().signal,
        resolve: tell,
        reject: (_error, response) => tell(response),
      });
    }
  }

  private subscriptionDequeue(subscription: SocketTradeSubscription): void {
    this.subscriptionQueue.delete(subscription);
    if (!this.store.delegateHas(subscription)) {
      socketCallGuard(() => this.subscriptionExecute(subscription));
    }
  }
}
