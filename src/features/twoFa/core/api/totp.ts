import { httpExecute } from '#/shared/api/core/http/httpExecute';
import { mutationConfigMake } from '#/shared/api/core/query/mutationConfigMake';
import { queryKeyMake } from '#/shared/api/core/query/queryKeyMake';
import { apiSettingsQuery } from '#/shared/api/core/session/apiSettingsQuery';
import type { TwoFaPayload } from '../TwoFaPayload';
import type { TotpGenerateAnswer } from './twoFaContract';

/** Gives a new secret for an authenticator app; it counts once `totpToggleMutation` has proven it. */
export function totpGenerateMutation() {
  return mutationConfigMake({
    mutationKey: queryKeyMake(totpGenerateMutation),
    mutationFn: ({ twoFa }: { twoFa?: TwoFaPayload }) =>
      httpExecute<TotpGenerateAnswer>({
        method: 'POST',
        acts: false,
        url: { path: '/v2/settings/2fa/generate' },
        body: { passkey: twoFa?.passkey },
      }),
    changes: [apiSettingsQuery],
  });
}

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
    changes: [apiSettingsQuery],
  });
}
