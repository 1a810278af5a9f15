import { httpRead } from '#/shared/api/core/http/httpRead';
import { queryConfigMake } from '#/shared/api/core/query/queryConfigMake';
import { queryKeyMake } from '#/shared/api/core/query/queryKeyMake';

export type OAuthScope = { scope_name: string; scope_description?: string };

export type OAuthClient = {
  client_name: string;
  client_description?: string;
  /** The consent belongs to the client's request for an API key. */
  is_api_key?: boolean;
  scopes: OAuthScope[];
};

/** `scope`: names parted by blanks. */
type Params = { clientId: string; scope?: string };

/** Who asks for access, and for what. */
export function oauthClientQuery({ clientId, scope }: Params) {
  return queryConfigMake({
    queryKey: queryKeyMake(oauthClientQuery, { clientId, scope }),
    queryFn: async (context): Promise<OAuthClient> => {
      const search = { clientId, scope };
      const client = await httpRead<OAuthClient>(context, '/v2/auth/client', search);
      // An exchange that doesn't explain the scopes grants those of the link.
      const asked = scope?.split(' ').filter(Boolean) ?? [];
      return { ...client, scopes: client.scopes ?? asked.map((name) => ({ scope_name: name })) };
    },
    refetchInterval: false,
  });
}
