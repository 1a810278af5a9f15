import { marketListQuery } from '#/features/markets/core/market/api/marketListQuery';
import { marketCacheGetValues } from '#/features/markets/core/market/marketCache';
import { apiScopeFromQuery } from '#/shared/api/core/http/apiScope';
import { httpRead } from '#/shared/api/core/http/httpRead';
import type { QueryConfig } from '#/shared/api/core/query/queryConfig';
import { queryConfigRealtimeMake } from '#/shared/api/core/query/queryConfigRealtimeMake';
import { queryDependsOn } from '#/shared/api/core/query/queryDependsOn';
import { queryKeyMake } from '#/shared/api/core/query/queryKeyMake';
import { tradeMarginFigureFeed } from './tradeMarginFigureFeed';

/** Amounts are decimal texts in the region's stable coin. */
export type TradeCollateralInfo = {
  /** The account's leverage; a market may allow less. */
  leverage: number;
  equity?: string;
  /** In use. */
  margin: string;
  freeMargin: string;
  /** Equity by the size of the positions; 1e21 stands for no positions. */
  marginFraction: string;
  /** The fraction at which positions are closed by force. */
  mmf: string;
};

/** The state of the margin account; futures count bonus money too. */
export function tradeCollateralInfoQuery({
  isFutures,
}: {
  isFutures: boolean;
}): QueryConfig<TradeCollateralInfo> {
  const config: QueryConfig<TradeCollateralInfo> = queryConfigRealtimeMake<TradeCollateralInfo>({
    queryKey: queryKeyMake(tradeCollateralInfoQuery, { isFutures }),
    // It asks every few seconds by itself.
    fedBy: [],
    queryFn: async (context) => {
      const markets = await queryDependsOn(marketListQuery(), {
        scope: apiScopeFromQuery(context),
      });
      return tradeMarginFigureFeed({
        config,
        markets: marketCacheGetValues(markets).map(({ tradeMarketName }) => tradeMarketName),
        fetch: (scope) =>
          httpRead<TradeCollateralInfo>(scope, '/v2/trade/margin/info', {
            includeBonus: isFutures,
          }),
      });
    },
    meta: { momentary: true },
  });
  return config;
}
