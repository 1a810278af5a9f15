import {
  type ApiKey,
  type ApiKeyEndpoint,
  type ApiKeyEndpointGroup,
  apiKeyListQuery,
} from '#/features/account/core/api/apiKeys/apiKeys';
import type { TwoFaPayload } from '#/features/twoFa/core/TwoFaPayload';
import { httpPost } from '#/shared/api/core/http/httpPost';
import { httpRead } from '#/shared/api/core/http/httpRead';
import { mutationConfigMake } from '#/shared/api/core/query/mutationConfigMake';
import { queryConfigMake } from '#/shared/api/core/query/queryConfigMake';
import { queryKeyMake } from '#/shared/api/core/query/queryKeyMake';

const PATH = '/v2/auth/partner-key';

/** What a partner asks for. The addresses are the exchange's word, never the link's. */
export type OAuthApiKeyPartnerRequest = {
  requestId: string;
  partnerName: string;
  groups: ApiKeyEndpointGroup[];
  isCreated?: boolean;
  /** Where the partner expects a user who has agreed, and one who hasn't. */
  redirectUrl?: string;
  declineUrl?: string;
};

export function oauthApiKeyRequestQuery({ partnerLink }: { partnerLink: string }) {
  return queryConfigMake({
    queryKey: queryKeyMake(oauthApiKeyRequestQuery, { partnerLink }),
    queryFn: (context) => httpRead<OAuthApiKeyPartnerRequest>(context, PATH, { partnerLink }),
    enabled: ({ isLoggedIn }) => isLoggedIn && partnerLink !== '',
    // A link that is opened again may have been used or have expired.
    gcTime: 0,
  });
}

type CreateVariables = {
  partnerLink: string;
  requestId: string;
  termsAccepted: boolean;
  title: string;
  twoFa: TwoFaPayload;
  urls: ApiKeyEndpoint[];
};

/** The exchange hands the secret to the partner itself. */
export function apiKeyCreatePartnerMutation() {
  return mutationConfigMake({
    mutationKey: queryKeyMake(apiKeyCreatePartnerMutation),
    mutationFn: ({ twoFa: { passkey, totp }, ...fields }: CreateVariables) =>
      httpPost<ApiKey>(PATH, { ...fields, passkey, totp }),
    changes: [apiKeyListQuery],
  });
}
