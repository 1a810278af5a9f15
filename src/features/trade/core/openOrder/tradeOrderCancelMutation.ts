import { fillPath } from '#/shared/api/core/contract/fillPath';
import { apiNullIfNotFound } from '#/shared/api/core/error/apiError';
import { httpExecute } from '#/shared/api/core/http/httpExecute';
import { mutationConfigMake } from '#/shared/api/core/query/mutationConfigMake';
import { mutationExecute } from '#/shared/api/core/query/mutationExecute';
import { queryKeyMake } from '#/shared/api/core/query/queryKeyMake';
import type { TradeOrder } from '../order/TradeOrder';

type TradeOrderCancelParams = {
  id: TradeOrder['id'];
  /** The market's name in the app. */
  market: string;
};

/** The order leaves the lists when the exchange tells that it has ended. */
export function tradeOrderCancelMutation() {
  return mutationConfigMake({
    mutationKey: queryKeyMake(tradeOrderCancelMutation),
    mutationFn: ({ id, market }: TradeOrderCancelParams) =>
      httpExecute({
        method: 'DELETE',
        url: { path: fillPath('/v2/trade/order/:id', { id }), searchParams: { market } },
      }),
    adds: false,
    changes: [],
  });
}

/** Cancels an order, and its partner if it has one, which some exchanges end with the first. */
export async function tradeOrderCancelWhole(
  orders: readonly Pick<TradeOrder, 'id' | 'marketName'>[],
): Promise<void> {
  for (const [index, { id, marketName: market }] of orders.entries()) {
    const cancelled = mutationExecute(tradeOrderCancelMutation(), { id, market });
    await (index === 0 ? cancelled : cancelled.catch(apiNullIfNotFound));
  }
}
