import { httpReadPages } from '#/shared/api/core/http/httpRead';
import { queryConfigInfiniteMake } from '#/shared/api/core/query/queryConfigInfiniteMake';
import { queryKeyMake } from '#/shared/api/core/query/queryKeyMake';
import type { SubAccount } from '../../subAccount/SubAccount';

const LIMIT = 20;

export function subAccountPages(searchParams: { limit: number; search: string }) {
  return httpReadPages<SubAccount>(
    '/v2/sub-account',
    searchParams,
    ['id', 'kycStatus', 'status', 'userId'],
    // One without a name goes by its address.
    ({ email, id }) => ({ alias: email ?? id }),
  );
}

/** The user's sub-accounts, page by page. */
export function subAccountListQuery(filter: { search: string } = { search: '' }) {
  return queryConfigInfiniteMake({
    queryKey: queryKeyMake(subAccountListQuery, filter),
    ...subAccountPages({ ...filter, limit: LIMIT }),
  });
}
