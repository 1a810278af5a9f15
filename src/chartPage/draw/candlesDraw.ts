/*
 * Draws candles, hollow candles and bar strokes as filled rectangles in screen pixels. Each style
 * hands a rule for the side and a drawing callback to one shared loop, which walks the bars once
 * for each colour. The loop and the callbacks both take their widths from barWidths, so they agree
 * on where a stem stands within its body. Edges are rounded to whole pixels, as fractions would
 * blur them.
 */
import type { TradeChartColors } from '#/features/trade/core/chart/bridge/TradeChartConfig';
import type { Columns } from '../bars/Columns';
import type { Frame } from './Frame';
import { barWidths } from './plotsDraw';

type Side = 'down' | 'up';
type BarDraw = (index: number, left: number, middle: number) => void;

/** Draws all bars of a colour together: changing the colour is what takes time. */
function eachBar(
  frame: Frame,
  colors: TradeChartColors,
  sideOf: (index: number) => Side,
  draw: BarDraw,
): void {
  const { ctx, from, to, x } = frame;
  const { body, stem } = barWidths(frame);
  for (const side of ['down', 'up'] as const) {
    ctx.fillStyle = colors[side];
    // Starts one bar early, since the bar before the range can still reach into the picture.
    for (let index = Math.max(0, from - 1); index < to; index++) {
      if (sideOf(index) !== side) continue;
      const left = Math.round(x(index) - body / 2);
      // The difference of body and stem is even, so the middle is a whole pixel: a body of 7 and a
      // stem of 1 put it at left + 3.
      draw(index, left, left + (body - stem) / 2);
    }
  }
}

export function candlesDraw(frame: Frame, bars: Columns, colors: TradeChartColors): void {
  const { ctx, y } = frame;
  const { body, stem } = barWidths(frame);
  const { open, high, low, close } = bars;
  const sideOf = (index: number) => (close[index]! >= open[index]! ? 'up' : 'down');
  eachBar(frame, colors, sideOf, (index, left, middle) => {
    const top = Math.round(y(Math.max(open[index]!, close[index]!)));
    const bottom = Math.round(y(Math.min(open[index]!, close[index]!)));
    const highest = Math.round(y(high[index]!));
    ctx.fillRect(middle, highest, stem, Math.round(y(low[index]!)) - highest);
    // When opening and closing price round to the same pixel, the body keeps the height of a stem
    // and stays visible.
    ctx.fillRect(left, top, body, Math.max(stem, bottom - top));
  });
}

/** The colour tells how the price moved since the bar before, the filling how it moved in the bar. */
export function hollowCandlesDraw(frame: Frame, bars: Columns, colors: TradeChartColors): void {
  const { ctx, y } = frame;
  const { body, stem } = barWidths(frame);
  const { open, high, low, close } = bars;
  // The first bar has none before it, so its own opening price stands in.
  const sideOf = (index: number) =>
    close[index]! >= (close[index - 1] ?? open[index]!) ? 'up' : 'down';
  eachBar(frame, colors, sideOf, (index, left, middle) => {
    const top = Math.round(y(Math.max(open[index]!, close[index]!)));
    const bottom = Math.max(top + stem, Math.round(y(Math.min(open[index]!, close[index]!))));
    const highest = Math.round(y(high[index]!));
    // The wick is drawn in two parts, above and below the body, because a single stroke would show
    // through the hollow inside.
    ctx.fillRect(middle, highest, stem, top - highest);
    ctx.fillRect(middle, bottom, stem, Math.max(0, Math.round(y(low[index]!)) - bottom));
    // A narrow body has no room for an inside: with a stem of 3, a body of 11 is filled and one of
    // 13 is outlined.
    if (close[index]! < open[index]! || body < 4 * stem) {
      ctx.fillRect(left, top, body, bottom - top);
      return;
    }
    ctx.fillRect(left, top, body, stem);
    ctx.fillRect(left, bottom - stem, body, stem);
    ctx.fillRect(left, top, stem, bottom - top);
    ctx.fillRect(left + body - stem, top, stem, bottom - top);
  });
}

/** Upright strokes with the opening price on the left and the closing price on the right. */
export function barsDraw(frame: Frame, bars: Columns, colors: TradeChartColors): void {
  const { ctx, y } = frame;
  const { body, stem } = barWidths(frame);
  const { open, high, low, close } = bars;
  const sideOf = (index: number) => (close[index]! >= open[index]! ? 'up' : 'down');
  eachBar(frame, colors, sideOf, (index, left, middle) => {
    const highest = Math.round(y(high[index]!));
    ctx.fillRect(middle, highest, stem, Math.max(stem, Math.round(y(low[index]!)) - highest));
    ctx.fillRect(left, Math.round(y(open[index]!)), middle - left, stem);
    ctx.fillRect(middle, Math.round(y(close[index]!)), left + body - middle, stem);
  });
}
