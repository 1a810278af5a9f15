import type { QueryKey } from '@tanstack/react-query';
import { fillPath } from '#/shared/api/core/contract/fillPath';
import { apiScopeFromQuery } from '#/shared/api/core/http/apiScope';
import { httpExecute } from '#/shared/api/core/http/httpExecute';
import { httpReadPages } from '#/shared/api/core/http/httpRead';
import type { HttpSearchParams } from '#/shared/api/core/http/httpRequest';
import { queryConfigInfiniteMake } from '#/shared/api/core/query/queryConfigInfiniteMake';
import { queryConfigMake } from '#/shared/api/core/query/queryConfigMake';
import { DURATION_SECOND } from '#/shared/time/duration';

const MINING_POOL_PERFORMANCE_CHART_REFETCH_INTERVAL = 15 * DURATION_SECOND;

/** Query options of a list: it must not be older than the live figure that leads to it. */
export const FRESH = { staleTime: 0 };
/** Query options of what is followed while it is in view. */
export const LIVE = { ...FRESH, refetchInterval: MINING_POOL_PERFORMANCE_CHART_REFETCH_INTERVAL };

/** Whose data is wanted: an account of the user's own, or one that a watcher link opens. */
export type MiningPoolBy = { accountName: string; linkId?: string };

/** A path of the pool. Names and ids each stay one segment. */
export function miningPoolPath(template: string, values: Record<string, string> = {}): string {
  return fillPath(`/v2/mining-pool${template}`, values);
}

export function accountPath(accountName: string, rest = ''): string {
  return miningPoolPath('/accounts/:accountName', { accountName }) + rest;
}

export function linkPath(linkId: string, rest: string): string {
  return miningPoolPath('/watcher-links/:linkId', { linkId }) + rest;
}

type Url = { path: string; searchParams?: HttpSearchParams };

export function urlBy(
  { accountName, linkId }: MiningPoolBy,
  rest: string,
  searchParams?: HttpSearchParams,
): Url {
  return linkId
    ? { path: linkPath(linkId, rest), searchParams: { ...searchParams, accountName } }
    : { path: accountPath(accountName, rest), searchParams };
}

type PoolReading<Data> = { isForUsers?: boolean; read?: (answer: Data) => Data };

/** A read that anybody may ask for, unless it is for users: the exchange checks owner and link. */
export function poolQuery<Data>(
  queryKey: QueryKey,
  url: Url | (() => Url),
  { isForUsers = false, read = (answer) => answer }: PoolReading<Data> = {},
) {
  return queryConfigMake({
    queryKey,
    queryFn: async (context) => {
      const request = { method: 'GET', url: typeof url === 'function' ? url() : url } as const;
      const scope = apiScopeFromQuery(context);
      return read(await httpExecute<Data>(request, { scope }));
    },
    enabled: ({ isLoggedIn }) => isLoggedIn || !isForUsers,
  });
}

export function poolPagedQuery<Row extends object>(
  queryKey: QueryKey,
  { path, searchParams }: Url,
  limit: number,
) {
  return queryConfigInfiniteMake({
    queryKey,
    ...httpReadPages<Row>(path, { ...searchParams, limit }),
    enabled: true,
  });
}
