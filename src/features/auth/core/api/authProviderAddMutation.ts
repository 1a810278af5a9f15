/*
 * Links a provider account by posting its token with the user's second factor, then invalidates
 * the list of linked accounts so that it doesn't keep showing the old state.
 */
import type { TwoFaPayload } from '#/features/twoFa/core/TwoFaPayload';
import { httpExecute } from '#/shared/api/core/http/httpExecute';
import { mutationConfigMake } from '#/shared/api/core/query/mutationConfigMake';
import { queryInvalidate } from '#/shared/api/core/query/queryInvalidate';
import { queryKeyMake } from '#/shared/api/core/query/queryKeyMake';
import type { AuthProvider } from './AuthProvider';
import type { ProviderAddBody } from './authContract';
import { authProviderListQuery } from './authProviderListQuery';

type Variables = { provider: AuthProvider; token: string; twoFa: TwoFaPayload };

/** Lets a provider account open the user's account from now on. */
export function authProviderAddMutation() {
  return mutationConfigMake({
    mutationKey: queryKeyMake(authProviderAddMutation),
    mutationFn: async ({ provider, token, twoFa: { passkey, totp } }: Variables) => {
      const body: ProviderAddBody = { passkey, provider, token, totp };
      await httpExecute({ method: 'POST', url: { path: '/v2/settings/auth-connections' }, body });
      // Reached only when the request succeeded, since a rejection leaves the function above. It
      // isn't awaited, so the mutation may finish before the list is up to date.
      void queryInvalidate(authProviderListQuery());
    },
  });
}
