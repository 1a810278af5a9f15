import { dayjsMake } from './dayjsMake';
import { TimeUnit } from './TimeUnit';
import type { TimeZone } from './TimeZone';

type DateFormatOptions = {
  /** The smallest unit shown; the minute when none is given. */
  unit?: TimeUnit;
  timeZone?: TimeZone;
};

const masks: Record<TimeUnit, string> = {
  [TimeUnit.Millisecond]: 'D MMM YYYY, HH:mm:ss.SSS',
  [TimeUnit.Second]: 'D MMM YYYY, HH:mm:ss',
  [TimeUnit.Minute]: 'D MMM YYYY, HH:mm',
  [TimeUnit.Hour]: 'D MMM YYYY, HH:00',
  [TimeUnit.Day]: 'D MMM YYYY',
  [TimeUnit.Month]: 'MMM YYYY',
};

/** "17 Mar 2025, 10:15", or down to another unit. */
export function dateFormat(date: Date, options: DateFormatOptions = {}): string {
  const { unit = TimeUnit.Minute, timeZone } = options;
  return dateFormatWithMask(date, { mask: masks[unit], timeZone });
}

export type DateFormatWithMaskOptions = { mask: string; timeZone?: TimeZone };

export function dateFormatWithMask(date: Date, options: DateFormatWithMaskOptions): string {
  return dayjsMake(date, options.timeZone).format(options.mask);
}
