import type { AxisRange } from 'klinecharts';
import type { Plot } from '../studies/Study';

/** How the user stretched and moved the prices; 1 and 0 fit them to the picture. */
export type PriceScale = { zoom: number; shift: number };

function include(bounds: [low: number, high: number], values: Float64Array, [from, to]: number[]) {
  for (let index = from!; index < Math.min(to!, values.length); index++) {
    const value = values[index]!;
    if (value < bounds[0]) bounds[0] = value;
    if (value > bounds[1]) bounds[1] = value;
  }
}

/** The lowest and the highest value in sight. */
export function valuesRange(
  columns: Float64Array[],
  plots: Plot[],
  visible: [from: number, to: number],
): [low: number, high: number] {
  const bounds: [number, number] = [Number.POSITIVE_INFINITY, Number.NEGATIVE_INFINITY];
  for (const values of columns) include(bounds, values, visible);
  for (const plot of plots) {
    if (plot.kind === 'line' || plot.kind === 'columns') include(bounds, plot.values, visible);
    const level = plot.kind === 'columns' ? 0 : plot.kind === 'level' ? plot.value : null;
    if (level !== null) include(bounds, Float64Array.of(level), [0, 1]);
  }
  return bounds[0] <= bounds[1] ? bounds : [0, 1];
}

/** What stays free above and below the values, as shares of the height. */
type Margins = { top: number; bottom: number };

export function axisRange(
  [low, high]: [number, number],
  { top, bottom }: Margins,
  { zoom, shift }: PriceScale,
): AxisRange {
  const fitted = (high - low) / (1 - top - bottom);
  const size = fitted * zoom;
  const from = low - fitted * bottom + (fitted - size) / 2 + shift * size;
  const to = from + size;
  return {
    ...{ from, to, range: size },
    ...{ realFrom: from, realTo: to, realRange: size },
    ...{ displayFrom: from, displayTo: to, displayRange: size },
  };
}
