/*
 * Sends the request that flips the whitelist, then has its settings invalidated.
 */
import type { TwoFaFields } from '#/features/twoFa/core/api/securityContract';
import { httpExecute } from '#/shared/api/core/http/httpExecute';
import { mutationConfigMake } from '#/shared/api/core/query/mutationConfigMake';
import { queryInvalidate } from '#/shared/api/core/query/queryInvalidate';
import { queryKeyMake } from '#/shared/api/core/query/queryKeyMake';
import { whitelistSettingsQuery } from './whitelistSettingsQuery';

/** Turns the whitelist on, or off when it is on. */
export function whitelistEnableMutation() {
  return mutationConfigMake({
    mutationKey: queryKeyMake(whitelistEnableMutation),
    mutationFn: async ({ passkey, totp }: TwoFaFields) => {
      // Only these two fields are copied, so anything else on the passed object stays out of the
      // body. The wanted state isn't among them: sending the request twice would undo the first.
      const body: TwoFaFields = { passkey, totp };
      await httpExecute({ method: 'POST', url: { path: '/v2/settings/whitelist' }, body });
      void queryInvalidate(whitelistSettingsQuery());
    },
  });
}
