import { TimeUnit } from './TimeUnit';

/** Milliseconds, so that a duration can be handed to a timer as it is. */
export type Duration = number;

export const MILLISECONDS_ZERO = 0;
export const MILLISECONDS_SECOND = 1000;
const MILLISECONDS_MINUTE = 60 * MILLISECONDS_SECOND;
const MILLISECONDS_HOUR = 60 * MILLISECONDS_MINUTE;
export const MILLISECONDS_DAY = 24 * MILLISECONDS_HOUR;
// Not used yet: for spans counted in seconds.
export const SECONDS_ZERO = 0;
export const DAYS_IN_YEAR = 365;

export const DURATION_ZERO: Duration = 0;
export const DURATION_SECOND: Duration = MILLISECONDS_SECOND;
export const DURATION_MINUTE: Duration = MILLISECONDS_MINUTE;
export const DURATION_HOUR: Duration = MILLISECONDS_HOUR;
export const DURATION_DAY: Duration = MILLISECONDS_DAY;
export const DURATION_INFINITY: Duration = Number.POSITIVE_INFINITY;

const unitDurations: Record<TimeUnit, Duration> = {
  [TimeUnit.Millisecond]: 1,
  [TimeUnit.Second]: DURATION_SECOND,
  [TimeUnit.Minute]: DURATION_MINUTE,
  [TimeUnit.Hour]: DURATION_HOUR,
  [TimeUnit.Day]: DURATION_DAY,
  [TimeUnit.Month]: 30 * DURATION_DAY,
};

/** `durationFromLiteral(5, TimeUnit.Minute)`. A month counts 30 days. */
export function durationFromLiteral(count: number, unit: TimeUnit): Duration {
  return count * unitDurations[unit];
}

export function durationFromSeconds(seconds: number | null | undefined): Duration {
  return (seconds ?? Number.NaN) * DURATION_SECOND;
}

export function durationFromMinutes(minutes: number | null | undefined): Duration {
  return (minutes ?? Number.NaN) * DURATION_MINUTE;
}

export function durationFromHours(hours: number): Duration {
  return hours * DURATION_HOUR;
}

// Not used yet: for callers that must not know how a span is kept.
export function durationToMilliseconds(duration: Duration): number {
  return duration;
}

export function durationToSeconds(duration: Duration): number {
  return duration / DURATION_SECOND;
}

type DurationParts = {
  days: number;
  hours: number;
  minutes: number;
  seconds: number;
  milliseconds: number;
};

/** Whole parts of a duration; a negative one has negative parts. */
export function durationToParts(duration: Duration): DurationParts {
  // The sum makes 0 of −0, and leaves unknown what is.
  const part = (unit: Duration, limit = Number.POSITIVE_INFINITY) =>
    (Math.trunc(duration / unit) % limit) + 0;
  return {
    days: part(DURATION_DAY),
    hours: part(DURATION_HOUR, 24),
    minutes: part(DURATION_MINUTE, 60),
    seconds: part(DURATION_SECOND, 60),
    milliseconds: part(1, 1000),
  };
}
