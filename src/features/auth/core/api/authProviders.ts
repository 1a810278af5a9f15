/*
 * Reads, adds and removes the provider accounts linked to the user's account. Both mutations name
 * the list query in their changes instead of touching it themselves, and both send the second
 * factor's passkey and totp as separate top-level fields of the body.
 */
import type { TwoFaPayload } from '#/features/twoFa/core/TwoFaPayload';
import { fillPath } from '#/shared/api/core/contract/fillPath';
import { httpExecute } from '#/shared/api/core/http/httpExecute';
import { httpPost } from '#/shared/api/core/http/httpPost';
import { httpReadOrNull } from '#/shared/api/core/http/httpRead';
import { mutationConfigMake } from '#/shared/api/core/query/mutationConfigMake';
import { queryConfigMake } from '#/shared/api/core/query/queryConfigMake';
import { queryKeyMake } from '#/shared/api/core/query/queryKeyMake';
import type { AuthProvider } from './AuthProvider';
import type { ProviderAddBody, ProviderDeleteBody, ProviderList } from './authContract';

/** The provider accounts that open the user's account. */
export function authProviderListQuery() {
  return queryConfigMake({
    queryKey: queryKeyMake(authProviderListQuery),
    // A null answer becomes an empty object, so readers can look up a provider without checking
    // for null first. A failed read still rejects.
    queryFn: async (context) =>
      (await httpReadOrNull<ProviderList>(context, '/v2/settings/auth-connections')) ?? {},
  });
}

type ProviderAddition = { provider: AuthProvider; token: string; twoFa: TwoFaPayload };

/** Lets a provider account open the user's account from now on. */
export function authProviderAddMutation() {
  return mutationConfigMake({
    mutationKey: queryKeyMake(authProviderAddMutation),
    mutationFn: async ({ provider, token, twoFa: { passkey, totp } }: ProviderAddition) => {
      // The second factor is taken apart in the parameters, because the body has no twoFa key.
      const body: ProviderAddBody = { passkey, provider, token, totp };
      await httpPost('/v2/settings/auth-connections', body);
    },
    changes: [authProviderListQuery],
  });
}

type ProviderRemoval = { provider: AuthProvider; twoFa: TwoFaPayload };

/** From now on the provider account no longer opens the user's account. */
export function authProviderDeleteMutation() {
  return mutationConfigMake({
    mutationKey: queryKeyMake(authProviderDeleteMutation),
    mutationFn: async ({ provider, twoFa: { passkey, totp } }: ProviderRemoval) => {
      // The provider isn't part of this body, unlike when adding: it goes into the path, and the
      // body carries the second factor alone.
      const body: ProviderDeleteBody = { passkey, totp };
      // The key must match the placeholder's name: provider fills :provider in the template.
      const path = fillPath('/v2/settings/auth-connections/:provider', { provider });
      await httpExecute({ method: 'DELETE', url: { path }, body });
    },
    changes: [authProviderListQuery],
  });
}
