import type { OAuthClientAnswer } from '#/features/twoFa/core/api/securityContract';
import { httpReadData } from '#/shared/api/core/http/httpRead';
import { queryConfigMake } from '#/shared/api/core/query/queryConfigMake';
import { queryKeyMake } from '#/shared/api/core/query/queryKeyMake';

type Params = { clientId: string; scope?: string };

/** Who asks for access, and for what. */
export function oauthClientQuery({ clientId, scope }: Params) {
  return queryConfigMake({
    queryKey: queryKeyMake(oauthClientQuery, { clientId, scope }),
    queryFn: (context) =>
      httpReadData<OAuthClientAnswer['data']>(context, '/v2/auth/client', {
        clientId,
        scope,
      }),
    enabled: ({ isLoggedIn }) => isLoggedIn,
  });
}
