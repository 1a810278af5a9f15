/*
 * Builds the mutation that posts the provider, its token and the code, and answers how far the
 * sign-in has come.
 */
import { httpPost } from '#/shared/api/core/http/httpPost';
import { mutationConfigMake } from '#/shared/api/core/query/mutationConfigMake';
import { queryKeyMake } from '#/shared/api/core/query/queryKeyMake';
import { apiSessionInvalidate } from '#/shared/api/core/session/apiSessionChange';
import type { LoginResult, ProviderLinkBody } from './authContract';

/** Links the account that has the provider account's e-mail, with the code sent to it. */
export function authAccountConnectMutation() {
  return mutationConfigMake({
    mutationKey: queryKeyMake(authAccountConnectMutation),
    mutationFn: async (body: ProviderLinkBody) => {
      const data = await httpPost<LoginResult>('/v2/connection/auth/link', body, {
        acts: false,
        session: 'opens',
      });
      // Awaited before the answer is returned, so callers go on only once the invalidation has
      // finished. If it rejects, the mutation fails too.
      await apiSessionInvalidate();
      return data;
    },
    changes: [],
  });
}
