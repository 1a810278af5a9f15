import { httpRead } from '#/shared/api/core/http/httpRead';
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
      httpRead<Page<SubAccount>>(context, '/v2/sub-account', {
        ...filter,
        limit: LIMIT,
        offset: context.pageParam,
      }),
    initialPageParam: 0,
    getNextPageParam,
    enabled: ({ isLoggedIn }) => isLoggedIn,
  });
}
