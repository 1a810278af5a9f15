import { t } from '#/shared/localization/t';
import { dateFromSeconds } from './date';
import { durationFromSeconds } from './duration';
import { durationFormatExplicit } from './durationFormat';
import { useDurationSince } from './useDurationSince';

/**
 * How long something has run, up to its end or to now: a text for a `Text` to hold. Both are Unix
 * seconds.
 */
export function RunningTime({ start, end }: { start: number; end?: number | null }) {
  const untilNow = useDurationSince(end ? null : dateFromSeconds(start));
  return durationFormatExplicit(end ? durationFromSeconds(end - start) : untilNow, t);
}
