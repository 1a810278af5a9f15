/*
 * Decides whether a currency belongs under a picker's filter. The filters overlap: a stable coin
 * that isn't fiat passes 'all', 'crypto' and 'stable'.
 */
import type { CurrencyMeta } from '#/shared/currency/core/currencyMeta';

/** The filters of a currency picker. */
export const CURRENCY_TYPES = ['all', 'crypto', 'stable', 'fiat'] as const;
export type CurrencyType = (typeof CURRENCY_TYPES)[number];

export function isCurrencyType(meta: CurrencyMeta, type: string): boolean {
  switch (type) {
    case 'all':
      return true;
    case 'crypto':
      return !meta.isFiat;
    case 'fiat':
      return meta.isFiat;
    case 'stable':
      return meta.isStable;
    // The type may be any string, and an unknown one matches nothing.
    default:
      return false;
  }
}
