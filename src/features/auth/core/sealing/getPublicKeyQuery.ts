import type { PublicKeyAnswer } from '#/features/auth/core/api/authContract';
import { apiScopeFromQuery } from '#/shared/api/core/http/apiScope';
import { httpExecute } from '#/shared/api/core/http/httpExecute';
import { queryConfigMake } from '#/shared/api/core/query/queryConfigMake';
import { queryKeyMake } from '#/shared/api/core/query/queryKeyMake';

/** The key for credentials that only the exchange can read: 32 bytes as Base64. */
export function getPublicKeyQuery() {
  return queryConfigMake({
    queryKey: queryKeyMake(getPublicKeyQuery, {}),
    queryFn: async (context) => {
      const { data } = await httpExecute<PublicKeyAnswer>(
        { method: 'GET', url: { path: '/api/v1/encryption/get-public-key' } },
        { scope: apiScopeFromQuery(context) },
      );
      return data.key;
    },
    enabled: true,
  });
}
