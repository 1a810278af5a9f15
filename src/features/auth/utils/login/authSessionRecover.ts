import type { LoginResult } from '#/features/auth/core/api/authContract';
import { isApiError } from '#/shared/api/core/error/apiError';
import { isLoggedIn } from '#/shared/api/core/session/apiSession';
import { apiSessionInvalidate } from '#/shared/api/core/session/apiSessionChange';

/**
 * For steps that count once, such as a code. When the exchange refuses one, an earlier attempt may
 * have opened the session although its answer never arrived: then nothing is due any more.
 */
export async function authSessionRecover(error: unknown): Promise<LoginResult> {
  const isOpen =
    isApiError(error) && !isLoggedIn() && (await apiSessionInvalidate().catch(() => null));
  if (!isOpen) throw error;
  return {};
}
