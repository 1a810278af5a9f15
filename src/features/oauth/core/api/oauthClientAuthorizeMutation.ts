import type {
  OAuthAuthorizeAnswer,
  OAuthAuthorizeBody,
} from '#/features/twoFa/core/api/securityContract';
import { httpExecute } from '#/shared/api/core/http/httpExecute';
import { mutationConfigMake } from '#/shared/api/core/query/mutationConfigMake';
import { queryKeyMake } from '#/shared/api/core/query/queryKeyMake';

/** Grants or refuses an application its access; the answer leads back to it. */
export function oauthClientAuthorizeMutation() {
  return mutationConfigMake({
    mutationKey: queryKeyMake(oauthClientAuthorizeMutation),
    mutationFn: async (body: OAuthAuthorizeBody) => {
      const { data } = await httpExecute<OAuthAuthorizeAnswer>({
        method: 'POST',
        url: { path: '/v2/auth/authorize' },
        body,
      });
      return data;
    },
  });
}
