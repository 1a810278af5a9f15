import { TextSaid } from '#/shared/designSystem/components/text/TextSaid';
import { t } from '#/shared/localization/t';
import { DURATION_MINUTE, DURATION_SECOND, type Duration } from './duration';
import { durationFormat, durationFormatExplicit } from './durationFormat';
import type { TimeUnit } from './TimeUnit';

type DurationClockProps = {
  duration: Duration;
  /** Nothing beside it says that this time is left. */
  isAlone?: boolean;
  /** As `durationFormat` takes it. */
  unitMin?: TimeUnit;
};

/**
 * A duration as a clock shows it, for a `Text` to hold: "13:19". That sounds like a time of day, so
 * whoever listens hears words, which change with each second only in the last minute.
 */
export function DurationClock({ duration, isAlone = false, unitMin }: DurationClockProps) {
  const step = duration < DURATION_MINUTE ? DURATION_SECOND : DURATION_MINUTE;
  const words = durationFormatExplicit(Math.floor(duration / step) * step, t);
  return (
    <TextSaid words={isAlone ? t('global.duration.left', { duration: words }) : words}>
      {durationFormat(duration, { unitMin })}
    </TextSaid>
  );
}
