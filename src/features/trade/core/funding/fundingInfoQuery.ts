import { fillPath } from '#/shared/api/core/contract/fillPath';
import { apiScopeFromQuery } from '#/shared/api/core/http/apiScope';
import { httpExecute } from '#/shared/api/core/http/httpExecute';
import { queryConfigMake } from '#/shared/api/core/query/queryConfigMake';
import { queryKeyMake } from '#/shared/api/core/query/queryKeyMake';

/** How a futures market is funded. */
export type TradeFundingInfo = {
  /** Hours between two fundings. */
  fundingPeriod: number;
  /** The most and the least that a funding can take, as ratios. */
  maxFundingRate?: string;
  minFundingRate?: string;
};

export function fundingInfoQuery({ market }: { market: string }) {
  return queryConfigMake({
    queryKey: queryKeyMake(fundingInfoQuery, { market }),
    queryFn: (context) =>
      httpExecute<TradeFundingInfo>(
        {
          method: 'GET',
          url: { path: fillPath('/v2/trade/collateral/funding/info/:market', { market }) },
        },
        { scope: apiScopeFromQuery(context) },
      ),
    enabled: true,
  });
}
