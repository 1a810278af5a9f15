import { apiScopeFromQuery } from '#/shared/api/core/http/apiScope';
import { httpExecute } from '#/shared/api/core/http/httpExecute';
import { getNextPageParam, type Page } from '#/shared/api/core/query/page';
import { queryConfigInfiniteMake } from '#/shared/api/core/query/queryConfigInfiniteMake';
import { queryKeyMake } from '#/shared/api/core/query/queryKeyMake';
import type { SubAccount } from '../../subAccount/SubAccount';

const LIMIT = 20;

/** The user's sub-accounts, page by page. */
export function subAccountListQuery(filter: { search: string } = { search: '' }) {
  return queryConfigInfiniteMake({
    queryKey: queryKeyMake(subAccountListQuery, filter),
    queryFn: (context) =>
      httpExecute<Page<SubAccount>>(
        {
          method: 'GET',
          url: {
            path: '/v2/sub-account',
            searchParams: { ...filter, limit: LIMIT, offset: context.pageParam },
          },
        },
        { scope: apiScopeFromQuery(context) },
      ),
    initialPageParam: 0,
    getNextPageParam,
    enabled: ({ isLoggedIn }) => isLoggedIn,
  });
}
