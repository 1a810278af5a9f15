/*
 * Unlinks a provider account, confirmed by the user's second factor, and then invalidates the list
 * of linked accounts.
 */
import type { TwoFaPayload } from '#/features/twoFa/core/TwoFaPayload';
import { httpExecute } from '#/shared/api/core/http/httpExecute';
import { mutationConfigMake } from '#/shared/api/core/query/mutationConfigMake';
import { queryInvalidate } from '#/shared/api/core/query/queryInvalidate';
import { queryKeyMake } from '#/shared/api/core/query/queryKeyMake';
import type { AuthProvider } from './AuthProvider';
import type { ProviderDeleteBody } from './authContract';
import { authProviderListQuery } from './authProviderListQuery';

type Variables = { provider: AuthProvider; twoFa: TwoFaPayload };

/** From now on the provider account no longer opens the user's account. */
export function authProviderDeleteMutation() {
  return mutationConfigMake({
    mutationKey: queryKeyMake(authProviderDeleteMutation),
    mutationFn: async ({ provider, twoFa: { passkey, totp } }: Variables) => {
      const body: ProviderDeleteBody = { passkey, totp };
      // Encoding keeps the provider within one path segment: a value such as "a/b" becomes "a%2Fb"
      // and can't point to another route.
      const path = `/v2/settings/auth-connections/${encodeURIComponent(provider)}`;
      await httpExecute({ method: 'DELETE', url: { path }, body });
      // A failed request throws before this, leaving the list alone. The mutation doesn't wait for
      // the invalidation to finish.
      void queryInvalidate(authProviderListQuery());
    },
  });
}
