import { AccountKycStatus } from '#/features/kyc/core/AccountKycStatus';
import { httpReadPages } from '#/shared/api/core/http/httpRead';
import { queryConfigInfiniteMake } from '#/shared/api/core/query/queryConfigInfiniteMake';
import { queryKeyMake } from '#/shared/api/core/query/queryKeyMake';
import { type SubAccount, SubAccountStatus } from '../../subAccount/SubAccount';

const LIMIT = 20;

export function subAccountPages(searchParams: { limit: number; search: string }) {
  return httpReadPages<SubAccount>(
    '/v2/sub-account',
    searchParams,
    ['id', 'userId'],
    // One without a name goes by its address. A state that isn't told keeps nobody from their money: what
    // can't be done, the exchange refuses.
    ({ email, id }) => ({
      alias: email ?? id,
      kycStatus: AccountKycStatus.Shared,
      status: SubAccountStatus.Active,
    }),
  );
}

/** The user's sub-accounts, page by page. */
export function subAccountListQuery(filter: { search: string } = { search: '' }) {
  return queryConfigInfiniteMake({
    queryKey: queryKeyMake(subAccountListQuery, filter),
    ...subAccountPages({ ...filter, limit: LIMIT }),
  });
}
