import { BotGridActiveOrderType } from '#/shared/api/core/enums/botEnums';
import { Decimal } from '#/shared/other/decimal';
import type { BotGridActiveOrder, BotGridOrders } from '../core/bot';

type BotGridRow = { ask?: BotGridActiveOrder; bid?: BotGridActiveOrder };

/** The two sides next to each other, as in an order book. */
export function botGridRows({ ask, bid }: BotGridOrders): BotGridRow[] {
  const length = Math.max(ask?.length ?? 0, bid?.length ?? 0);
  return Array.from({ length }, (_, index) => ({
    ask: ask?.[index],
    bid: bid?.[index],
  }));
}

function worthOf(orders: BotGridActiveOrder[] | undefined): Decimal {
  return (orders ?? [])
    .filter(({ type }) => type === BotGridActiveOrderType.Grid)
    .reduce((sum, { amount, price }) => sum.plus(new Decimal(amount).times(price)), new Decimal(0));
}

/** The whole percent of the grid orders' worth that waits to buy; nothing without such orders. */
export function botGridBidPercent({ ask, bid }: BotGridOrders): number | undefined {
  const bids = worthOf(bid);
  const all = bids.plus(worthOf(ask));
  return all.isZero() ? undefined : Math.round(bids.times(100).div(all).toNumber());
}
