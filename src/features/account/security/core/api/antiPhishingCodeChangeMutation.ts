/*
 * Sends a new anti-phishing code along with the user's two-factor proof, then invalidates the
 * cached info query. A refused request throws first, so the cache is left alone when nothing has
 * changed.
 */
import type { AntiPhishingChangeBody } from '#/features/twoFa/core/api/securityContract';
import type { TwoFaPayload } from '#/features/twoFa/core/TwoFaPayload';
import { httpExecute } from '#/shared/api/core/http/httpExecute';
import { mutationConfigMake } from '#/shared/api/core/query/mutationConfigMake';
import { queryInvalidate } from '#/shared/api/core/query/queryInvalidate';
import { queryKeyMake } from '#/shared/api/core/query/queryKeyMake';
import { antiPhishingInfoQuery } from './antiPhishingInfoQuery';

type Variables = { antiPhishingCode: string; twoFa: TwoFaPayload };

export function antiPhishingCodeChangeMutation() {
  return mutationConfigMake({
    mutationKey: queryKeyMake(antiPhishingCodeChangeMutation),
    mutationFn: async ({ antiPhishingCode, twoFa: { passkey, totp } }: Variables) => {
      const body: AntiPhishingChangeBody = { antiPhishingCode, passkey, totp };
      await httpExecute({ method: 'POST', url: { path: '/v2/settings/antiPhishing' }, body });
      // Not awaited: the mutation settles once the POST has succeeded, without waiting for the
      // info to be read again.
      void queryInvalidate(antiPhishingInfoQuery());
    },
  });
}
