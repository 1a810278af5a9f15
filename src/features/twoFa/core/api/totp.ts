import { httpAsk } from '#/shared/api/core/http/httpAsk';
import { httpPost } from '#/shared/api/core/http/httpPost';
import { mutationConfigMake } from '#/shared/api/core/query/mutationConfigMake';
import { queryKeyMake } from '#/shared/api/core/query/queryKeyMake';
import { apiSettingsQuery } from '#/shared/api/core/session/apiSettingsQuery';
import type { TwoFaPayload } from '../TwoFaPayload';
import type { TotpSetup } from './twoFaContract';

/**
 * Gives a new secret for an authenticator app; it counts once `totpToggleMutation` has proven it. An
 * answer may have it in the address for the QR code alone.
 */
export function totpGenerateMutation() {
  return mutationConfigMake({
    mutationKey: queryKeyMake(totpGenerateMutation),
    mutationFn: ({ twoFa }: { twoFa?: TwoFaPayload }) =>
      httpAsk<TotpSetup>(
        {
          method: 'POST',
          url: { path: '/v2/settings/2fa/generate' },
          body: { passkey: twoFa?.passkey },
        },
        ['secret'],
        ({ url = '' }) => ({ secret: /[?&]secret=(\w+)/i.exec(url)?.[1] }),
      ),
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
    mutationFn: ({ totp, twoFa }: Variables) =>
      httpPost('/v2/settings/2fa/toggle', {
        passkey: twoFa?.passkey,
        totp: totp ?? twoFa?.totp,
      }),
    changes: [apiSettingsQuery],
  });
}
