import type { MarketMeta } from '#/features/markets/core/market/MarketMeta';
import { toastErrorShow, toastInfoShow, toastSuccessShow } from '#/shared/designSystem';
import { formatMoney } from '#/shared/localization/formatAmount';
import { t } from '#/shared/localization/t';
import { Decimal } from '#/shared/other/decimal';
import type { TradeOrderSocket } from '../../core/order/TradeOrder';

/** How much of an order was traded that ended for want of offers, as texts. */
export type TradeOrderShortfall = { kind: 'none' | 'short'; amount: string; filled: string };

/** What a new order has left undone, or that nobody knows. */
export type TradeOrderGap = TradeOrderShortfall | { kind: 'unseen' };

/** Of an order that has ended. `isStock`: its amount is in base currency, not a sum to spend. */
export function tradeOrderShortfall(
  { amount, left }: Pick<TradeOrderSocket, 'amount' | 'left'>,
  { minTotal, moneyTicker, stockTicker }: MarketMeta,
  isStock: boolean,
): TradeOrderShortfall | undefined {
  const [ordered, rest] = [new Decimal(amount), new Decimal(left)];
  const isNone = rest.eq(ordered);
  // A sum isn't always a whole number of steps: what no order could spend isn't missed.
  const isShort = isStock ? rest.gt(0) : isNone || rest.gte(minTotal);
  if (!isShort) return undefined;
  const format = (value: Decimal) =>
    formatMoney(value, isStock ? stockTicker : moneyTicker, { exact: true });
  return {
    kind: isNone ? 'none' : 'short',
    amount: format(ordered),
    filled: format(ordered.minus(rest)),
  };
}

/** Tells of a new order, until it was read if only a part of it was traded. */
export function tradeOrderPlacedShow(gap: TradeOrderGap | undefined): void {
  if (!gap) {
    toastSuccessShow(t('trade.form.toast.success'));
  } else if (gap.kind === 'unseen') {
    toastInfoShow(t('trade.form.toast.unseen'));
  } else {
    toastErrorShow(t(`trade.form.toast.${gap.kind}.text`, gap), {
      subject: 'order shortfall',
      title: t(`trade.form.toast.${gap.kind}.title`),
    });
  }
}
