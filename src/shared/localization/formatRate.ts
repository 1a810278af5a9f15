import { convertDecimal } from '#/shared/other/core/convertDecimal';
import { formatMoney } from './formatAmount';
import type { FormatValue } from './formatNumber';

const DIGITS = 7;
const DECIMALS_MIN = 2;

/**
 * "98,400.52 USDT": a price that has no market's decimals, such as a conversion's. A division
 * leaves it with digits that are noise, and of a tiny one, eight decimals would say too little.
 */
export function formatRate(rate: FormatValue, currency: string, { sign = false } = {}): string {
  const value = convertDecimal(rate);
  const prec = value && Math.max(DECIMALS_MIN, DIGITS - 1 - value.e);
  return formatMoney(value, currency, { prec, sign });
}
