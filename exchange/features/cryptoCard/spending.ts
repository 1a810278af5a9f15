import type {
  CryptoCardMonthlyAnalytics,
  CryptoCardStatistics,
} from '#/features/cryptoCard/core/api/cryptoCardTransactions';
import { DAY } from '../../engine/clock';
import { Decimal } from '../../engine/decimal';
import type { Card, CardAccount, Payment } from './cardTypes';

/** Sums over payments. Nothing here is stored: every figure derives from them. */

const ZERO = new Decimal(0);

export function amountsSum<Item>(items: Item[], amountOf: (item: Item) => Decimal): Decimal {
  return items.reduce((sum, item) => sum.plus(amountOf(item)), ZERO);
}

/** What a payment has cost in the end. */
export function chargedOf(payment: Payment): Decimal {
  const { amount, fee, refund, status } = payment;
  if (status !== 'pending' && status !== 'success') return ZERO;
  return fee.isZero() && refund.isZero() ? amount : amount.plus(fee).minus(refund);
}

/** Only what is settled and not refunded earns. */
export function cashbackOf({ amount, cashback, refund, status }: Payment): Decimal {
  if (!cashback || status !== 'success') return ZERO;
  return amount.minus(refund).times(cashback.percent).div(100).toDecimalPlaces(2);
}

/** The start of the UTC month of a moment, or of so many months from it. */
export function monthStartOf(moment: number, shift = 0): number {
  const date = new Date(moment);
  return Date.UTC(date.getUTCFullYear(), date.getUTCMonth() + shift);
}

/** From `from` up to, but without, `until`. */
export function paymentsIn(
  { payments }: CardAccount,
  from: number,
  until = Number.POSITIVE_INFINITY,
): Payment[] {
  return payments.filter(({ createdAt }) => createdAt >= from && createdAt < until);
}

/** What counts against a card's limits. */
export function spentBy(card: Card, now: number): Card['limits'] {
  const ofMonth = paymentsIn(card.cardAccount, monthStartOf(now), now + 1).filter(
    (payment) => payment.card === card,
  );
  const ofDay = ofMonth.filter(({ createdAt }) => createdAt >= now - (now % DAY));
  return { daily: amountsSum(ofDay, chargedOf), monthly: amountsSum(ofMonth, chargedOf) };
}

export function statisticsOf({ currency }: CardAccount, payments: Payment[]): CryptoCardStatistics {
  const charged = payments.filter((payment) => chargedOf(payment).gt(0));
  const total = amountsSum(charged, chargedOf);
  const categories = [...new Set(charged.map(({ category }) => category))]
    .map((label) => {
      const own = charged.filter(({ category }) => category === label);
      return { label, amount: amountsSum(own, chargedOf), count: own.length };
    })
    .sort((a, b) => b.amount.comparedTo(a.amount));
  /** Of the largest categories up to this one, in percent: so their shares add up to 100. */
  const reached = categories.map((_, index) =>
    Decimal.sum(...categories.slice(0, index + 1).map(({ amount }) => amount))
      .times(100)
      .div(total)
      .toDecimalPlaces(2, Decimal.ROUND_HALF_UP),
  );
  return {
    currency,
    total: total.toFixed(),
    count: charged.length,
    cashback: amountsSum(charged, cashbackOf).toFixed(),
    categories: categories.map(({ amount, ...category }, index) => ({
      ...category,
      amount: amount.toFixed(),
      percent: reached[index]!.minus(reached[index - 1] ?? 0).toFixed(),
    })),
  };
}

export function monthlyAnalyticsOf(
  cardAccount: CardAccount,
  now: number,
): CryptoCardMonthlyAnalytics[] {
  return Array.from({ length: 12 }, (_, back) => {
    const start = new Date(monthStartOf(now, -back));
    const payments = paymentsIn(cardAccount, start.getTime(), monthStartOf(now, 1 - back));
    return {
      year: start.getUTCFullYear(),
      month: start.getUTCMonth() + 1,
      ...statisticsOf(cardAccount, payments),
    };
  }).filter(({ count }) => count);
}
