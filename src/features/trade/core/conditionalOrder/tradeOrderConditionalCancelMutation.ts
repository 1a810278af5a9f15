/*
 * Cancels one conditional order with a DELETE request that names its market and id. The mutation
 * itself removes nothing from the cached list: that happens when a Finish message for the record
 * arrives on the trade socket.
 */
import { fillPath } from '#/shared/api/core/contract/fillPath';
import { httpExecute } from '#/shared/api/core/http/httpExecute';
import { mutationConfigMake } from '#/shared/api/core/query/mutationConfigMake';
import { queryKeyMake } from '#/shared/api/core/query/queryKeyMake';
import type { TradeConditionalOrder } from '../order/TradeConditionalOrder';

type TradeOrderConditionalCancelParams = {
  id: TradeConditionalOrder['id'];
  /** The market's name in the app. */
  market: string;
};

async function tradeOrderConditionalCancel({
  id,
  market,
}: TradeOrderConditionalCancelParams): Promise<void> {
  const path = fillPath('/v2/trade/conditional/cancel/:market/:id', { id, market });
  // The answer is dropped, but it is awaited, so a failed request rejects the mutation.
  await httpExecute({ method: 'DELETE', url: { path } });
}

/** The record leaves the list when the exchange tells that it has ended. */
export function tradeOrderConditionalCancelMutation() {
  return mutationConfigMake({
    mutationKey: queryKeyMake(tradeOrderConditionalCancelMutation),
    mutationFn: tradeOrderConditionalCancel,
    adds: false,
    changes: [],
  });
}
