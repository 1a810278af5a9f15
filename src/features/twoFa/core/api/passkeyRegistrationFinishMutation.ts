/*
 * Posts the credential that the phone has made, with a second factor beside it where one is given,
 * and runs `passkeyInvalidate` after a success.
 */
import { httpExecute } from '#/shared/api/core/http/httpExecute';
import { mutationConfigMake } from '#/shared/api/core/query/mutationConfigMake';
import { queryKeyMake } from '#/shared/api/core/query/queryKeyMake';
import type { TwoFaPayload } from '../TwoFaPayload';
import { passkeyInvalidate } from './passkeyInvalidate';
import type { PasskeyCredential, PasskeyRegistrationFinishAnswer } from './securityContract';

type Variables = PasskeyCredential & { twoFa: TwoFaPayload | null };

/** Tells the exchange of a passkey that the phone has made. */
export function passkeyRegistrationFinishMutation() {
  return mutationConfigMake({
    mutationKey: queryKeyMake(passkeyRegistrationFinishMutation),
    // `twoFa` is split off so that the spread carries the credential's fields alone. When it is
    // null, `passkey` and `totp` are both undefined.
    mutationFn: ({ twoFa, ...credential }: Variables) =>
      httpExecute<PasskeyRegistrationFinishAnswer>({
        method: 'POST',
        url: { path: '/v2/settings/passkeys/register/finish' },
        body: { ...credential, passkey: twoFa?.passkey, totp: twoFa?.totp },
      }),
    onSuccess: passkeyInvalidate,
  });
}
