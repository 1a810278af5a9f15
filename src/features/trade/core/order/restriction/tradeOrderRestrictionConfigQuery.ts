import { fillPath } from '#/shared/api/core/contract/fillPath';
import { apiScopeFromQuery } from '#/shared/api/core/http/apiScope';
import { httpExecute } from '#/shared/api/core/http/httpExecute';
import { queryConfigMake } from '#/shared/api/core/query/queryConfigMake';
import { queryKeyMake } from '#/shared/api/core/query/queryKeyMake';
import { DURATION_SECOND } from '#/shared/time/duration';
import { type TradeApiMode, type TradeMode, tradeModeIntoApi } from '../../TradeMode';
import type { TradeOrderRestrictionConfig } from './TradeOrderRestrictionConfig';

export function tradeOrderRestrictionTradeType(mode: TradeMode): TradeApiMode {
  return tradeModeIntoApi(mode);
}

export function tradeOrderRestrictionConfigQuery({
  market,
  tradeType,
}: {
  market: string;
  tradeType: TradeApiMode;
}) {
  return queryConfigMake({
    queryKey: queryKeyMake(tradeOrderRestrictionConfigQuery, { market, tradeType }),
    queryFn: (context) =>
      httpExecute<TradeOrderRestrictionConfig>(
        {
          method: 'GET',
          url: {
            path: fillPath('/v2/trade/order-types/:market', { market }),
            searchParams: { tradeType },
          },
        },
        { scope: apiScopeFromQuery(context) },
      ),
    enabled: true,
    staleTime: 30 * DURATION_SECOND,
  });
}
