// Not used yet: for withdrawals to another person's card.
import { httpRead } from '#/shared/api/core/http/httpRead';
import { queryConfigMake } from '#/shared/api/core/query/queryConfigMake';
import { queryKeyMake } from '#/shared/api/core/query/queryKeyMake';

/**
 * The values are typed `unknown`, so a caller has to check a setting before using it. No timer
 * refetches them.
 */
export function p2pWithdrawsSettingsQuery() {
  return queryConfigMake({
    queryKey: queryKeyMake(p2pWithdrawsSettingsQuery),
    queryFn: (context) => httpRead<Record<string, unknown>>(context, '/v2/p2p/withdraws/settings'),
    refetchInterval: false,
  });
}
