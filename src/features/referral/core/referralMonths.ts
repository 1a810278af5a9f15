export type ReferralPeriod = { from: Date; to: Date };

/** The positions of the first and the last month of an unbroken run. */
export type MonthRun = { min: number; max: number };

const FIRST_YEAR = 2023;

/** The first days of the programme's months so far, the oldest first, in the phone's time zone. */
export function referralMonths(now: Date): Date[] {
  const length = (now.getFullYear() - FIRST_YEAR) * 12 + now.getMonth() + 1;
  return Array.from({ length }, (_, index) => new Date(FIRST_YEAR, index, 1));
}

/** A press outside the run extends it, one at an end shortens it, one inside clears it. */
export function monthRunPress(run: MonthRun | undefined, pressed: number): MonthRun | undefined {
  if (!run) return { min: pressed, max: pressed };
  const { max, min } = run;
  if (pressed < min || pressed > max)
    return { min: Math.min(min, pressed), max: Math.max(max, pressed) };
  if (min === max) return undefined;
  if (pressed === min) return { min: min + 1, max };
  return pressed === max ? { min, max: max - 1 } : undefined;
}

export function monthRunFromPeriod(
  months: Date[],
  period: ReferralPeriod | undefined,
): MonthRun | undefined {
  const isWithin = (month: Date) => !!period && month >= period.from && month <= period.to;
  const min = months.findIndex(isWithin);
  return min < 0 ? undefined : { min, max: months.findLastIndex(isWithin) };
}

/** It ends with its last month, or with today. */
export function monthRunIntoPeriod({ max, min }: MonthRun, now: Date): ReferralPeriod {
  const lastDay = new Date(FIRST_YEAR, max + 1, 0);
  const to = new Date(lastDay > now ? now : lastDay);
  to.setHours(23, 59, 59, 0);
  return { from: new Date(FIRST_YEAR, min, 1), to };
}
