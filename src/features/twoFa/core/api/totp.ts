import { textFind } from '#/shared/api/core/answers/fields';
import { httpAsk } from '#/shared/api/core/http/httpAsk';
import { httpPost } from '#/shared/api/core/http/httpPost';
import { mutationConfigMake } from '#/shared/api/core/query/mutationConfigMake';
import { queryKeyMake } from '#/shared/api/core/query/queryKeyMake';
import { apiSettingsQuery } from '#/shared/api/core/session/apiSettingsQuery';
import type { TwoFaPayload } from '../TwoFaPayload';
import type { TotpSetup } from './twoFaContract';

/**
 * Exchanges name the two in their own ways, and some have the secret in the address alone. Another address
 * is that of a picture, which no authenticator app reads.
 */
export function totpSetupFind(answer: object): Partial<TotpSetup> {
  const address = textFind(answer, 'url', /ur[il]|qr|otp.?auth/i);
  const url = address?.startsWith('otpauth:') ? address : undefined;
  const secret =
    /[?&]secret=(\w+)/i.exec(url ?? '')?.[1] ?? textFind(answer, 'secret', /secret|key/i);
  return { secret, url };
}

/** Gives a new secret for an authenticator app; it counts once `totpToggleMutation` has proven it. */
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
        totpSetupFind,
      ).then((setup) => ({ ...setup, url: totpSetupFind(setup).url })),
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
