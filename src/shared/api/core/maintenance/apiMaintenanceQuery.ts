import type { EnumValue } from '#/shared/other/core/EnumValue';
import { HttpError } from '../error/HttpError';
import { HttpStatus } from '../http/HttpStatus';
import { httpRead } from '../http/httpRead';
import { queryConfigMake } from '../query/queryConfigMake';
import { queryKeyMake } from '../query/queryKeyMake';

export const MaintenanceStatus = { Available: 0, ServerDown: 1 } as const;
export type MaintenanceStatus = EnumValue<typeof MaintenanceStatus>;

function statusOf(error: unknown): MaintenanceStatus | undefined {
  if (!(error instanceof HttpError) || !('status' in error.data)) return undefined;
  const { status } = error.data;
  // What a success says doesn't matter here: some services just say "OK".
  if (status < 300) return MaintenanceStatus.Available;
  const isDown = status === HttpStatus.ServiceUnavailable || status === HttpStatus.GatewayTimeout;
  return isDown ? MaintenanceStatus.ServerDown : undefined;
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
        const status = statusOf(error);
        if (status === undefined) throw error;
        return status;
      }
    },
    enabled: true,
  });
}
