/*
 * Deletes one whitelist address, then has the whitelist settings invalidated.
 */
import type { WhitelistAddress } from '#/features/twoFa/core/api/securityContract';
import { httpExecute } from '#/shared/api/core/http/httpExecute';
import { mutationConfigMake } from '#/shared/api/core/query/mutationConfigMake';
import { queryInvalidate } from '#/shared/api/core/query/queryInvalidate';
import { queryKeyMake } from '#/shared/api/core/query/queryKeyMake';
import { whitelistSettingsQuery } from './whitelistSettingsQuery';

export function whitelistAddressDeleteMutation() {
  return mutationConfigMake({
    mutationKey: queryKeyMake(whitelistAddressDeleteMutation),
    // Takes the address together with its ticker, as the same address may be listed for several;
    // both travel in the query string, not in a body.
    mutationFn: async ({ address, ticker }: Pick<WhitelistAddress, 'address' | 'ticker'>) => {
      await httpExecute({
        method: 'DELETE',
        url: { path: '/v2/settings/whitelist/address', searchParams: { address, ticker } },
      });
      // Reached only when the request succeeds, and not waited for.
      void queryInvalidate(whitelistSettingsQuery());
    },
  });
}
