import { durationFromSeconds } from '#/shared/time/duration';
import { type ApiScope, type ApiScopeController, apiScopeWithTimeout } from '../http/apiScope';
import { httpExecute } from '../http/httpExecute';
import type { SocketTradeRequest } from '../socket/socketTradeFrame';

const AUTHORIZE_TIMEOUT = durationFromSeconds(15);
const AUTHORIZE_RETRY_MIN = durationFromSeconds(5);
const AUTHORIZE_RETRY_MAX = durationFromSeconds(60);

type SocketTradeAuthorizerOwner = {
  execute: (request: SocketTradeRequest, scope: ApiScope) => Promise<unknown>;
  onSuccess: () => void;
  /** The pause after a failed attempt is over. */
  onRetry: () => void;
};

/** Authorises one connection after the other with the session's token. */
export class SocketTradeAuthorizer {
  /** Counts disconnections: an attempt that spans one is void. */
  private authEpoch = 0;
  private authScopeController: ApiScopeController | undefined;
  private authorizeRetryCount = 0;
  private authorizeRetryTimeout: ReturnType<typeof setTimeout> | undefined;
  /** The connection left "server.auth" unanswered, so the next attempt takes a new one. */
  authorizeRetryReconnect = false;

  constructor(private readonly owner: SocketTradeAuthorizerOwner) {}

  isPausing(): boolean {
    return this.authorizeRetryTimeout !== undefined;
  }

  async authorize(): Promise<void> {
    if (this.authScopeController) return;
    this.retryClear();

    const epoch = this.authEpoch;
    let isUnanswered = false;
    try {
      const { token } = await this.step((scope) =>
        httpExecute<{ token: string }>({ method: 'GET', url: { path: '/v2/ws-token' } }, { scope }),
      );
      if (epoch !== this.authEpoch) return;
      await this.step(async (scope) => {
        try {
          await this.owner.execute({ method: 'server.auth', params: [token, 'rn'] }, scope);
        } finally {
          isUnanswered = scope.signal.aborted;
        }
      });
      if (epoch === this.authEpoch) this.owner.onSuccess();
    } catch {
      if (epoch === this.authEpoch) this.retryLater(isUnanswered);
    } finally {
      if (epoch === this.authEpoch) this.authScopeController = undefined;
    }
  }

  /** The connection is gone, and whatever was under way on it. */
  cancel(): void {
    this.authEpoch += 1;
    this.authScopeController?.abort();
    this.authScopeController = undefined;
    this.retryClear();
  }

  /** The next failure is followed by the shortest pause again. */
  retryCountReset(): void {
    this.authorizeRetryCount = 0;
  }

  /** Runs one step of an attempt within 15 seconds; a disconnection aborts it. */
  private async step<T>(run: (scope: ApiScope) => Promise<T>): Promise<T> {
    const [scope, controller] = apiScopeWithTimeout(AUTHORIZE_TIMEOUT);
    this.authScopeController = controller;
    try {
      return await run(scope);
    } finally {
      controller.done();
    }
  }

  private retryLater(isReconnect: boolean): void {
    const delay = AUTHORIZE_RETRY_MIN * 2 ** this.authorizeRetryCount;
    this.authorizeRetryCount += 1;
    this.authorizeRetryReconnect = isReconnect;
    this.authorizeRetryTimeout = setTimeout(
      () => {
        this.authorizeRetryTimeout = undefined;
        this.owner.onRetry();
      },
      Math.min(delay, AUTHORIZE_RETRY_MAX),
    );
  }

  private retryClear(): void {
    clearTimeout(this.authorizeRetryTimeout);
    this.authorizeRetryTimeout = undefined;
    this.authorizeRetryReconnect = false;
  }
}
