import { Decimal } from '#/shared/other/decimal';
import { type FormatNumberOptions, type FormatValue, formatNumber } from './formatNumber';

/** Suffixes of shortened numbers: thousands, millions and so on. */
export const numberSuffixes = ['K', 'M', 'B', 'T'];

const PREC_SHORTENED = 2;

/** "12.34K", "4M": short texts for narrow places. Below a thousand like `formatNumber`. */
export function abbreviateNumber(value: FormatValue, options: FormatNumberOptions = {}): string {
  const number = new Decimal(value);
  const group = Math.min(Math.floor(number.e / 3), numberSuffixes.length);
  if (!(group >= 1)) return formatNumber(value, options);
  const prec = Math.min(options.prec ?? PREC_SHORTENED, PREC_SHORTENED);
  const shortened = number.dividedBy(10 ** (3 * group));
  return formatNumber(shortened, { ...options, prec }) + numberSuffixes[group - 1];
}
