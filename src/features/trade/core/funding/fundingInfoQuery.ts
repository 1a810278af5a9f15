import { fillPath } from '#/shared/api/core/contract/fillPath';
import { httpRead } from '#/shared/api/core/http/httpRead';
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
      httpRead<TradeFundingInfo>(
        context,
        fillPath('/v2/trade/collateral/funding/info/:market', { market }),
      ),
    enabled: true,
  });
}
