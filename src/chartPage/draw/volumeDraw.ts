/*
 * Draws the volumes in two passes, one for each colour, scaled to the highest volume in the
 * visible range.
 */
import type { TradeChartColors } from '#/features/trade/core/chart/bridge/TradeChartConfig';
import type { Columns } from '../bars/Columns';
import type { Frame } from './Frame';
import { barWidths } from './plotsDraw';

/** The share of the pane that the highest column takes. */
const SHARE = 0.16;

/** Volumes at the foot of the price pane. */
export function volumeDraw(
  frame: Frame,
  { close, open, volume }: Columns,
  { downSoft, upSoft }: TradeChartColors,
): void {
  const { ctx, from, height, to, x } = frame;
  const { body } = barWidths(frame);
  const highest = volume.subarray(from, to).reduce((a, b) => Math.max(a, b), 0);
  // Without any volume there is nothing to draw, and the division below would be by zero.
  if (!highest) return;
  for (const color of [upSoft, downSoft]) {
    ctx.fillStyle = color;
    for (let index = Math.max(0, from - 1); index < to; index++) {
      if (close[index]! >= open[index]! !== (color === upSoft) || !volume[index]) continue;
      // At a height of 1000, a volume of 50 beside a highest of 200 gives 0.25 * 1000 * 0.16 = 40
      // pixels.
      const size = Math.max(1, Math.round((volume[index]! / highest) * height * SHARE));
      ctx.fillRect(Math.round(x(index) - body / 2), Math.round(height) - size, body, size);
    }
  }
}
