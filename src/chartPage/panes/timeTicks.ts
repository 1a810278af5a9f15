import type { AxisTick } from 'klinecharts';

const MINUTE = 60;
const HOUR = 3600;
const DAY = 86_400;
const MONTH = 30 * DAY;
/** In seconds; from a month on, whole months. */
const STEPS = [
  ...[1, 5, 10, 15, 30],
  ...[1, 2, 5, 10, 15, 30].map((count) => count * MINUTE),
  ...[1, 2, 3, 6, 12].map((count) => count * HOUR),
  ...[1, 2, 4, 7, 14].map((count) => count * DAY),
  ...[1, 2, 3, 6, 12, 24, 60].map((count) => count * MONTH),
];

type Zone = { locale: string; isUtc: boolean };

/** A clock on the wall: its UTC fields read as the zone's. */
function wallTime(time: number, isUtc: boolean): Date {
  return new Date(isUtc ? time : time - new Date(time).getTimezoneOffset() * MINUTE * 1000);
}

/** Numbers the steps, so that a new one begins where the number changes. */
function stepOf(wall: Date, step: number): number {
  if (step < MONTH) return Math.floor(wall.getTime() / 1000 / step);
  return Math.floor((wall.getUTCFullYear() * 12 + wall.getUTCMonth()) / (step / MONTH));
}

const formats = new Map<string, Intl.DateTimeFormat>();

export function timeFormat(
  wall: Date,
  locale: string,
  options: Intl.DateTimeFormatOptions,
): string {
  const key = locale + JSON.stringify(options);
  const format =
    formats.get(key) ??
    new Intl.DateTimeFormat(locale, { ...options, hourCycle: 'h23', timeZone: 'UTC' });
  formats.set(key, format);
  return format.format(wall);
}

const CLOCK = { hour: '2-digit', minute: '2-digit' } as const;
const DATE = { day: 'numeric', month: 'short' } as const;

function tickText(wall: Date, before: Date, step: number, locale: string): string {
  if (wall.getUTCFullYear() !== before.getUTCFullYear()) {
    return timeFormat(wall, locale, { year: 'numeric' });
  }
  if (step >= MONTH) return timeFormat(wall, locale, { month: 'short' });
  if (step >= DAY || wall.getUTCDate() !== before.getUTCDate()) {
    return timeFormat(wall, locale, DATE);
  }
  return timeFormat(wall, locale, step < MINUTE ? { ...CLOCK, second: '2-digit' } : CLOCK);
}

/** The time under the crosshair. */
export function barTimeFormat(time: number, period: number, { locale, isUtc }: Zone): string {
  const wall = wallTime(time, isUtc);
  if (period >= DAY * 1000) return timeFormat(wall, locale, { ...DATE, year: 'numeric' });
  const clock = period < MINUTE * 1000 ? { ...CLOCK, second: '2-digit' as const } : CLOCK;
  return timeFormat(wall, locale, { ...DATE, ...clock });
}

type Span = {
  times: Float64Array;
  from: number;
  to: number;
  /** The room of a bar in pixels, and the room that a text needs. */
  step: number;
  room: number;
  place: (index: number) => number;
};

/** Texts at round times. They belong to times, not to bars, and so stay while bars are added. */
export function timeTicks({ times, from, to, step, room, place }: Span, zone: Zone): AxisTick[] {
  const period = (times[to - 1]! - times[from]!) / 1000 / Math.max(1, to - 1 - from);
  const span = (room / step) * period;
  const seconds = STEPS.find((each) => each >= span) ?? STEPS.at(-1)!;
  const ticks: AxisTick[] = [];
  let before = wallTime(times[Math.max(0, from - 1)]!, zone.isUtc);
  for (let index = Math.max(1, from); index < to; index++) {
    const wall = wallTime(times[index]!, zone.isUtc);
    if (stepOf(wall, seconds) !== stepOf(before, seconds)) {
      const coord = place(index);
      const isFree = coord - (ticks.at(-1)?.coord ?? Number.NEGATIVE_INFINITY) > room * 0.7;
      if (isFree) {
        const text = tickText(wall, before, seconds, zone.locale);
        ticks.push({ coord, value: times[index]!, text });
      }
    }
    before = wall;
  }
  return ticks;
}
