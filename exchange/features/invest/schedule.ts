// When plans buy. A plan keeps its day and its time of day in the zone of the user who chose them.
import type { FastifyRequest } from 'fastify';
import { DAY, HOUR, MINUTE, SECOND } from '../../engine/clock';

const PERIODS = {
  '1m': MINUTE,
  '1h': HOUR,
  '2h': 2 * HOUR,
  '4h': 4 * HOUR,
  '12h': 12 * HOUR,
};
const DAYS = { '1d': 1, '1w': 7 };
const MONTH_LONGEST = 31 * DAY;

export type Interval = keyof typeof PERIODS | keyof typeof DAYS | '1mo';

export type Schedule = {
  interval: Interval;
  /** The purchase from which all others are counted. */
  start: number;
  timeZone: string;
};

const formats = new Map<string, Intl.DateTimeFormat>();

function formatOf(timeZone: string): Intl.DateTimeFormat {
  const known = formats.get(timeZone);
  if (known) return known;
  const format = new Intl.DateTimeFormat('en-US', {
    timeZone,
    hourCycle: 'h23',
    year: 'numeric',
    month: 'numeric',
    day: 'numeric',
    hour: 'numeric',
    minute: 'numeric',
    second: 'numeric',
  });
  formats.set(timeZone, format);
  return format;
}

/** The phone names its zone, such as "Europe/Kyiv", with what it plans or wants written. */
export function timeZoneOf({ headers }: FastifyRequest): string {
  const name = headers['x-time-zone'];
  try {
    if (typeof name === 'string') formatOf(name);
    return typeof name === 'string' ? name : 'UTC';
  } catch {
    return 'UTC';
  }
}

/** What clocks in a zone show, as if it were UTC. */
export function wallTime(moment: number, timeZone: string): number {
  const parts = formatOf(timeZone).formatToParts(moment);
  const of = (type: string) => Number(parts.find((part) => part.type === type)?.value);
  const day = Date.UTC(of('year'), of('month') - 1, of('day'));
  return day + of('hour') * HOUR + of('minute') * MINUTE + of('second') * SECOND;
}

/** The first moment at which clocks show it. What summer time skips comes an hour later. */
function momentOf(wall: number, timeZone: string): number {
  const offsetAt = (moment: number) => wallTime(moment, timeZone) - moment;
  const before = wall - offsetAt(wall - DAY);
  const after = wall - offsetAt(wall + DAY);
  return wallTime(before, timeZone) !== wall && wallTime(after, timeZone) === wall ? after : before;
}

/** The same day so many months later, or the last one of a month that is too short for it. */
function monthsAdd(wall: number, months: number): number {
  const date = new Date(wall);
  const month = date.getUTCMonth() + months;
  const last = new Date(Date.UTC(date.getUTCFullYear(), month + 1, 0)).getUTCDate();
  return date.setUTCMonth(month, Math.min(date.getUTCDate(), last));
}

/** The first moment of a schedule that is later than `after`. */
export function momentAfter({ interval, start, timeZone }: Schedule, after: number): number {
  if (start > after) return start;
  if (interval in PERIODS) {
    const period = PERIODS[interval as keyof typeof PERIODS];
    return start + (Math.floor((after - start) / period) + 1) * period;
  }
  const days = DAYS[interval as keyof typeof DAYS];
  const wall = wallTime(start, timeZone);
  const momentAt = (count: number) =>
    momentOf(days ? wall + count * days * DAY : monthsAdd(wall, count), timeZone);
  let count = Math.max(1, Math.floor((after - start) / (days ? days * DAY : MONTH_LONGEST)));
  while (momentAt(count) <= after) count += 1;
  return momentAt(count);
}

/**
 * What an edit makes of a schedule. One that starts with a purchase that is due anyway leaves it as
 * it is, and one that moves it to another hour leaves its day: the 28th of February may stand for
 * the 31st.
 */
export function scheduleChange(saved: Schedule, asked: Schedule): Schedule {
  const isMeant = (each: Schedule) =>
    asked.interval === each.interval && momentAfter(each, asked.start - 1) === asked.start;
  const { interval, start, timeZone } = [saved, hourChange(saved, asked)].find(isMeant) ?? asked;
  return { interval, start, timeZone };
}

/** A monthly schedule on the same day at another hour. */
function hourChange({ interval, start }: Schedule, { start: to, timeZone }: Schedule): Schedule {
  const midnightOf = (wall: number) => Math.floor(wall / DAY) * DAY;
  const [day, hour] = [wallTime(start, timeZone), wallTime(to, timeZone)];
  const wall = midnightOf(day) + hour - midnightOf(hour);
  return { interval, start: interval === '1mo' ? momentOf(wall, timeZone) : start, timeZone };
}
