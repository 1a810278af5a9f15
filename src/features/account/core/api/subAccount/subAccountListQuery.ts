import { httpReadPages } from '#/shared/api/core/http/httpRead';
import { queryConfigInfiniteMake } from '#/shared/api/core/query/queryConfigInfiniteMake';
import { queryKeyMake } from '#/shared/api/core/query/queryKeyMake';
import type { SubAccount } from '../../subAccount/SubAccount';

const LIMIT = 20;

/** One without a name goes by its address. */
export const subAccountNamed = ({ email, id }: SubAccount) => ({ alias: email ?? id });

/** The user's sub-accounts, page by page. */
export function subAccountListQuery(filter: { search: string } = { search: '' }) {
  return queryConfigInfiniteMake({
    queryKey: queryKeyMake(subAccountListQuery, filter),
    ...httpReadPages<SubAccount>(
      '/v2/sub-account',
      { ...filter, limit: LIMIT },
      ['id', 'kycStatus', 'status', 'userId'],
      subAccountNamed,
    ),
  });
}
