import { httpRead } from '#/shared/api/core/http/httpRead';
import { queryConfigMake } from '#/shared/api/core/query/queryConfigMake';
import { queryKeyMake } from '#/shared/api/core/query/queryKeyMake';

/** Whether the user pays less for having come through an affiliate. */
export function affiliateHasActiveDiscountQuery() {
  return queryConfigMake({
    queryKey: queryKeyMake(affiliateHasActiveDiscountQuery),
    queryFn: (context) => httpRead<boolean>(context, '/v2/affiliate/has-discount'),
    refetchInterval: false,
  });
}
