import type { PublicKeyAnswer } from '#/features/auth/core/api/authContract';
import { httpRead } from '#/shared/api/core/http/httpRead';
import { queryConfigMake } from '#/shared/api/core/query/queryConfigMake';
import { queryKeyMake } from '#/shared/api/core/query/queryKeyMake';

/** The key for credentials that only the exchange can read: 32 bytes as Base64. */
export function getPublicKeyQuery() {
  return queryConfigMake({
    queryKey: queryKeyMake(getPublicKeyQuery),
    queryFn: async (context) => {
      const data = await httpRead<PublicKeyAnswer>(context, '/api/v1/encryption/get-public-key');
      return data.key;
    },
    enabled: true,
  });
}
