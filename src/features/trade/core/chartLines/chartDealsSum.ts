import { Decimal } from '#/shared/other/decimal';
import type { TradeUserDeal } from '../deals/tradeUserDealListQuery';
import { Side } from '../Side';

type Sum = { side: Side; amount: Decimal /** On average. */; price: Decimal };

/** What the user bought and sold within a candle: from its start to before its end. */
export function chartDealsSum(
  deals: readonly TradeUserDeal[],
  { end, time }: { end: number; time: number },
): Sum[] {
  return [Side.Buy, Side.Sell].flatMap((side) => {
    const meant = deals.filter(
      (deal) => deal.side === side && deal.createdAt * 1000 >= time && deal.createdAt * 1000 < end,
    );
    const amount = Decimal.sum(0, ...meant.map((deal) => deal.amount));
    const total = Decimal.sum(0, ...meant.map((deal) => deal.total));
    return amount.isZero() ? [] : [{ side, amount, price: total.div(amount) }];
  });
}
