import { Decimal } from '#/shared/other/decimal';
import type { TradeOrder } from '../order/TradeOrder';
import { tradeOrderGuessExecutionPrice } from '../order/tradeOrderValues';
import { Side } from '../Side';
import type { TradeDepthLevel } from './TradeDepthBook';

/** What others offer on one side of a market, at their own prices, the best first. */
export type TradeOffers = readonly TradeDepthLevel[];

const ZERO = new Decimal(0);

/**
 * One side of an order book without the user's own orders: the exchange passes over them, or ends
 * them. Beyond the most rows that it tells, as much as anybody wants counts as offered at the last
 * price.
 */
export function tradeOffersMake(
  rows: readonly TradeDepthLevel[],
  { limit, own }: { limit: number; own: readonly TradeOrder[] },
): TradeOffers {
  const ownAt = new Map<number, Decimal>();
  for (const order of own) {
    const price = Number(tradeOrderGuessExecutionPrice(order));
    ownAt.set(price, (ownAt.get(price) ?? ZERO).plus(order.left));
  }
  const offers = rows.flatMap((row): TradeDepthLevel[] => {
    const [price, amount] = row;
    const ownAmount = ownAt.get(Number(price));
    // Most rows are others' alone, and a book comes several times a second.
    if (!ownAmount) return [row];
    const left = new Decimal(amount).minus(ownAmount);
    return left.gt(0) ? [[price, left.toFixed()]] : [];
  });
  const last = rows.at(-1);
  return last && rows.length >= limit ? [...offers, [last[0], 'Infinity']] : offers;
}

type Taker = {
  side: Side;
  /** The worst price that it takes; any without it. */
  price?: Decimal.Value;
} & ({ amount: Decimal.Value } | { total: Decimal.Value });

/** What an order would trade now, for an amount or for a sum of money. */
export function tradeOffersTake(
  offers: TradeOffers,
  { price, side, ...size }: Taker,
): { amount: Decimal; total: Decimal } {
  let amount = ZERO;
  let total = ZERO;
  for (const [at, offered] of offers) {
    const isBeyond =
      price && (side === Side.Buy ? new Decimal(at).gt(price) : new Decimal(at).lt(price));
    const wanted =
      'amount' in size
        ? new Decimal(size.amount).minus(amount)
        : new Decimal(size.total).minus(total).div(at);
    if (isBeyond || wanted.lte(0)) break;
    const taken = Decimal.min(wanted, offered);
    amount = amount.plus(taken);
    total = total.plus(taken.times(at));
  }
  return { amount, total };
}
