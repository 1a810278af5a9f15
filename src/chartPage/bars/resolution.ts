import type { Period, PeriodType } from 'klinecharts';

/** How the page names an interval when it asks for bars: hours in minutes. */
export function resolutionOf(interval: string): string {
  return interval.endsWith('h') ? String(Number(interval.slice(0, -1)) * 60) : interval;
}

const UNITS: Record<string, [type: PeriodType, milliseconds: number]> = {
  S: ['second', 1000],
  h: ['hour', 3_600_000],
  D: ['day', 86_400_000],
  W: ['week', 604_800_000],
};

export function periodOf(interval: string): Period & { milliseconds: number } {
  const [type, unit] = UNITS[interval.slice(-1)] ?? ['minute', 60_000];
  const span = Number.parseInt(interval, 10);
  return { type, span, milliseconds: span * unit };
}
