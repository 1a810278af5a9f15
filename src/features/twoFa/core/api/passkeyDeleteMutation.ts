/*
 * Deletes one passkey with the user's proof, then refreshes the passkey list and the settings
 * through `passkeyInvalidate`.
 */
import { httpExecute } from '#/shared/api/core/http/httpExecute';
import { mutationConfigMake } from '#/shared/api/core/query/mutationConfigMake';
import { queryKeyMake } from '#/shared/api/core/query/queryKeyMake';
import type { TwoFaPayload } from '../TwoFaPayload';
import { passkeyInvalidate } from './passkeyInvalidate';

export function passkeyDeleteMutation() {
  return mutationConfigMake({
    mutationKey: queryKeyMake(passkeyDeleteMutation),
    mutationFn: async ({ id, twoFa }: { id: string; twoFa: TwoFaPayload }) => {
      // The id is encoded to stay a single path segment, even with a `/` in it. A rejection here
      // skips the refresh.
      await httpExecute({
        method: 'DELETE',
        url: { path: `/v2/settings/passkeys/${encodeURIComponent(id)}` },
        body: { passkey: twoFa.passkey, totp: twoFa.totp },
      });
    },
    onSuccess: passkeyInvalidate,
  });
}
