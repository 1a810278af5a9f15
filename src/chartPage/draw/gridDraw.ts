/*
 * Draws the grid as thin filled rectangles on whole pixels; tick coordinates are scaled by the
 * ratio, while width and height are scaled already.
 */
import type { AxisTick } from 'klinecharts';
import type { Frame } from './Frame';

export function gridDraw(
  { ctx, height, ratio, width }: Frame,
  color: string,
  columns: AxisTick[],
  rows: AxisTick[],
): void {
  const size = Math.max(1, Math.floor(ratio / 2));
  ctx.fillStyle = color;
  for (const { coord } of columns) ctx.fillRect(Math.round(coord * ratio), 0, size, height);
  for (const { coord } of rows) ctx.fillRect(0, Math.round(coord * ratio), width, size);
}
