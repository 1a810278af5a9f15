import { fillPath } from '#/shared/api/core/contract/fillPath';
import { apiErrorIsNotFound, apiErrorIsRefusal } from '#/shared/api/core/error/apiError';
import { httpExecute } from '#/shared/api/core/http/httpExecute';
import { mutationConfigMake } from '#/shared/api/core/query/mutationConfigMake';
import { mutationExecute } from '#/shared/api/core/query/mutationExecute';
import { queryKeyMake } from '#/shared/api/core/query/queryKeyMake';
import type { TradeOrder } from '../order/TradeOrder';
import { tradeOrderIsOpen } from './tradeOrderMarketQuery';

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

type Cancellable = Pick<TradeOrder, 'id' | 'marketName' | 'market'>;

async function orderCancel({ id, marketName: market }: Cancellable): Promise<void> {
  await mutationExecute(tradeOrderCancelMutation(), { id, market });
}

/** Some exchanges end it with the first one, and refuse what is over in ways of their own. */
async function partnerCancel(order: Cancellable): Promise<void> {
  try {
    await orderCancel(order);
  } catch (error) {
    if (apiErrorIsNotFound(error)) return;
    const isOpen = !apiErrorIsRefusal(error) || (await tradeOrderIsOpen(order).catch(() => true));
    if (isOpen) throw error;
  }
}

/** Cancels an order, and its partner if it has one. */
export async function tradeOrderCancelWhole([
  order,
  partner,
]: readonly Cancellable[]): Promise<void> {
  if (order) await orderCancel(order);
  if (partner) await partnerCancel(partner);
}
