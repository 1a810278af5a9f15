import type { EnumValue } from '#/shared/other/core/EnumValue';
import { sleep } from '#/shared/other/core/sleep';
import { HttpError } from '../error/HttpError';
import { apiScopeFromQuery } from '../http/apiScope';
import { HttpStatus } from '../http/HttpStatus';
import { httpExecute } from '../http/httpExecute';
import type { HttpReadContext } from '../http/httpRead';
import { queryConfigMake } from '../query/queryConfigMake';
import { queryGet } from '../query/queryGet';
import { queryKeyMake } from '../query/queryKeyMake';

export const MaintenanceStatus = { Available: 0, ServerDown: 1 } as const;
export type MaintenanceStatus = EnumValue<typeof MaintenanceStatus>;

function statusOf(error: unknown): MaintenanceStatus | undefined {
  if (!(error instanceof HttpError) || !('status' in error.data)) return undefined;
  const { status } = error.data;
  if (status < 300) return MaintenanceStatus.Available;
  const isDown = status === HttpStatus.ServiceUnavailable || status === HttpStatus.GatewayTimeout;
  return isDown ? MaintenanceStatus.ServerDown : undefined;
}

/** What a success says doesn't matter here: some services just say "OK", and call that a page. */
const request = {
  method: 'GET',
  url: { path: '/v2/health-check' },
  headers: { Accept: 'application/json,text/html' },
} as const;

/** One request may meet a server that is just being replaced. */
const SECOND_LOOK = 3_000;

async function statusAsk(context: HttpReadContext): Promise<MaintenanceStatus> {
  try {
    await httpExecute(request, { scope: apiScopeFromQuery(context) });
    return MaintenanceStatus.Available;
  } catch (error) {
    const status = statusOf(error);
    if (status === undefined) throw error;
    return status;
  }
}

/**
 * Whether the exchange is up. Any failure that says nothing about it is an error. It takes users away
 * from what they do, so it counts as down only when it is so twice.
 */
export function apiMaintenanceQuery() {
  return queryConfigMake<MaintenanceStatus>({
    queryKey: queryKeyMake(apiMaintenanceQuery),
    queryFn: async (context) => {
      const status = await statusAsk(context);
      const isNews = queryGet(apiMaintenanceQuery()) !== MaintenanceStatus.ServerDown;
      if (status === MaintenanceStatus.Available || !isNews) return status;
      await sleep(SECOND_LOOK);
      return statusAsk(context);
    },
    enabled: true,
  });
}
