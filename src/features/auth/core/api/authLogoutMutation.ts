import { authSessionLeave } from '#/features/auth/utils/authSessionLeave';
import { apiErrorIsRefusal } from '#/shared/api/core/error/apiError';
import { apiLogoutConfirm, apiLogoutRun } from '#/shared/api/core/http/apiLogoutOwed';
import { httpPost } from '#/shared/api/core/http/httpPost';
import { mutationConfigMake } from '#/shared/api/core/query/mutationConfigMake';
import { queryKeyMake } from '#/shared/api/core/query/queryKeyMake';
import { apiSessionDrop, apiSessionInvalidate } from '#/shared/api/core/session/apiSessionChange';

/** It may be the answer alone that was lost. */
async function logoutRecover(error: unknown): Promise<void> {
  if (apiErrorIsRefusal(error) || (await apiSessionInvalidate())) throw error;
}

async function logout(): Promise<void> {
  const answer = httpPost('/logout', undefined, { session: 'ends' });
  await answer.then(apiLogoutConfirm, logoutRecover);
  // Whatever becomes of the refresh, nobody is signed in any more.
  await apiSessionInvalidate().catch(apiSessionDrop);
}

/** Ends the session at the exchange, and then here. */
export function authLogoutMutation() {
  return mutationConfigMake({
    mutationKey: queryKeyMake(authLogoutMutation),
    mutationFn: () => authSessionLeave(() => apiLogoutRun(logout)),
    changes: [],
  });
}
