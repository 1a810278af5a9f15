import { Decimal } from '#/shared/other/decimal';
import { DAYS_IN_YEAR } from '#/shared/time/duration';

// In percent, for when no base fee is known.
export const TRADE_FEES_SPOT_DEFAULT = '0.1';
export const TRADE_FEES_FUTURES_MAKER_DEFAULT = '0.01';
export const TRADE_FEES_FUTURES_TAKER_DEFAULT = '0.055';

const LEVEL_DEFAULT = 1;

/** In percent: what the user pays, and the fee without discounts where that is more. */
export type TradeFee = { value: Decimal; base?: Decimal };

/** `rate` is a ratio, `base` a percent. */
export function tradeFeeMake(
  rate: Decimal.Value | null | undefined,
  base: Decimal.Value,
): TradeFee {
  const full = new Decimal(base);
  const value = rate === undefined || rate === null ? full : Decimal.mul(rate, 100);
  return full.gt(value) ? { value, base: full } : { value };
}

/** A day of borrowing; both arguments are ratios. */
export function tradeFeeMarginDaily(
  rate: Decimal.Value,
  discount?: Decimal.Value | null,
): TradeFee {
  return tradeFeeMake(Decimal.sub(1, discount ?? 0).times(rate), Decimal.mul(rate, 100));
}

export function tradeFeeAnnual({ base, value }: TradeFee): TradeFee {
  return { value: value.times(DAYS_IN_YEAR), ...(base && { base: base.times(DAYS_IN_YEAR) }) };
}

/** The first candidate that is a level; while no levels are known, any whole number above 0 is. */
export function tradeFeesLevelResolve(candidates: unknown[], levels: number[]): number {
  const isLevel = (each: unknown): each is number =>
    typeof each === 'number' &&
    Number.isInteger(each) &&
    each > 0 &&
    (levels.length === 0 || levels.includes(each));
  return candidates.find(isLevel) ?? levels[0] ?? LEVEL_DEFAULT;
}
