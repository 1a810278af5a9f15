import { FORMAT_MISSING } from '#/shared/localization/formatNumber';
import { type Translator, t } from '#/shared/localization/t';
import { type Duration, durationToParts } from './duration';
import { TimeUnit } from './TimeUnit';

type DurationFormatOptions = {
  /** The text starts with this unit at least: with `Hour`, five minutes read "00:05:00". */
  unitMin?: TimeUnit;
};

/** A countdown text: "03:04", "02:03:04", "1d 02:03:04". */
export function durationFormat(duration: Duration, options: DurationFormatOptions = {}): string {
  if (Number.isNaN(duration)) return FORMAT_MISSING;
  const { days, hours, minutes, seconds } = durationToParts(Math.max(0, duration));
  const withDays = days > 0 || options.unitMin === TimeUnit.Day;
  const withHours = withDays || hours > 0 || options.unitMin === TimeUnit.Hour;
  const clock = (withHours ? [hours, minutes, seconds] : [minutes, seconds])
    .map((part) => String(part).padStart(2, '0'))
    .join(':');
  return withDays ? t('global.duration.withDays', { days, clock }) : clock;
}

/** The two largest units in words: "2 days 3 hours", "45 minutes", "10 seconds". */
export function durationFormatExplicit(duration: Duration, t: Translator): string {
  if (Number.isNaN(duration)) return FORMAT_MISSING;
  const { days, hours, minutes, seconds } = durationToParts(Math.max(0, duration));
  const parts: [name: string, count: number][] = [
    ['days', days],
    ['hours', hours],
    ['minutes', minutes],
    ['seconds', seconds],
  ];
  const first = parts.findIndex(([, count]) => count > 0);
  const shown = first < 0 ? parts.slice(-1) : parts.slice(first, first + 2);
  return shown
    .filter(([, count], index) => index === 0 || count > 0)
    .map(([name, count]) => t(`global.duration.${name}`, { count }))
    .join(' ');
}
