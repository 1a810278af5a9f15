import { type Schedule, scheduleOfPlan } from '#/features/autoInvest/core/autoInvestSchedule';
import type { Translator } from '#/shared/localization/t';
import { convertDecimal } from '#/shared/other/core/convertDecimal';
import { Decimal } from '#/shared/other/decimal';
import type { BundlePlan } from './api/bundlePlans';
import type { BundlePerformancePoint } from './api/bundlePresets';
import {
  BUNDLE_INTERVALS_OFFERED,
  BundleInterval,
  type BundleIntervalOffered,
} from './bundlesEnums';

/** Of one purchase, in whatever quote currency. */
export const BUNDLES_MIN_AMOUNT = 50;

type AmountValues = {
  amount: string;
  /** Absent while the balance hasn't loaded. */
  available?: string;
  currency: string;
};

/** What is wrong with the amount of a plan, if anything. */
export function bundlesValidateAmount(values: AmountValues, t: Translator): string | undefined {
  const { available, currency: ticker } = values;
  const amount = convertDecimal(values.amount);
  if (!amount || amount.isZero()) return t('validation.required');
  if (amount.lt(BUNDLES_MIN_AMOUNT)) {
    return t('validation.minAmount', { ticker, value: BUNDLES_MIN_AMOUNT });
  }
  if (available !== undefined && amount.gt(available)) {
    return t('validation.maxAmount', { ticker, value: available });
  }
  return undefined;
}

/** Where the edit of a plan begins. One that buys more often than the app offers becomes daily. */
export function bundlesScheduleOfPlan(plan: BundlePlan): Schedule<BundleIntervalOffered> {
  const offered = BUNDLE_INTERVALS_OFFERED.find((interval) => interval === plan.interval);
  return scheduleOfPlan(offered ?? BundleInterval.Day, plan);
}

/** From the first point to the last, in percent. */
export function bundlesCurveChange(points: BundlePerformancePoint[]): string | undefined {
  const first = convertDecimal(points[0]?.rate);
  const last = convertDecimal(points.at(-1)?.rate);
  return first?.gt(0) ? last?.div(first).minus(1).times(100).toFixed() : undefined;
}

/** The shares of worths in percent, with one decimal. They add up to 100. */
export function bundlesSharePercents(worths: Decimal.Value[]): string[] {
  const total = Decimal.sum(...worths);
  const reached = worths.map((_, index) =>
    Decimal.sum(...worths.slice(0, index + 1))
      .times(100)
      .div(total)
      .toDecimalPlaces(1, Decimal.ROUND_HALF_UP),
  );
  return reached.map((upTo, index) => upTo.minus(reached[index - 1] ?? 0).toFixed());
}

/** The corners of a polyline that fills a box, with room for its stroke above and below. */
export function bundlesCurvePoints(values: number[], width: number, height: number): string {
  const max = Math.max(...values);
  const span = max - Math.min(...values) || 1;
  const step = width / (values.length - 1);
  return values
    .map((value, index) => [index * step, 1 + ((max - value) / span) * (height - 2)])
    .map((corner) => corner.map((place) => place.toFixed(2)).join(','))
    .join(' ');
}
