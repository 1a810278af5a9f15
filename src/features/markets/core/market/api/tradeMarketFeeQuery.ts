/*
 * Reads the user's fee settings of one market, with an entry for each market name.
 */
import { fillPath } from '#/shared/api/core/contract/fillPath';
import { httpRead } from '#/shared/api/core/http/httpRead';
import { queryConfigMake } from '#/shared/api/core/query/queryConfigMake';
import { queryKeyMake } from '#/shared/api/core/query/queryKeyMake';
import { DURATION_INFINITY } from '#/shared/time/duration';

/** The user's settings of a market. Fees are ratios: "0.001" is 0.1 %. */
type TradeMarketSettings = { makerFee?: string; takerFee?: string };

export function tradeMarketFeeQuery(market: string) {
  // An empty name asks for nothing, since the path needs a market. Entries stay in memory after
  // their last observer has gone.
  return queryConfigMake({
    queryKey: queryKeyMake(tradeMarketFeeQuery, market),
    queryFn: (context) =>
      httpRead<TradeMarketSettings>(context, fillPath('/v2/trade/settings/:market', { market })),
    enabled: market !== '',
    gcTime: DURATION_INFINITY,
  });
}
