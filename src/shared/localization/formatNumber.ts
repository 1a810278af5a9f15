import { Decimal } from '#/shared/other/decimal';

export type FormatNumberOptions = {
  /** At most this many decimals; with `exact`, exactly this many. */
  prec?: number;
  /** Keeps trailing zeros up to `prec`; without `prec`, keeps every digit. */
  exact?: boolean;
  /** Puts "+" before positive numbers. */
  sign?: boolean;
};

/** A number, a decimal text or a decimal; what is missing or no number is shown as "–". */
export type FormatValue = Decimal.Value | null | undefined;

/** The one sign for what is unknown. */
export const FORMAT_MISSING = '–';

/** "≈ 12.5 USDT", of a figure that is already written. */
export function formatAbout(text: string): string {
  return text === FORMAT_MISSING ? text : `≈ ${text}`;
}

const PREC_DEFAULT = 8;
const plainDecimal = /^([+-]?)0*(\d+)(?:\.(\d*))?$/;
const thousands = /\B(?=(?:\d{3})+$)/g;

/** "1,234.5": comma groups, a dot before the decimals, cut towards zero. */
export function formatNumber(value: FormatValue, options: FormatNumberOptions = {}): string {
  const parts = decimalParts(value);
  if (!parts) return FORMAT_MISSING;
  const decimals = decimalsCut(parts.decimals, options);
  const isZero = !/[1-9]/.test(parts.integer + decimals);
  const sign = isZero ? '' : parts.isNegative ? '-' : options.sign ? '+' : '';
  const integer = parts.integer.replace(thousands, ',');
  return `${sign}${integer}${decimals && `.${decimals}`}`;
}

type DecimalParts = { isNegative: boolean; integer: string; decimals: string };

/** Cutting a decimal text is exact and much cheaper than arithmetic: lists format all the time. */
function decimalParts(value: FormatValue): DecimalParts | null {
  if (value === null || value === undefined || value === '') return null;
  const match = plainDecimal.exec(String(value)) ?? plainDecimal.exec(new Decimal(value).toFixed());
  return match && { isNegative: match[1] === '-', integer: match[2]!, decimals: match[3] ?? '' };
}

function decimalsCut(decimals: string, { prec, exact }: FormatNumberOptions): string {
  if (exact) return prec === undefined ? decimals : decimals.slice(0, prec).padEnd(prec, '0');
  return decimals.slice(0, prec ?? PREC_DEFAULT).replace(/0+$/, '');
}
