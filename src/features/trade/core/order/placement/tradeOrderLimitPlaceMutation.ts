/*
 * Wraps the placing of a limit order as a mutation: the mode goes into the path, and the other
 * params become the body.
 */
import { mutationConfigMake } from '#/shared/api/core/query/mutationConfigMake';
import { queryKeyMake } from '#/shared/api/core/query/queryKeyMake';
import type { TradeOrderLimitParams } from './TradeOrderBody';
import { tradeOrderPlaceRequest } from './tradeOrderPlaceRequest';

export function tradeOrderLimitPlaceMutation() {
  return mutationConfigMake({
    mutationKey: queryKeyMake(tradeOrderLimitPlaceMutation),
    mutationFn: (params: TradeOrderLimitParams) => tradeOrderPlaceRequest('limit', params),
  });
}
