/*
 * Builds the mutation that posts its body unchanged to the cancel-all endpoint and drops the
 * response. It names two lists as changed, the plain open orders and the conditional ones, because
 * one request can end orders in both.
 */
import { httpPost } from '#/shared/api/core/http/httpPost';
import { mutationConfigMake } from '#/shared/api/core/query/mutationConfigMake';
import { queryKeyMake } from '#/shared/api/core/query/queryKeyMake';
import { tradeOrderConditionalListQuery } from '../conditionalOrder/tradeOrderConditionalListQuery';
import { tradeOrderListQuery } from './tradeOrderListQuery';

/** The market's name in the app; without it the orders of all markets end. */
type TradeOrderCancelAllBody = { market?: string };

export function tradeOrderCancelAllMutation() {
  return mutationConfigMake({
    mutationKey: queryKeyMake(tradeOrderCancelAllMutation),
    mutationFn: async (body: TradeOrderCancelAllBody): Promise<void> => {
      await httpPost('/v2/trade/orders/cancel_all', body);
    },
    changes: [tradeOrderListQuery, tradeOrderConditionalListQuery],
    changesAwaited: true,
  });
}
