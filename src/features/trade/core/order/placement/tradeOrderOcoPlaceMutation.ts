/*
 * Wraps the placing of an OCO order as a mutation: one request carries both of its orders, and
 * success resolves with nothing.
 */
import { mutationConfigMake } from '#/shared/api/core/query/mutationConfigMake';
import { queryKeyMake } from '#/shared/api/core/query/queryKeyMake';
import type { TradeOrderOcoParams } from './TradeOrderBody';
import { tradeOrderPlaceRequest } from './tradeOrderPlaceRequest';

export function tradeOrderOcoPlaceMutation() {
  return mutationConfigMake({
    mutationKey: queryKeyMake(tradeOrderOcoPlaceMutation),
    mutationFn: (params: TradeOrderOcoParams) => tradeOrderPlaceRequest('oco', params),
  });
}
