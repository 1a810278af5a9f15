/*
 * Writes percentages by way of `formatNumber`, which does the cutting, the sign and "–"; a ratio
 * is multiplied by 100 and then takes the same path.
 */
import { Decimal } from '#/shared/other/decimal';
import {
  FORMAT_MISSING,
  type FormatNumberOptions,
  type FormatValue,
  formatNumber,
} from './formatNumber';

type FormatPercentOptions = FormatNumberOptions & {
  /** On by default. */
  symbolIsShown?: boolean;
};

const PREC_DEFAULT = 2;

/** The value is in percent already: 1.5 reads "1.5%". */
export function formatPercent(value: FormatValue, options: FormatPercentOptions = {}): string {
  const { symbolIsShown = true } = options;
  // `exact` without `prec` must stay without a limit to keep every digit: 1.239 then reads
  // "1.239%", otherwise "1.23%".
  const prec = options.prec ?? (options.exact ? undefined : PREC_DEFAULT);
  const text = formatNumber(value, { ...options, prec });
  return symbolIsShown && text !== FORMAT_MISSING ? `${text}%` : text;
}

/** The value is a ratio: 0.015 reads "1.5%". */
export function formatRatioAsPercent(
  value: FormatValue,
  options: FormatPercentOptions = {},
): string {
  return formatPercent(new Decimal(value).times(100), options);
}
