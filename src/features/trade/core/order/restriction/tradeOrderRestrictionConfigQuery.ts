/*
 * Reads which orders a market takes and brings the answer to the app's names before it is cached,
 * so readers of the query don't meet an exchange's own spelling.
 */
import {
  type TradeApiMode,
  type TradeMode,
  tradeModeIntoApi,
} from '#/features/markets/core/market/TradeMode';
import { fillPath } from '#/shared/api/core/contract/fillPath';
import { httpRead } from '#/shared/api/core/http/httpRead';
import { queryConfigMake } from '#/shared/api/core/query/queryConfigMake';
import { queryKeyMake } from '#/shared/api/core/query/queryKeyMake';
import { queryRetryInterval } from '#/shared/api/core/query/queryRetryInterval';
import { DURATION_SECOND } from '#/shared/time/duration';
import type { TradeOrderRestrictionConfig } from './TradeOrderRestrictionConfig';
import { tradeOrderRestrictionConfigTake } from './tradeOrderRestrictionConfigTake';

/**
 * Modes that the API doesn't tell apart give the same type, so they share one cached answer.
 */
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
    queryFn: async (context) => {
      const path = fillPath('/v2/trade/order-types/:market', { market });
      // The market is part of the path, while the trade type is handed over separately.
      const config = await httpRead<TradeOrderRestrictionConfig>(context, path, { tradeType });
      return tradeOrderRestrictionConfigTake(config);
    },
    enabled: true,
    refetchInterval: queryRetryInterval,
    staleTime: 30 * DURATION_SECOND,
  });
}
