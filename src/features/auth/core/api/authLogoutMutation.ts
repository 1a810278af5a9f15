import { authSessionLeave } from '#/features/auth/utils/authSessionLeave';
import { apiLogoutConfirmed } from '#/shared/api/core/http/apiLogoutOwed';
import { httpExecute } from '#/shared/api/core/http/httpExecute';
import { mutationConfigMake } from '#/shared/api/core/query/mutationConfigMake';
import { queryKeyMake } from '#/shared/api/core/query/queryKeyMake';
import { apiSessionDrop, apiSessionInvalidate } from '#/shared/api/core/session/apiSessionChange';

/** Ends the session at the exchange, and then here. */
export function authLogoutMutation() {
  return mutationConfigMake({
    mutationKey: queryKeyMake(authLogoutMutation),
    mutationFn: () =>
      authSessionLeave(async () => {
        const { data } = await httpExecute<{ data: null }>({
          method: 'POST',
          url: { path: '/logout' },
        });
        // Whatever becomes of the refresh, nobody is signed in any more.
        await apiLogoutConfirmed(() => apiSessionInvalidate().catch(apiSessionDrop));
        return data;
      }),
  });
}
