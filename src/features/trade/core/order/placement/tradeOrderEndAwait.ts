import { socketTradeSubscribe } from '#/shared/api/core/socketTrade/socketTradeSubscribe';
import { noop } from '#/shared/other/core/noop';
import { promiseMake } from '#/shared/other/core/promiseMake';
import { sleep } from '#/shared/other/core/sleep';
import { Decimal } from '#/shared/other/decimal';
import { tradeOrdersSub } from '../../openOrder/tradeOrdersSub';
import type { Side } from '../../Side';
import type { TradeOrderSocket } from '../TradeOrder';
import { TradeOrderUpdateType } from '../tradeOrderEnums';
import { tradeOrderTypeIsLimit, tradeOrderTypeIsStop } from '../tradeOrderTypes';

/** Milliseconds from the answer to an order to the word of its end, which often comes first. */
const PATIENCE = 3_000;

/** Whether it trades at once or never. */
function isInstant({ ioc, type }: TradeOrderSocket): boolean {
  return ioc || !(tradeOrderTypeIsLimit(type) || tradeOrderTypeIsStop(type));
}

/** By how much of a sum the money that was spent differs from it, for steps and roundings. */
const REST = '0.01';

/** An exchange may give the amount of an order for a sum in base currency. */
function isSumSpent({ deal_money, left }: TradeOrderSocket, sum: string): boolean {
  const rest = new Decimal(deal_money || 0).minus(sum).abs();
  return Number(left) === 0 && rest.lte(new Decimal(sum).times(REST));
}

type Sent = {
  /** As it is sent. */
  amount: string | undefined;
  /** Its amount is what to spend. */
  isSum?: boolean;
  /** Its name on the trade socket. */
  market: string;
  side: Side;
};

/**
 * Places an order that waits for nothing. Only the stream of the user's orders tells how much of it was
 * traded: resolves with the order as it has ended, or with nothing when no word of that comes. Other phones
 * trade on the same market: an order for another amount isn't this one.
 */
export async function tradeOrderEndAwait(
  { amount = '', isSum, market, side }: Sent,
  place: () => Promise<unknown>,
): Promise<TradeOrderSocket | undefined> {
  const ended = promiseMake<TradeOrderSocket>();
  const unsubscribe = socketTradeSubscribe(tradeOrdersSub, {
    params: [market],
    onCommit: noop,
    onConnect: noop,
    onMessage: ([type, order]) => {
      const isSent =
        new Decimal(order.amount).eq(amount) || (isSum === true && isSumSpent(order, amount));
      const isOwn = order.side === side && isSent && isInstant(order);
      if (type === TradeOrderUpdateType.Finish && isOwn) ended.resolve(order);
    },
  });
  try {
    await place();
    const silence = sleep(tradeOrdersSub.isStreaming ? PATIENCE : 0).then(() => undefined);
    return await Promise.race([ended.value, silence]);
  } finally {
    unsubscribe();
  }
}
