import type { Decimal } from '#/shared/other/decimal';

/** How the variable part of a fee comes about: a percentage between optional bounds. */
export type FeeRule = {
  percent?: Decimal.Value | null;
  minFee?: Decimal.Value | null;
  maxFee?: Decimal.Value | null;
};

/** Both are decimal texts. */
export type FeeResult = { amount: string; fee: string };
