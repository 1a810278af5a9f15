import { numberSuffixes } from '#/shared/localization/abbreviateNumber';
import { type FormatNumberOptions, formatNumber } from '#/shared/localization/formatNumber';
import { convertDecimal } from '#/shared/other/core/convertDecimal';
import { Decimal } from '#/shared/other/decimal';

const HIDDEN = '****';

/** A number short enough for a chart's axis: "1.2K", "0.2M". */
export function abbreviateChartNumber(
  value: number | string = 0,
  isHidden = false,
  options: FormatNumberOptions = {},
): string {
  if (isHidden) return HIDDEN;
  const number = convertDecimal(value) ?? new Decimal(0);
  const amount = number.abs();
  const sign = number.lt(0) ? '-' : '';

  // Hundreds of thousands count as parts of a million: "0.2M" is shorter than "200K".
  const isBumped = amount.e > 3 && amount.e % 3 === 2;
  const group = Math.floor(amount.e / 3) + (isBumped ? 1 : 0);
  const suffix = numberSuffixes[group - 1];
  if (suffix) {
    const short = amount.div(Decimal.pow(1000, group)).toDecimalPlaces(1, Decimal.ROUND_DOWN);
    return `${sign}${short}${suffix}`;
  }
  if (amount.lt(0.01)) return options.exact ? formatNumber(amount, options) : '0';
  return `${sign}${formatNumber(amount, options)}`;
}
