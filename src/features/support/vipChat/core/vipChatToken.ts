import { ChatError } from '#/features/support/chat/base/ChatError';
import { HttpError } from '#/shared/api/core/error/HttpError';
import { apiScopeWithTimeout } from '#/shared/api/core/http/apiScope';
import { httpExecute } from '#/shared/api/core/http/httpExecute';
import { apiSession } from '#/shared/api/core/session/apiSession';
import { secondsToMilliseconds } from '#/shared/time/date';
import { dateNow } from '#/shared/time/dateNow';

type ChatToken = { token: string; expires_at: number };

/** A token that ends sooner than this might not outlive its request. */
const EXPIRY_MARGIN = 5000;

/** Replaced whole at a clear, so a request that was running answers into one that nobody reads. */
type TokenCache = {
  externalId?: string;
  cachedToken?: ChatToken;
  pendingTokenRequest?: Promise<ChatToken>;
};

let cache: TokenCache = {};

async function supportVipChatAuthTokenFetch(): Promise<ChatToken> {
  const [scope, { done }] = apiScopeWithTimeout();
  return httpExecute<ChatToken>(
    { method: 'GET', url: { origin: 'auth', path: '/auth/cookie/jwt' } },
    { scope },
  ).finally(done);
}

async function supportVipChatAuthTokenSignedFetch(): Promise<ChatToken> {
  try {
    return await supportVipChatAuthTokenFetch();
  } catch (cause) {
    const status = cause instanceof HttpError && cause.data.tag === 'api' && cause.data.status;
    if (status !== 401 && status !== 403) throw cause;
    throw new ChatError('AUTH_FAILED', 'AAA refused the VIP chat token', { cause, status }, false);
  }
}

function supportVipChatTokenIsFresh({ expires_at }: ChatToken): boolean {
  return secondsToMilliseconds(expires_at) - EXPIRY_MARGIN > dateNow().getTime();
}

/** The bearer token of whoever is signed in now. Callers at the same time share one request. */
export async function supportVipChatTokenGet(): Promise<string> {
  const externalId = apiSession()?.externalId;
  if (cache.externalId !== externalId) cache = { externalId };
  const own = cache;
  if (own.cachedToken && supportVipChatTokenIsFresh(own.cachedToken)) return own.cachedToken.token;
  own.pendingTokenRequest ??= supportVipChatAuthTokenSignedFetch().finally(() => {
    own.pendingTokenRequest = undefined;
  });
  own.cachedToken = await own.pendingTokenRequest;
  return own.cachedToken.token;
}

export function supportVipChatTokenClear(): void {
  cache = {};
}
