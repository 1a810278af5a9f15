/*
 * Places the labels of a value axis by picking a round step that leaves enough pixels between
 * labels, then walking its multiples through the range.
 */
import type { AxisRange, AxisTick } from 'klinecharts';

/** Steps that people count in. */
function roundStep(smallest: number): number {
  const unit = 10 ** Math.floor(Math.log10(smallest));
  // For 30 the unit is 10 and the first factor that reaches it is 5, so the step is 50.
  return unit * ([1, 2, 5, 10].find((factor) => factor * unit >= smallest * 0.9999) ?? 10);
}

/** Round values with at least `room` pixels between them. */
export function valueTicks(
  { realFrom, realRange }: AxisRange,
  height: number,
  { room, smallest, format }: { room: number; smallest: number; format: (value: number) => string },
): AxisTick[] {
  if (!(realRange > 0) || height <= 0) return [];
  const step = roundStep(Math.max(smallest, (realRange / height) * room));
  const ticks: AxisTick[] = [];
  // Multiplying a whole count keeps rounding errors from adding up.
  for (let count = Math.ceil(realFrom / step); count * step < realFrom + realRange; count++) {
    const value = count * step;
    const coord = (1 - (value - realFrom) / realRange) * height;
    if (coord > 7 && coord < height - 7) ticks.push({ coord, value, text: format(value) });
  }
  return ticks;
}
