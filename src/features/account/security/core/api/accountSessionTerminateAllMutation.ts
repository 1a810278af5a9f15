/*
 * Describes the request that ends the other sessions and then marks the session list as outdated.
 */
import { httpExecute } from '#/shared/api/core/http/httpExecute';
import { mutationConfigMake } from '#/shared/api/core/query/mutationConfigMake';
import { queryInvalidate } from '#/shared/api/core/query/queryInvalidate';
import { queryKeyMake } from '#/shared/api/core/query/queryKeyMake';
import { accountSessionListQuery } from './accountSessionListQuery';

/** Signs every other device out. */
export function accountSessionTerminateAllMutation() {
  return mutationConfigMake({
    mutationKey: queryKeyMake(accountSessionTerminateAllMutation),
    mutationFn: async () => {
      await httpExecute({ method: 'POST', url: { path: '/v2/settings/session/terminate' } });
      // Reached only when the request succeeded. It isn't awaited, so the mutation resolves
      // without waiting for the list to load again.
      void queryInvalidate(accountSessionListQuery());
    },
  });
}
