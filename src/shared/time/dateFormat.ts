import { FORMAT_MISSING } from '#/shared/localization/formatNumber';
import { languageGet } from '#/shared/localization/t';
import { dateFromSeconds } from './date';
import { dayjsMake } from './dayjsMake';
import { TimeUnit } from './TimeUnit';
import type { TimeZone } from './TimeZone';

/**
 * What a text may show of a day, called by how English writes it, and how Chinese does. Other
 * languages have the English order.
 */
const chinese = {
  'D MMM YYYY': 'YYYY年M月D日',
  'DD MMM YYYY': 'YYYY年M月D日',
  'DD MMM YY': 'YY年M月D日',
  'ddd, D MMM YYYY': 'YYYY年M月D日 ddd',
  'D MMM': 'M月D日',
  'DD MMM': 'M月D日',
  'dddd, D MMM': 'M月D日 dddd',
  DD: 'D日',
  'MMM YYYY': 'YYYY年M月',
  'MMMM YYYY': 'YYYY年M月',
  'DD.MM': 'MM.DD',
  'DD.MM.YYYY': 'YYYY.MM.DD',
  'DD|MM': 'MM|DD',
};

type DayMask = keyof typeof chinese;
type ClockMask = 'HH:00' | 'HH:mm' | 'HH:mm:ss' | 'HH:mm:ss.SSS';
/** "YYYY-MM-DD" is for records and requests, and the same in every language. */
export type DateMask =
  'YYYY-MM-DD' | DayMask | ClockMask | `${DayMask}${', ' | ',' | ' '}${ClockMask}`;

const masks: Record<TimeUnit, DateMask> = {
  [TimeUnit.Millisecond]: 'D MMM YYYY, HH:mm:ss.SSS',
  [TimeUnit.Second]: 'D MMM YYYY, HH:mm:ss',
  [TimeUnit.Minute]: 'D MMM YYYY, HH:mm',
  [TimeUnit.Hour]: 'D MMM YYYY, HH:00',
  [TimeUnit.Day]: 'D MMM YYYY',
  [TimeUnit.Month]: 'MMM YYYY',
};

type DateFormatOptions = {
  /** The smallest unit shown; the minute when none is given. */
  unit?: TimeUnit;
  timeZone?: TimeZone;
};

/** "17 Mar 2025, 10:15", or down to another unit. */
export function dateFormat(date: Date, options: DateFormatOptions = {}): string {
  const { unit = TimeUnit.Minute, timeZone } = options;
  return dateFormatWithMask(date, { mask: masks[unit], timeZone });
}

/** The same for a moment as the exchange tells it, in seconds; "–" for one that it doesn't tell. */
export function dateFormatSeconds(
  seconds: number | null | undefined,
  options?: DateFormatOptions,
): string {
  return dateFormat(dateFromSeconds(seconds), options);
}

/** "17 Mar 2025": the day alone of such a moment. */
export function dayFormat(seconds: number | null | undefined): string {
  return dateFormatSeconds(seconds, { unit: TimeUnit.Day });
}

/** Whether dates go from the year to the day. */
export function dateIsYearFirst(): boolean {
  return languageGet().startsWith('zh');
}

export type DateFormatWithMaskOptions = { mask: DateMask; timeZone?: TimeZone };

/** In the language's own order. A line may end between the day and the time, but not within them. */
export function dateFormatWithMask(date: Date, options: DateFormatWithMaskOptions): string {
  const { mask, timeZone } = options;
  // Of a record that came without its date.
  if (Number.isNaN(date.getTime())) return FORMAT_MISSING;
  const moment = dayjsMake(date, timeZone);
  const [day, gap = '', clock] = mask.split(/([, ]+)(?=HH)/) as [DayMask, string?, string?];
  const isChinese = dateIsYearFirst() && day in chinese;
  const dayText = isChinese
    ? moment.format(chinese[day]).replace(/(\d+|\D)(?=.)/g, '$1\u2060')
    : moment.format(day).replace(/([^,]) /g, '$1\u00a0');
  if (!clock) return dayText;
  return `${dayText}${isChinese ? ' ' : gap}${moment.format(clock)}`;
}
