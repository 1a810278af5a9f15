/*
 * Wraps the placing of a stop-market order as a mutation; the answer's content is dropped, so
 * callers learn no more than that the request succeeded or failed.
 */
import { mutationConfigMake } from '#/shared/api/core/query/mutationConfigMake';
import { queryKeyMake } from '#/shared/api/core/query/queryKeyMake';
import type { TradeOrderStopMarketParams } from './TradeOrderBody';
import { tradeOrderPlaceRequest } from './tradeOrderPlaceRequest';

export function tradeOrderStopMarketPlaceMutation() {
  return mutationConfigMake({
    mutationKey: queryKeyMake(tradeOrderStopMarketPlaceMutation),
    mutationFn: (params: TradeOrderStopMarketParams) =>
      tradeOrderPlaceRequest('stop_market', params),
  });
}
