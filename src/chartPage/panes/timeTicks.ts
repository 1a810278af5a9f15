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

/** Candles of days begin at midnight in UTC, shorter ones are read on the user's own clock. */
type Zone = { locale: string; isUtc: boolean };

/** What a clock on the wall shows, as if it showed UTC. */
function wallTime(time: number, isUtc: boolean): number {
  return isUtc ? time : time - new Date(time).getTimezoneOffset() * MINUTE * 1000;
}

/** Numbers the steps, so that a new one begins where the number changes. */
function stepOf(wall: number, step: number): number {
  if (step < MONTH) return Math.floor(wall / 1000 / step);
  const date = new Date(wall);
  return Math.floor((date.getUTCFullYear() * 12 + date.getUTCMonth()) / (step / MONTH));
}

const formats = new Map<string, Intl.DateTimeFormat>();

function wallFormat(wall: number, locale: string, options: Intl.DateTimeFormatOptions): string {
  const key = locale + JSON.stringify(options);
  const format =
    formats.get(key) ??
    new Intl.DateTimeFormat(locale, { ...options, hourCycle: 'h23', timeZone: 'UTC' });
  formats.set(key, format);
  return format.format(wall);
}

const CLOCK = { hour: '2-digit', minute: '2-digit' } as const;
const CLOCK_EXACT = { ...CLOCK, second: '2-digit' } as const;
const DATE = { day: 'numeric', month: 'short' } as const;

function tickText(wall: number, before: number, step: number, locale: string): string {
  if (new Date(wall).getUTCFullYear() !== new Date(before).getUTCFullYear()) {
    return wallFormat(wall, locale, { year: 'numeric' });
  }
  if (step >= MONTH) return wallFormat(wall, locale, { month: 'short' });
  if (stepOf(wall, DAY) !== stepOf(before, DAY)) return wallFormat(wall, locale, DATE);
  return wallFormat(wall, locale, step < MINUTE ? CLOCK_EXACT : CLOCK);
}

/** The start of a bar of so many milliseconds. */
export function barTimeFormat(time: number, period: number, { locale, isUtc }: Zone): string {
  const wall = wallTime(time, isUtc);
  if (period >= DAY * 1000) return wallFormat(wall, locale, { ...DATE, year: 'numeric' });
  return wallFormat(wall, locale, {
    ...DATE,
    ...(period < MINUTE * 1000 ? CLOCK_EXACT : CLOCK),
  });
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
export function timeTicks(
  { times, from, to, step, room, place }: Span,
  { locale, isUtc }: Zone,
): AxisTick[] {
  const [first, last] = [times[from]!, times[to - 1]!];
  const period = (last - first) / 1000 / Math.max(1, to - 1 - from);
  const seconds = STEPS.find((each) => each >= (room / step) * period) ?? STEPS.at(-1)!;
  // Asking for the zone takes long, and it changes twice a year.
  const shift = wallTime(first, isUtc) - first;
  const isSteady = wallTime(last, isUtc) - last === shift;
  const wallOf = (time: number) => (isSteady ? time + shift : wallTime(time, isUtc));
  const ticks: AxisTick[] = [];
  let before = wallOf(times[Math.max(0, from - 1)]!);
  for (let index = Math.max(1, from); index < to; index++) {
    const wall = wallOf(times[index]!);
    if (stepOf(wall, seconds) !== stepOf(before, seconds)) {
      const coord = place(index);
      if (coord - (ticks.at(-1)?.coord ?? Number.NEGATIVE_INFINITY) > room * 0.7) {
        const text = tickText(wall, before, seconds, locale);
        ticks.push({ coord, value: times[index]!, text });
      }
    }
    before = wall;
  }
  return ticks;
}
