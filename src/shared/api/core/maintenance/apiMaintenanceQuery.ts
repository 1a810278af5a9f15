import type { EnumValue } from '#/shared/other/core/EnumValue';
import { HttpError } from '../error/HttpError';
import { HttpStatus } from '../http/HttpStatus';
import { httpRead } from '../http/httpRead';
import { queryConfigMake } from '../query/queryConfigMake';
import { queryKeyMake } from '../query/queryKeyMake';

export const MaintenanceStatus = { Available: 0, ServerDown: 1 } as const;
export type MaintenanceStatus = EnumValue<typeof MaintenanceStatus>;

function isServerDown(error: unknown): boolean {
  if (!(error instanceof HttpError) || !('status' in error.data)) return false;
  const { status } = error.data;
  return status === HttpStatus.ServiceUnavailable || status === HttpStatus.GatewayTimeout;
}

/** Whether the exchange is up. Any failure that says nothing about it is an error. */
export function apiMaintenanceQuery() {
  return queryConfigMake<MaintenanceStatus>({
    queryKey: queryKeyMake(apiMaintenanceQuery),
    queryFn: async (context) => {
      try {
        await httpRead(context, '/v2/health-check');
        return MaintenanceStatus.Available;
      } catch (error) {
        if (isServerDown(error)) return MaintenanceStatus.ServerDown;
        throw error;
      }
    },
    enabled: true,
  });
}
