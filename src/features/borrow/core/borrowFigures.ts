import { hasBalance } from '#/shared/currency/balance/balanceAmount';
import type { BalanceCollateral } from '#/shared/currency/balance/balanceCollateral';
import { CURRENCY_KXT } from '#/shared/currency/core/currencyConstants';
import type { CurrencyMeta } from '#/shared/currency/core/currencyMeta';
import { type CurrencyRates, currencyRatesGet } from '#/shared/currency/core/currencyRatesGet';
import { formatMoney } from '#/shared/localization/formatAmount';
import type { BalanceType } from '#/shared/other/core/constants/appConstants';
import { convertDecimal } from '#/shared/other/core/convertDecimal';
import { Decimal } from '#/shared/other/decimal';
import type { BorrowActive } from './api/borrowActive';

type CollateralEntry = BalanceCollateral[string];

export const BORROW_DECIMALS = 8;

export function currencyIsBorrowable(ticker: string, meta: CurrencyMeta | undefined): boolean {
  return ticker !== CURRENCY_KXT && meta?.isBorrowEnabled !== false;
}

/** A currency can't back a loan of itself. */
export function isOnlyAsset(ticker: string, collateral: BalanceCollateral | undefined): boolean {
  return !Object.entries(collateral ?? {}).some(
    ([other, { balance }]) => other !== ticker && hasBalance(balance),
  );
}

type CollateralChoice = {
  /** What each balance has of each currency. */
  owned: Partial<Record<BalanceType, Record<string, string>>>;
  rates: CurrencyRates | undefined;
  /** The currencies that count as collateral, and by which share. */
  weights: { name: string; weight: string }[];
};

/** What would back a loan of `ticker` best: the user's own, or else what counts most. */
export function collateralChoose(ticker: string, { owned, rates, weights }: CollateralChoice) {
  const choices = Object.entries(owned).flatMap(([from, amounts]) =>
    weights
      .filter(({ name }) => name !== ticker)
      .map(({ name, weight }) => ({
        from: from as BalanceType,
        ticker: name,
        weight: new Decimal(weight),
        worth: Decimal.mul(amounts[name] ?? 0, currencyRatesGet(rates, name)).times(weight),
      })),
  );
  const best = choices.sort((a, b) => b.worth.cmp(a.worth) || b.weight.cmp(a.weight))[0];
  return best && { from: best.from, ticker: best.ticker };
}

/** The user's own money goes first, and counts too; but only where something can be lent on top. */
export function availableForBorrow(entry: CollateralEntry | undefined): Decimal {
  const most = new Decimal(entry?.availableWithBorrow ?? 0);
  return most.gt(entry?.availableWithoutBorrow ?? 0) ? most : new Decimal(0);
}

export function borrowMax(ticker: string, collateral: BalanceCollateral | undefined): Decimal {
  if (isOnlyAsset(ticker, collateral)) return new Decimal(0);
  return availableForBorrow(collateral?.[ticker]).toDecimalPlaces(BORROW_DECIMALS);
}

/** What leaves the collateral is the user's own money first; only the rest is lent. */
export function borrowShares(amount: string, entry: CollateralEntry | undefined) {
  const own = Decimal.min(amount, entry?.availableWithoutBorrow ?? 0);
  return { own, borrowed: Decimal.sub(amount, own) };
}

/** Not known while no socket tells of the accrued fee. */
export function borrowDebt({ amount, unrealizedFunding }: BorrowActive): Decimal {
  return new Decimal(amount).plus(new Decimal(unrealizedFunding));
}

/** What is owed, or how much of it is known: the accrued fee then comes on top. */
export function borrowDebtKnown(loan: BorrowActive): { isLeast: boolean; value: string } {
  const debt = borrowDebt(loan);
  const isLeast = debt.isNaN();
  return { isLeast, value: isLeast ? loan.amount : debt.toFixed() };
}

export function borrowDebtFormat(loan: BorrowActive): string {
  const { isLeast, value } = borrowDebtKnown(loan);
  return (isLeast ? '≥ ' : '') + formatMoney(value, loan.asset);
}

export function borrowFeeDiscounted(base: string, discount: string | undefined): Decimal {
  return Decimal.sub(base, Decimal.mul(base, convertDecimal(discount) ?? 0));
}
