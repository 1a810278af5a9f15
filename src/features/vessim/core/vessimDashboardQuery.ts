import { apiScopeFromQuery } from '#/shared/api/core/http/apiScope';
import { httpExecute } from '#/shared/api/core/http/httpExecute';
import { queryConfigMake } from '#/shared/api/core/query/queryConfigMake';
import { queryKeyMake } from '#/shared/api/core/query/queryKeyMake';
import type { VessimDashboardData } from './vessimRecords';

export const VESSIM_PATH = '/v2/kx-vessim';
export const VESSIM_REFETCH_INTERVAL = 10_000;

export function vessimDashboardQuery() {
  return queryConfigMake({
    queryKey: queryKeyMake(vessimDashboardQuery),
    queryFn: async (context) => {
      const { data } = await httpExecute<{ data: VessimDashboardData }>(
        { method: 'GET', url: { path: VESSIM_PATH } },
        { scope: apiScopeFromQuery(context) },
      );
      return data;
    },
    enabled: ({ isLoggedIn }) => isLoggedIn,
    gcTime: 0,
    refetchInterval: VESSIM_REFETCH_INTERVAL,
  });
}
