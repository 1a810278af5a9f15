import type { Translator } from '#/shared/localization/t';
import { t } from '#/shared/localization/t';
import { dateFromSeconds, dateToSeconds } from '#/shared/time/date';
import { dateAlignToStartOf } from '#/shared/time/dateAlign';
import { dateFormatWithMask } from '#/shared/time/dateFormat';
import { dateRangeDays } from '#/shared/time/dateRange';
import { TimeUnit } from '#/shared/time/TimeUnit';

const startOfDay = (date: Date) => dateAlignToStartOf(new Date(date), TimeUnit.Day);

const daysAgo = (date: Date, now: Date) =>
  dateRangeDays({ from: startOfDay(date), to: startOfDay(now) });

function dayText(date: Date, now: Date): string {
  const isThisYear = date.getFullYear() === now.getFullYear();
  return dateFormatWithMask(date, { mask: isThisYear ? 'D MMM' : 'D MMM YYYY' });
}

/** Above the items of one day; the days of this week, which begins on Monday, have their names. */
export function liteHistoryDateTitle(date: Date, now: Date, t: Translator): string {
  const days = daysAgo(date, now);
  if (days === 0) return t('liteHistory.date.today');
  if (days === 1) return t('liteHistory.date.yesterday');
  const sinceMonday = (now.getDay() + 6) % 7;
  if (days <= sinceMonday) return dateFormatWithMask(date, { mask: 'dddd, D MMM' });
  return dayText(date, now);
}

/** The day and the time of one item. */
export function liteHistoryDateTimeTitle(date: Date, now: Date): string {
  const days = daysAgo(date, now);
  let day = dayText(date, now);
  if (days === 0) day = t('liteHistory.date.today');
  if (days === 1) day = t('liteHistory.date.yesterday');
  const time = dateFormatWithMask(date, { mask: 'HH:mm' });
  return t('liteHistory.date.withTime', { date: day, time });
}

export type LiteHistoryFeedDay<Item> = {
  /** The start of the day, in seconds. */
  date: number;
  items: Item[];
};

/** Days come in the order of their first items, which keep theirs. `time` gives seconds. */
export function liteHistoryFeedDays<Item>(
  items: Item[],
  time: (item: Item) => number,
): LiteHistoryFeedDay<Item>[] {
  const days = new Map<number, LiteHistoryFeedDay<Item>>();
  for (const item of items) {
    const date = dateToSeconds(startOfDay(dateFromSeconds(time(item))));
    const day = days.get(date);
    if (day) day.items.push(item);
    else days.set(date, { date, items: [item] });
  }
  return [...days.values()];
}
