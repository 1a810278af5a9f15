/*
 * Draws the closing prices as a curve, alone, over a fading area, or split at half height into two
 * colours. The fill and the stroke each build their own path through linePath, which begins a new
 * one, and the fill goes first so that the curve lies on top of it.
 */
import type { TradeChartColors } from '#/features/trade/core/chart/bridge/TradeChartConfig';
import type { Columns } from '../bars/Columns';
import type { Frame } from './Frame';
import { linePath } from './plotsDraw';

function curveDraw(frame: Frame, values: Float64Array, color: string): void {
  const { ctx, ratio } = frame;
  linePath(frame, values);
  ctx.lineWidth = 1.75 * ratio;
  ctx.lineJoin = 'round';
  ctx.strokeStyle = color;
  ctx.stroke();
}

/** Fills what lies between the curve and a height. */
function underDraw(
  frame: Frame,
  values: Float64Array,
  base: number,
  fill: CanvasGradient | string,
): void {
  const { ctx, from, to, x } = frame;
  linePath(frame, values);
  // The corners lie below the first and last bars that linePath visits, so these two indexes must
  // follow its bounds.
  ctx.lineTo(x(Math.min(values.length, to + 1) - 1), base);
  ctx.lineTo(x(Math.max(0, from - 1)), base);
  ctx.fillStyle = fill;
  ctx.fill();
}

export function lineDraw(frame: Frame, { close }: Columns, { line }: TradeChartColors): void {
  curveDraw(frame, close, line);
}

export function areaDraw(frame: Frame, { close }: Columns, colors: TradeChartColors): void {
  const fill = frame.ctx.createLinearGradient(0, 0, 0, frame.height);
  fill.addColorStop(0, colors.lineSoft);
  // Fading to "transparent" would fade through grey.
  fill.addColorStop(1, colors.lineSoft.replace(/[\d.]+\)$/, '0)'));
  underDraw(frame, close, frame.height, fill);
  curveDraw(frame, close, colors.line);
}

/** Green above the middle of the picture, red below it. */
export function baselineDraw(frame: Frame, { close }: Columns, colors: TradeChartColors): void {
  const { ctx, height, ratio, width } = frame;
  const middle = Math.round(height / 2);
  const halves = [
    { top: 0, bottom: middle, color: colors.up, fill: colors.upSoft },
    { top: middle, bottom: height, color: colors.down, fill: colors.downSoft },
  ];
  // Each pass draws the whole curve but is clipped to its half, so the colour changes exactly at
  // the middle. Without the restore the second clip would be cut by the first and leave nothing.
  for (const { top, bottom, color, fill } of halves) {
    ctx.save();
    ctx.beginPath();
    ctx.rect(0, top, width, bottom - top);
    ctx.clip();
    underDraw(frame, close, middle, fill);
    curveDraw(frame, close, color);
    ctx.restore();
  }
  ctx.fillStyle = colors.crosshair;
  ctx.globalAlpha = 0.5;
  ctx.fillRect(0, middle, width, Math.max(1, Math.floor(ratio)));
  // The context is shared with later drawing, which would otherwise come out half transparent.
  ctx.globalAlpha = 1;
}
