import { httpExecute } from '#/shared/api/core/http/httpExecute';
import { mutationConfigMake } from '#/shared/api/core/query/mutationConfigMake';
import { queryInvalidate } from '#/shared/api/core/query/queryInvalidate';
import { queryKeyMake } from '#/shared/api/core/query/queryKeyMake';
import { apiSettingsQuery } from '#/shared/api/core/session/apiSettingsQuery';
import type { TwoFaPayload } from '../TwoFaPayload';

type Variables = {
  /** Of the new secret, when codes are turned on. */
  totp?: string;
  twoFa?: TwoFaPayload | null;
};

/** Turns the codes of the authenticator app on, or off when they are on. */
export function totpToggleMutation() {
  return mutationConfigMake({
    mutationKey: queryKeyMake(totpToggleMutation),
    mutationFn: async ({ totp, twoFa }: Variables) => {
      await httpExecute({
        method: 'POST',
        url: { path: '/v2/settings/2fa/toggle' },
        body: { passkey: twoFa?.passkey, totp: totp ?? twoFa?.totp },
      });
    },
    onSuccess: () => {
      void queryInvalidate(apiSettingsQuery());
    },
  });
}
