/*
 * Posts the second factor, invalidates the local session state and only then hands the server's
 * result to the caller.
 */
import { httpPost } from '#/shared/api/core/http/httpPost';
import { mutationConfigMake } from '#/shared/api/core/query/mutationConfigMake';
import { queryKeyMake } from '#/shared/api/core/query/queryKeyMake';
import { apiSessionInvalidate } from '#/shared/api/core/session/apiSessionChange';
import type { LoginResult, TwoFaValidateBody } from './authContract';

/** The second factor of a sign-in, which opens the session. */
export function authValidateTwoFaMutation() {
  return mutationConfigMake({
    mutationKey: queryKeyMake(authValidateTwoFaMutation),
    mutationFn: async (body: TwoFaValidateBody) => {
      const data = await httpPost<LoginResult>('/v2/2fa/validate', body, {
        acts: false,
        session: 'opens',
      });
      // Awaited before the return, so whoever receives the result can count on this step being
      // over. If it rejects, the caller gets no result.
      await apiSessionInvalidate();
      return data;
    },
    changes: [],
  });
}
