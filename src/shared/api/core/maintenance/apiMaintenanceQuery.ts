import { HttpError } from '../error/HttpError';
import { apiScopeFromQuery } from '../http/apiScope';
import { httpExecute } from '../http/httpExecute';
import { queryConfigMake } from '../query/queryConfigMake';
import { queryKeyMake } from '../query/queryKeyMake';

export const MaintenanceStatus = { Available: 0, ServerDown: 1 } as const;
export type MaintenanceStatus = (typeof MaintenanceStatus)[keyof typeof MaintenanceStatus];

const STATUS_SERVICE_UNAVAILABLE = 503;
const STATUS_GATEWAY_TIMEOUT = 504;

function isServerDown(error: unknown): boolean {
  if (!(error instanceof HttpError) || !('status' in error.data)) return false;
  const { status } = error.data;
  return status === STATUS_SERVICE_UNAVAILABLE || status === STATUS_GATEWAY_TIMEOUT;
}

/** Whether the exchange is up. Any failure that says nothing about it is an error. */
export function apiMaintenanceQuery() {
  return queryConfigMake<MaintenanceStatus>({
    queryKey: queryKeyMake(apiMaintenanceQuery),
    queryFn: async (context) => {
      try {
        await httpExecute(
          { method: 'GET', url: { path: '/v2/health-check' } },
          { scope: apiScopeFromQuery(context) },
        );
        return MaintenanceStatus.Available;
      } catch (error) {
        if (isServerDown(error)) return MaintenanceStatus.ServerDown;
        throw error;
      }
    },
    enabled: true,
  });
}
