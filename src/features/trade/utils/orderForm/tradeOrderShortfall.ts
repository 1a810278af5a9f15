import { toastErrorShow, toastSuccessShow } from '#/shared/designSystem';
import { formatMoney } from '#/shared/localization/formatAmount';
import { t } from '#/shared/localization/t';
import { Decimal } from '#/shared/other/decimal';
import type { TradeOrderPlaced } from '../../core/order/TradeOrderPlaced';

/** How much of an order was traded that ended for want of offers, as texts. */
export type TradeOrderShortfall = {
  amount: string;
  filled: string;
  left: string;
  /** Nothing of it was traded. */
  isNone: boolean;
};

/** Nothing for an order that has been filled, or that waits for the rest. */
export function tradeOrderShortfall(
  placed: TradeOrderPlaced | undefined,
  currency: string,
): TradeOrderShortfall | undefined {
  const { amount, unfilled } = placed ?? {};
  if (!amount || !unfilled) return undefined;
  const format = (value: Decimal.Value) => formatMoney(value, currency, { exact: true });
  return {
    amount: format(amount),
    filled: format(new Decimal(amount).minus(unfilled)),
    isNone: new Decimal(unfilled).eq(amount),
    left: format(unfilled),
  };
}

/** Tells of a new order, until it was read if only a part of it was traded. */
export function tradeOrderPlacedShow(shortfall: TradeOrderShortfall | undefined): void {
  if (shortfall) {
    const kind = shortfall.isNone ? 'none' : 'short';
    toastErrorShow(t(`trade.form.toast.${kind}.text`, shortfall), {
      subject: 'order shortfall',
      title: t(`trade.form.toast.${kind}.title`),
    });
  } else {
    toastSuccessShow(t('trade.form.toast.success'));
  }
}
