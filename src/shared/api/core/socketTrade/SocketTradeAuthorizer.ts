import { focusManager } from '@tanstack/react-query';
import { durationFromSeconds } from '#/shared/time/duration';
import { type ApiScope, type ApiScopeController, apiScopeWithTimeout } from '../http/apiScope';
import { httpExecute } from '../http/httpExecute';
import { attentionAwait } from '../query/attentionAwait';
import type { SocketTradeRequest } from '../socket/socketTradeFrame';

const AUTHORIZE_TIMEOUT = durationFromSeconds(15);
const AUTHORIZE_RETRY_MIN = durationFromSeconds(5);
const AUTHORIZE_RETRY_MAX = durationFromSeconds(60);

type SocketTradeAuthorizerOwner = {
  execute: (request: SocketTradeRequest, scope: ApiScope) => Promise<unknown>;
  onSuccess: () => void;
  /** The pause after a failed attempt is over, or that while nobody is there. */
  onRetry: () => void;
};

/** Authorises one connection after the other with the session's token. */
export class SocketTradeAuthorizer {
  /** Counts disconnections: an attempt that spans one is void. */
  private authEpoch = 0;
  private authScopeController: ApiScopeController | undefined;
  private authorizeRetryCount = 0;
  /** Ends the pause before the next attempt. */
  private pauseEnd: (() => void) | undefined;
  /** The connection left "server.auth" unanswered, so the next attempt takes a new one. */
  authorizeRetryReconnect = false;

  constructor(private readonly owner: SocketTradeAuthorizerOwner) {}

  isPausing(): boolean {
    return this.pauseEnd !== undefined;
  }

  async authorize(): Promise<void> {
    if (this.authScopeController) return;
    this.retryClear();
    // To ask for a token counts as the user's activity.
    if (!focusManager.isFocused()) {
      this.pauseEnd = attentionAwait(() => this.retry());
      return;
    }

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
    const timer = setTimeout(() => this.retry(), Math.min(delay, AUTHORIZE_RETRY_MAX));
    this.pauseEnd = () => clearTimeout(timer);
  }

  private retry(): void {
    this.pauseEnd = undefined;
    this.owner.onRetry();
  }

  private retryClear(): void {
    this.pauseEnd?.();
    this.pauseEnd = undefined;
    this.authorizeRetryReconnect = false;
  }
}
