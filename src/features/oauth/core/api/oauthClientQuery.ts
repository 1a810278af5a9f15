import { httpRead } from '#/shared/api/core/http/httpRead';
import { queryConfigMake } from '#/shared/api/core/query/queryConfigMake';
import { queryKeyMake } from '#/shared/api/core/query/queryKeyMake';

export type OAuthScope = { scope_name: string; scope_description: string };

export type OAuthClient = {
  client_name: string;
  client_description: string;
  /** The consent belongs to the client's request for an API key. */
  is_api_key: boolean;
  scopes: OAuthScope[];
};

/** `scope`: names parted by blanks. */
type Params = { clientId: string; scope?: string };

/** Who asks for access, and for what. */
export function oauthClientQuery({ clientId, scope }: Params) {
  return queryConfigMake({
    queryKey: queryKeyMake(oauthClientQuery, { clientId, scope }),
    queryFn: (context) =>
      httpRead<OAuthClient>(context, '/v2/auth/client', {
        clientId,
        scope,
      }),
    refetchInterval: false,
  });
}
