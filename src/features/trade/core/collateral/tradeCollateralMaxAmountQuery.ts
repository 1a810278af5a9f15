import { httpRead } from '#/shared/api/core/http/httpRead';
import type { QueryConfig } from '#/shared/api/core/query/queryConfig';
import { queryConfigRealtimeMake } from '#/shared/api/core/query/queryConfigRealtimeMake';
import { queryKeyMake } from '#/shared/api/core/query/queryKeyMake';
import type { TradePositionSide } from '../position/TradePositionSide';
import type { Side } from '../Side';
import { tradeMarginFigureFeed } from './tradeMarginFigureFeed';

type TradeCollateralMaxAmountParams = {
  /** The market's name on the trade socket. */
  marketTrade?: string;
  side?: Side;
  positionSide?: TradePositionSide;
  /** The limit price; without it the order is taken as a market order. */
  price?: string;
  reduceOnly?: boolean;
};

function tradeCollateralMaxAmountCanFetch({
  marketTrade,
}: TradeCollateralMaxAmountParams): boolean {
  return Boolean(marketTrade);
}

/** The largest margin or futures order that the account can place now, in base currency. */
export function tradeCollateralMaxAmountQuery(
  params: TradeCollateralMaxAmountParams,
): QueryConfig<number> {
  const config: QueryConfig<number> = queryConfigRealtimeMake<number>({
    queryKey: queryKeyMake(tradeCollateralMaxAmountQuery, params),
    // It asks every few seconds by itself.
    fedBy: [],
    queryFn: async () =>
      tradeMarginFigureFeed({
        config,
        markets: [params.marketTrade!],
        fetch: async (scope) => {
          const { amount } = await httpRead<{ amount?: string }>(
            scope,
            '/v2/trade/margin/max-amount',
            params,
          );
          // Unknown, where null would count as 0.
          return Number(amount ?? undefined);
        },
      }),
    enabled: ({ isLoggedIn }) => isLoggedIn && tradeCollateralMaxAmountCanFetch(params),
    meta: { momentary: true },
  });
  return config;
}
