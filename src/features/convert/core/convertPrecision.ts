import type { CurrencyMeta } from '#/shared/currency/core/currencyMeta';

/** The most decimal places that an amount of a conversion has. */
export const CONVERT_ESTIMATE_DP = 8;
const FIAT_DP = 2;

export function convertPrecision(meta: Pick<CurrencyMeta, 'isFiat'> | undefined): number {
  return meta?.isFiat ? FIAT_DP : CONVERT_ESTIMATE_DP;
}
