// What a donut shows, and how one turns into the next.
import type { EnumValue } from '#/shared/other/core/EnumValue';

const PlotKind = { Donut: 'donut' } as const;
type PlotKind = EnumValue<typeof PlotKind>;

/** `ratio` is a fraction of the whole ring. */
type PlotSector = { key: string; ratio: number };
export type Plot = { kind: PlotKind; sectors: PlotSector[] };

/** Without a key, its place in the list names it. */
type PlotValue = { key?: string; value: number };

/** For values that are fractions already. */
function plotDonutFast(values: PlotValue[]): Plot {
  const sectors = values.map(({ key, value }, index) => ({
    key: key ?? String(index),
    ratio: value,
  }));
  return { kind: PlotKind.Donut, sectors };
}

/** What isn't above zero keeps its place and gets none of the ring. */
export function plotDonut(values: PlotValue[]): Plot {
  const sum = values.reduce((total, { value }) => total + Math.max(value, 0), 0);
  return plotDonutFast(
    values.map(({ key, value }) => ({ key, value: value > 0 ? value / sum : 0 })),
  );
}

/** A plot between two others; sectors that only one of them has grow from nothing, or shrink to it. */
export function plotDonutInterpolate(from: Plot, to: Plot, progress: number): Plot {
  const part = Math.min(Math.max(progress, 0), 1);
  const targets = new Map(to.sectors.map(({ key, ratio }) => [key, ratio]));
  const kept = new Set(from.sectors.map(({ key }) => key));
  return plotDonutFast([
    ...from.sectors.map(({ key, ratio }) => ({
      key,
      value: ratio + ((targets.get(key) ?? 0) - ratio) * part,
    })),
    ...to.sectors
      .filter(({ key }) => !kept.has(key))
      .map(({ key, ratio }) => ({ key, value: ratio * part })),
  ]);
}
