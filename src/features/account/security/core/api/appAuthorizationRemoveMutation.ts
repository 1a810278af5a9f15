/*
 * Posts a revocation, invalidates the cached list of authorized applications and returns the
 * answer's `data`.
 */
import type { AppAuthorizationRevokeBody } from '#/features/twoFa/core/api/securityContract';
import { httpExecute } from '#/shared/api/core/http/httpExecute';
import { mutationConfigMake } from '#/shared/api/core/query/mutationConfigMake';
import { queryInvalidate } from '#/shared/api/core/query/queryInvalidate';
import { queryKeyMake } from '#/shared/api/core/query/queryKeyMake';
import { appAuthorizationTokensQuery } from './appAuthorizationTokensQuery';

/** Takes access back: from one grant, from one application, or from all of them. */
export function appAuthorizationRemoveMutation() {
  return mutationConfigMake({
    mutationKey: queryKeyMake(appAuthorizationRemoveMutation),
    // The body goes out exactly as the caller built it, so the caller decides how much access is
    // taken back.
    mutationFn: async (body: AppAuthorizationRevokeBody) => {
      const { data } = await httpExecute<{ data: unknown }>({
        method: 'POST',
        url: { path: '/v2/auth/revoke' },
        body,
      });
      // Reached only after a successful request, and not awaited, so the caller gets its result
      // before the list is renewed.
      void queryInvalidate(appAuthorizationTokensQuery());
      return data;
    },
  });
}
