import { httpPost } from '#/shared/api/core/http/httpPost';
import { mutationConfigMake } from '#/shared/api/core/query/mutationConfigMake';
import { queryKeyMake } from '#/shared/api/core/query/queryKeyMake';
import type { OAuthScope } from './oauthClientQuery';

type OAuthAuthorizeBody = {
  /** The other parameters of the link, as they came: `redirect_uri`, `state`, `response_type` … */
  [parameter: string]: unknown;
  allowed: boolean;
  clientId: string;
  scopes: OAuthScope[];
  userToken: string;
};

/** Leads back to the client; taken from the client's registration, never from the link alone. */
type OAuthAuthorizeAnswer = { redirectUrl: string };

/** Grants or refuses an application its access; the answer leads back to it. */
export function oauthClientAuthorizeMutation() {
  return mutationConfigMake({
    mutationKey: queryKeyMake(oauthClientAuthorizeMutation),
    mutationFn: (body: OAuthAuthorizeBody) =>
      httpPost<OAuthAuthorizeAnswer>('/v2/auth/authorize', body),
    changes: [],
  });
}
