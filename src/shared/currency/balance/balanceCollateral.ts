import { Decimal } from '#/shared/other/decimal';
import { type CurrencyCache, currencyCacheTickerFromTrade } from '../core/currencyCache';

type BalanceCollateralEntry = {
  availableWithBorrow: string;
  availableWithoutBorrow: string;
  balance: string;
  /** Positive while something is borrowed. */
  borrow: string;
  /** The balance net of the borrowed amount. */
  totalAmount: string;
};

export type BalanceCollateral = Record<string, BalanceCollateralEntry>;

/** One currency of "margin_asset.update", as the trade socket abbreviates it. */
export type BalanceCollateralRecord = {
  /** Trade ticker. */
  a: string;
  /** Balance. */
  B: string;
  /** Borrowed amount, negative. */
  b: string;
  /** Available with borrowing. */
  ab: string;
  /** Available without borrowing. */
  av: string;
};

export function balanceCollateralSum({ B, b }: BalanceCollateralRecord): string {
  return Decimal.add(B, b).toString();
}

export function balanceCollateralMake(
  records: BalanceCollateralRecord[],
  currencies: CurrencyCache,
): BalanceCollateral {
  const balances: BalanceCollateral = {};
  for (const record of records) {
    balances[currencyCacheTickerFromTrade(currencies, record.a)] = {
      availableWithBorrow: record.ab,
      availableWithoutBorrow: record.av,
      balance: record.B,
      borrow: Decimal.sub(0, record.b).toString(),
      totalAmount: balanceCollateralSum(record),
    };
  }
  return balances;
}
