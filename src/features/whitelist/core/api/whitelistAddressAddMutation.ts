/*
 * Sends a new whitelist address together with its two-factor codes, then has the whitelist
 * settings invalidated.
 */
import type { WhitelistAddressAddBody } from '#/features/twoFa/core/api/securityContract';
import type { TwoFaPayload } from '#/features/twoFa/core/TwoFaPayload';
import { httpExecute } from '#/shared/api/core/http/httpExecute';
import { mutationConfigMake } from '#/shared/api/core/query/mutationConfigMake';
import { queryInvalidate } from '#/shared/api/core/query/queryInvalidate';
import { queryKeyMake } from '#/shared/api/core/query/queryKeyMake';
import { whitelistSettingsQuery } from './whitelistSettingsQuery';

/**
 * The codes are left out of the top level because callers pass them grouped as `twoFa`.
 */
type Variables = Omit<WhitelistAddressAddBody, 'code' | 'passkey' | 'totp'> & {
  twoFa: TwoFaPayload;
};

export function whitelistAddressAddMutation() {
  return mutationConfigMake({
    mutationKey: queryKeyMake(whitelistAddressAddMutation),
    mutationFn: async ({ twoFa: { code, passkey, totp }, ...address }: Variables) => {
      // The nested codes are flattened to sit beside the address fields, as the body's type wants
      // them.
      const body: WhitelistAddressAddBody = { ...address, code, passkey, totp };
      await httpExecute({ method: 'POST', url: { path: '/v2/settings/whitelist/address' }, body });
      // Not awaited, so the mutation ends without waiting for the invalidation; a failed request
      // never gets here.
      void queryInvalidate(whitelistSettingsQuery());
    },
  });
}
