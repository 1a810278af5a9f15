import { scrollerAround } from './scrollPlace';

// The Tab key meets only one day of a calendar. From there, other keys lead by date.

/** Properties of a day's button; the day is a text such as "2024-03-05". */
export function dayMark(day: string): object {
  return { dataSet: { day } };
}

function dayAfterKey(day: string, key: string): string | undefined {
  const [year = 0, month = 0, date = 0] = day.split('-').map(Number);
  const at = (months: number, days: number) => new Date(Date.UTC(year, month - 1 + months, days));
  // Weeks begin on Monday.
  const weekday = (at(0, date).getUTCDay() + 6) % 7;
  const days: Partial<Record<string, Date>> = {
    ArrowDown: at(0, date + 7),
    ArrowLeft: at(0, date - 1),
    ArrowRight: at(0, date + 1),
    ArrowUp: at(0, date - 7),
    End: at(0, date - weekday + 6),
    Home: at(0, date - weekday),
    PageDown: at(1, Math.min(date, at(2, 0).getUTCDate())),
    PageUp: at(-1, Math.min(date, at(0, 0).getUTCDate())),
  };
  return days[key]?.toISOString().slice(0, 10);
}

/** Leads from a calendar's day to another one that can be chosen; false when the key asks for none. */
export function dayFollow(from: HTMLElement, key: string): boolean {
  const day = from.dataset.day && dayAfterKey(from.dataset.day, key);
  if (!day) return false;
  const months = [...(scrollerAround(from)?.firstElementChild?.children ?? [])];
  for (const month of months) {
    const next = month.querySelector<HTMLElement>(`[data-day="${day}"]:enabled`);
    if (!next) continue;
    next.focus({ preventScroll: true });
    month.scrollIntoView({ block: 'nearest' });
    // A low phone shows a part of it.
    next.scrollIntoView({ block: 'nearest' });
  }
  return true;
}
