/*
 * Turns the raw statistics of a Vessim into what is shown: labels, the current 30-day cycle and
 * the next reward. The cycle needs an anchor first, from vessimStatisticsCycleAnchor, and then the
 * time elapsed since it. The functions read no clock, so the same input gives the same result.
 */
import { CURRENCY_KXT } from '#/shared/currency/core/currencyConstants';
import { formatMoney } from '#/shared/localization/formatAmount';
import type { FormatValue } from '#/shared/localization/formatNumber';
import { Decimal } from '#/shared/other/decimal';
import { dateFromSeconds } from '#/shared/time/date';
import { DURATION_DAY, type Duration } from '#/shared/time/duration';
import type { VessimStatsDetail, VessimStatsOverview } from './vessimRecords';

const VESSIM_STATISTICS_CLAIM_CADENCE: Duration = 30 * DURATION_DAY;

/**
 * Progress is rounded to four decimal places, so it moves in steps of 0.0001.
 */
const PROGRESS_STEPS = 10_000;

export const vessimIdLabel = (vessimId: string) => `#${vessimId}`;

export function vessimStatsFormatKxt(amount: FormatValue): string {
  return formatMoney(amount, CURRENCY_KXT, { prec: 2 });
}

/** Cycles count from the start of the holding or from the last claim, whichever is later. */
export function vessimStatisticsCycleAnchor({
  holdingSince,
  holdLevel,
  lastClaimedAt,
}: Pick<VessimStatsDetail, 'holdingSince' | 'holdLevel' | 'lastClaimedAt'>): Date | null {
  // The filter removes null but not undefined, which would turn the maximum into NaN; the
  // statistics query replaces missing instants with null beforehand.
  const instants = [holdingSince, lastClaimedAt].filter((instant) => instant !== null);
  return holdLevel < 1 || instants.length === 0 ? null : dateFromSeconds(Math.max(...instants));
}

export function vessimStatisticsCycle(anchor: Date, elapsed: Duration) {
  // An anchor in the future counts as a cycle that has just begun. After 45 days, 15 remain within
  // the cycle, so progress is 0.5 and the next reward falls on day 60.
  const passed = Math.max(elapsed, 0);
  const inCycle = passed % VESSIM_STATISTICS_CLAIM_CADENCE;
  const timeUntilNext = VESSIM_STATISTICS_CLAIM_CADENCE - inCycle;
  const steps = Math.round((inCycle * PROGRESS_STEPS) / VESSIM_STATISTICS_CLAIM_CADENCE);
  return {
    nextRewardAt: new Date(anchor.getTime() + passed + timeUntilNext),
    progress: steps / PROGRESS_STEPS,
    timeUntilNext,
  };
}

function vessimStatisticsRate(rates: VessimStatsOverview['rates'], holdLevel: number) {
  // Below level 1 the rate is a known zero, while a level absent from the table gives null.
  if (holdLevel < 1) return '0';
  return rates.find(({ level }) => level === holdLevel)?.percentage ?? null;
}

function decimalRead(text: string | null): Decimal | null {
  const value = new Decimal(text);
  return value.isFinite() ? value : null;
}

/** Rewards that aren't claimed yet earn too. Null when nothing is earned or a figure is missing. */
export function vessimStatisticsNextRewardAmount(
  detail: Pick<VessimStatsDetail, 'claimableReward' | 'holdAmount' | 'holdLevel'> | undefined,
  overview: VessimStatsOverview | undefined,
): Decimal | null {
  if (!detail || !overview) return null;
  const rate = decimalRead(vessimStatisticsRate(overview.rates, detail.holdLevel));
  const hold = decimalRead(detail.holdAmount);
  const claimable = decimalRead(detail.claimableReward);
  // A hold or claimable amount of zero still counts, because a Decimal object is truthy whatever
  // its value.
  return rate?.gt(0) && hold && claimable ? hold.plus(claimable).times(rate).div(100) : null;
}
