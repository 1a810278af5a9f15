import { httpExecute } from '#/shared/api/core/http/httpExecute';
import type { HttpRequest } from '#/shared/api/core/http/httpRequest';
import { mutationConfigMake } from '#/shared/api/core/query/mutationConfigMake';
import { queryKeyMake } from '#/shared/api/core/query/queryKeyMake';
import { Side } from '../../Side';
import type { TradeOrder } from '../TradeOrder';
import { TradeOrderTypeTrade } from '../tradeOrderEnums';
import { tradeOrderTypeIsLimit, tradeOrderTypeIsStop } from '../tradeOrderTypes';

/** What the user wants an open order to become. */
type TradeOrderEditValues = {
  activationPrice?: string;
  amount?: string;
  price?: string;
  side?: Side;
  total?: string;
};

type TradeOrderEditBody = {
  market: string;
  orderId: string;
  activationPrice?: string;
  /** The new ordered amount: what is left is that less what is filled. */
  amount?: string;
  price?: string;
  /** In place of `amount`: the money to spend. */
  total?: string;
};

type Edited = Pick<TradeOrder, 'activated' | 'id' | 'marketName' | 'price' | 'side' | 'type'>;

/** Whether the order says what to spend, not what to buy. */
export function tradeOrderIsByTotal({ side, type }: Pick<TradeOrder, 'side' | 'type'>): boolean {
  return type === TradeOrderTypeTrade.StopMarket && side === Side.Buy;
}

/** Whether the order still waits for its price. */
export function tradeOrderHasActivation({
  activated,
  type,
}: Pick<TradeOrder, 'activated' | 'type'>): boolean {
  return tradeOrderTypeIsStop(type) && activated === 0;
}

/** Whether the order has a price of its own; one that follows the best price has none. */
export function tradeOrderHasPrice({ price, type }: Pick<TradeOrder, 'price' | 'type'>): boolean {
  return tradeOrderTypeIsLimit(type) && Number(price) > 0;
}

/** The change as the exchange takes it: only what an order of this type has. */
export function tradeOrderEditSubmit(
  order: Edited,
  { activationPrice, amount, price }: TradeOrderEditValues,
): TradeOrderEditBody {
  return {
    market: order.marketName,
    orderId: order.id,
    ...(tradeOrderIsByTotal(order) ? { total: amount } : { amount }),
    ...(tradeOrderHasActivation(order) && { activationPrice }),
    ...(tradeOrderHasPrice(order) && { price }),
  };
}

function tradeOrderEdit(body: TradeOrderEditBody): HttpRequest {
  return { method: 'POST', url: { path: '/v2/trade/order/modify' }, body };
}

/** Changes an open order; the change comes back on the user's order stream. */
export function tradeOrderEditMutation() {
  return mutationConfigMake({
    mutationKey: queryKeyMake(tradeOrderEditMutation),
    mutationFn: async (body: TradeOrderEditBody): Promise<void> => {
      await httpExecute(tradeOrderEdit(body));
    },
    recordOf: ({ orderId }) => orderId,
    adds: false,
    changes: [],
  });
}
