import type { Bounding, Chart, YAxis } from 'klinecharts';
import { barPlace } from './barPlace';

/** The drawing area of a pane, in the screen's own pixels. */
export type Frame = {
  ctx: CanvasRenderingContext2D;
  width: number;
  height: number;
  /** Screen pixels of a CSS pixel. */
  ratio: number;
  /** The visible bars: from the first to before the last. */
  from: number;
  to: number;
  /** The room of a bar. */
  step: number;
  /** The middle of a bar. */
  x: (index: number) => number;
  y: (value: number) => number;
};

export function frameMake(
  ctx: CanvasRenderingContext2D,
  chart: Chart,
  { width, height }: Bounding,
  yAxis: YAxis,
): Frame {
  const { a: ratio, d: ratioY } = ctx.getTransform();
  const { from, to } = chart.getVisibleRange();
  const { realFrom, realRange } = yAxis.getRange();
  const place = barPlace(chart);
  return {
    ctx,
    width: width * ratio,
    height: height * ratioY,
    ratio,
    from,
    to,
    step: chart.getBarSpace().bar * ratio,
    x: (index) => place(index) * ratio,
    y: (value) => (1 - (value - realFrom) / realRange) * height * ratioY,
  };
}
