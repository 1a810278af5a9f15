import { hasBalance } from '#/shared/currency/balance/balanceAmount';
import type { BalanceCollateral } from '#/shared/currency/balance/balanceCollateral';
import { CURRENCY_KXT } from '#/shared/currency/core/currencyConstants';
import type { CurrencyMeta } from '#/shared/currency/core/currencyMeta';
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

export function availableForBorrow(entry: CollateralEntry | undefined): Decimal {
  return Decimal.sub(entry?.availableWithBorrow ?? 0, entry?.availableWithoutBorrow ?? 0);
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

export function borrowDebt({ amount, unrealizedFunding }: BorrowActive): Decimal {
  return Decimal.add(amount, unrealizedFunding);
}

export function borrowFeeDiscounted(base: string, discount: string | undefined): Decimal {
  return Decimal.sub(base, Decimal.mul(base, convertDecimal(discount) ?? 0));
}
