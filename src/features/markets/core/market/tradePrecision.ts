import { captureException } from '#/shared/capture/core/captureRuntime';
import { Decimal } from '#/shared/other/decimal';
import type { MarketMeta } from './MarketMeta';

function decimalParse(value: Decimal.Value): Decimal | undefined {
  const parsed = new Decimal(value);
  return parsed.isFinite() ? parsed : undefined;
}

/**
 * The decimals that a step such as "0.01" leaves: 2. Steps of ten and more give negative numbers
 * ("100" gives −2) unless these aren't allowed.
 */
export function incrementToPrecision(
  increment: Decimal.Value,
  { allowNegative = true }: { allowNegative?: boolean } = {},
): number {
  const value = decimalParse(increment);
  if (!value) {
    captureException(new Error('marketValueIntoPrec: invalid value'), { value: increment });
    return 0;
  }
  const decimals = value.decimalPlaces();
  if (decimals > 0 || !allowNegative || value.isZero()) return decimals;
  // The exponent of the leading digit; a logarithm would be a hair off for some powers of ten.
  return value.e === 0 ? 0 : -value.e;
}

/** The step of so many decimals: 3 gives "0.001", −2 gives "100". */
export function precisionToIncrement(precision: number): string {
  if (!Number.isInteger(precision)) {
    captureException(new Error('marketPrecToIncrement: invalid value'), { value: precision });
    return '0';
  }
  return new Decimal(10).pow(-precision).toFixed();
}

function stepPrecision(step: string, precision: number): number {
  return Number(step) > 0 ? incrementToPrecision(step, { allowNegative: false }) : precision;
}

export function tradeMarketPricePrecision({
  moneyPrecision,
  tickSize,
}: Pick<MarketMeta, 'moneyPrecision' | 'tickSize'>): number {
  return stepPrecision(tickSize, moneyPrecision);
}

export function tradeMarketAmountPrecision({
  stepSize,
  stockPrecision,
}: Pick<MarketMeta, 'stepSize' | 'stockPrecision'>): number {
  return stepPrecision(stepSize, stockPrecision);
}

/** The value's own decimals, at most `precision`, but no fewer than the market's step has. */
export function tradePrecisionExact(
  value: Decimal.Value,
  precision: number,
  incrementPrecision: number,
): number {
  const least = Math.min(precision, incrementPrecision);
  const decimals = decimalParse(value)
    ?.toDecimalPlaces(Math.max(precision, 0), Decimal.ROUND_DOWN)
    .decimalPlaces();
  return decimals === undefined ? least : Math.max(decimals, least);
}
