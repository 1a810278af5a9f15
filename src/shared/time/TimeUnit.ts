/*
 * Names units of time in dayjs's own words, so `dateAlign` can pass them on unchanged.
 */
import type { EnumValue } from '#/shared/other/core/EnumValue';
export const TimeUnit = {
  Millisecond: 'millisecond',
  Second: 'second',
  Minute: 'minute',
  Hour: 'hour',
  Day: 'day',
  Month: 'month',
} as const;
export type TimeUnit = EnumValue<typeof TimeUnit>;
