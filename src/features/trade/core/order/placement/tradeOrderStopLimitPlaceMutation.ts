/*
 * Wraps the placing of a stop-limit order as a mutation; the activation price travels in the body
 * with the rest, and only the mode is taken out.
 */
import { mutationConfigMake } from '#/shared/api/core/query/mutationConfigMake';
import { queryKeyMake } from '#/shared/api/core/query/queryKeyMake';
import type { TradeOrderStopLimitParams } from './TradeOrderBody';
import { tradeOrderPlaceRequest } from './tradeOrderPlaceRequest';

export function tradeOrderStopLimitPlaceMutation() {
  return mutationConfigMake({
    mutationKey: queryKeyMake(tradeOrderStopLimitPlaceMutation),
    mutationFn: (params: TradeOrderStopLimitParams) => tradeOrderPlaceRequest('stop_limit', params),
  });
}
