import { httpRead } from '#/shared/api/core/http/httpRead';
import { queryConfigMake } from '#/shared/api/core/query/queryConfigMake';
import { queryKeyMake } from '#/shared/api/core/query/queryKeyMake';
import type { VessimDashboardData } from './vessimRecords';

export const VESSIM_PATH = '/v2/kx-vessim';
export const VESSIM_REFETCH_INTERVAL = 10_000;

export function vessimDashboardQuery() {
  return queryConfigMake({
    queryKey: queryKeyMake(vessimDashboardQuery),
    queryFn: (context) => httpRead<VessimDashboardData>(context, VESSIM_PATH),
    gcTime: 0,
    refetchInterval: VESSIM_REFETCH_INTERVAL,
  });
}
