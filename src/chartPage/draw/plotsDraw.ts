/*
 * Draws the plots of studies in the order given, so later ones cover earlier ones, and holds the
 * path and width helpers that the price drawings share. Values are read by bar index and turned
 * into pixels by the frame. NaN marks a bar without a value: lines break there, columns leave it
 * out, and a band starts after the leading ones.
 */
import type { BandPlot, ColumnsPlot, LevelPlot, LinePlot, Plot, StripPlot } from '../studies/Study';
import type { Frame } from './Frame';

/** One bar beyond each edge, so that lines run out of the picture. */
function bounds({ from, to }: Frame, values: Float64Array): [from: number, to: number] {
  return [Math.max(0, from - 1), Math.min(values.length, to + 1)];
}

export function linePath(frame: Frame, values: Float64Array): void {
  const { ctx, x, y } = frame;
  const [from, to] = bounds(frame, values);
  let isOpen = false;
  ctx.beginPath();
  for (let index = from; index < to; index++) {
    const value = values[index]!;
    // Ends the stretch without drawing, so the next number starts a new one by moveTo and no line
    // bridges the gap.
    if (Number.isNaN(value)) isOpen = false;
    else if (isOpen) ctx.lineTo(x(index), y(value));
    else {
      ctx.moveTo(x(index), y(value));
      isOpen = true;
    }
  }
}

function lineDraw(frame: Frame, { values, color }: LinePlot): void {
  const { ctx, ratio } = frame;
  linePath(frame, values);
  ctx.lineWidth = 1.25 * ratio;
  ctx.lineJoin = 'round';
  ctx.strokeStyle = color;
  ctx.stroke();
}

function bandDraw(frame: Frame, { from: lower, to: upper, color }: BandPlot): void {
  const { ctx, x, y } = frame;
  const [from, to] = bounds(frame, upper);
  // When no value is a number, findIndex gives -1 and first falls back to from; the check below
  // then finds NaN there and returns.
  const first = Math.max(
    from,
    upper.findIndex((value) => !Number.isNaN(value)),
  );
  if (first >= to || Number.isNaN(upper[first]!)) return;
  ctx.beginPath();
  // On an empty path the first lineTo acts as a moveTo. The way leads along the upper edge and
  // back along the lower one, which closes the shape.
  for (let index = first; index < to; index++) ctx.lineTo(x(index), y(upper[index]!));
  for (let index = to - 1; index >= first; index--) ctx.lineTo(x(index), y(lower[index]!));
  ctx.fillStyle = color;
  ctx.fill();
}

/** Width of a candle or column, and of the line in its middle. Both even or both odd. */
export function barWidths({ ratio, step }: Frame): { body: number; stem: number } {
  const stem = Math.max(1, Math.floor(ratio));
  const body = Math.max(stem, Math.floor(step * 0.75));
  // An odd difference would put the stem on half a pixel. With a ratio of 3 and a step of 19, the
  // stem is 3 and the body 14, which becomes 13.
  return { body: (body - stem) % 2 === 0 ? body : body - 1, stem };
}

function columnsDraw(frame: Frame, { values, colors, colorOf, opacity }: ColumnsPlot): void {
  const { ctx, x, y } = frame;
  const [from, to] = bounds(frame, values);
  const { body } = barWidths(frame);
  // When zero lies below the pane, columns stand on its foot instead.
  const base = Math.round(Math.min(y(0), frame.height));
  ctx.globalAlpha = opacity;
  colors.forEach((color, place) => {
    ctx.fillStyle = color;
    for (let index = from; index < to; index++) {
      const value = values[index]!;
      if (Number.isNaN(value) || value === 0 || colorOf(index) !== place) continue;
      const top = Math.round(y(value));
      const height = Math.max(1, Math.abs(base - top));
      // A value that rounds to the base still gets one pixel, just above it. Negative values hang
      // down from the same pixel.
      ctx.fillRect(Math.round(x(index) - body / 2), Math.min(top, base - 1), body, height);
    }
  });
  ctx.globalAlpha = 1;
}

function levelDraw({ ctx, ratio, width, y }: Frame, { value, color }: LevelPlot): void {
  const size = Math.max(1, Math.floor(ratio));
  ctx.fillStyle = color;
  const top = Math.round(y(value) - size / 2);
  // Dashes of 4 CSS pixels alternate with gaps of 4.
  for (let left = 0; left < width; left += 8 * ratio) {
    ctx.fillRect(Math.round(left), top, Math.round(4 * ratio), size);
  }
}

function stripDraw({ ctx, width, y }: Frame, { from, to, color }: StripPlot): void {
  ctx.fillStyle = color;
  ctx.fillRect(0, y(to), width, y(from) - y(to));
}

export function plotsDraw(frame: Frame, plots: Plot[]): void {
  for (const plot of plots) {
    if (plot.kind === 'line') lineDraw(frame, plot);
    else if (plot.kind === 'columns') columnsDraw(frame, plot);
    else if (plot.kind === 'band') bandDraw(frame, plot);
    else if (plot.kind === 'level') levelDraw(frame, plot);
    else stripDraw(frame, plot);
  }
}
