import { apiScopeFromQuery } from '#/shared/api/core/http/apiScope';
import { httpExecute } from '#/shared/api/core/http/httpExecute';
import { queryConfigMake } from '#/shared/api/core/query/queryConfigMake';
import { queryKeyMake } from '#/shared/api/core/query/queryKeyMake';

/** Whether the user pays less for having come through an affiliate. */
export function affiliateHasActiveDiscountQuery() {
  return queryConfigMake({
    queryKey: queryKeyMake(affiliateHasActiveDiscountQuery),
    queryFn: async (context) => {
      const { data } = await httpExecute<{ data: boolean }>(
        { method: 'GET', url: { path: '/v2/affiliate/has-discount' } },
        { scope: apiScopeFromQuery(context) },
      );
      return data;
    },
    enabled: ({ isLoggedIn }) => isLoggedIn,
  });
}
