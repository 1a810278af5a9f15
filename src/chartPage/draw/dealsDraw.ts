import type { TradeChartColors } from '#/features/trade/core/chart/bridge/TradeChartConfig';
import type { TradeChartDeal } from '#/features/trade/core/chart/bridge/TradeChartDeal';
import type { Columns } from '../bars/Columns';
import type { Frame } from './Frame';

/** In CSS pixels. */
const SIZE = 8;
const GAP = 5;

/** The bar in which something happened at a time, or -1 when it isn't there. */
export function barIndexAt({ length, time }: Columns, at: number, duration: number): number {
  let [from, to] = [0, length];
  while (from < to) {
    const middle = (from + to) >> 1;
    if (time[middle]! <= at) from = middle + 1;
    else to = middle;
  }
  const isNewest = from === length;
  return isNewest && from > 0 && at >= time[from - 1]! + duration ? -1 : from - 1;
}

/** Arrows at the bars in which the user traded: up from below for buying, down for selling. */
export function dealsDraw(
  { ctx, from, ratio, to, x, y }: Frame,
  bars: Columns,
  [highs, lows]: [Float64Array, Float64Array],
  deals: TradeChartDeal[],
  duration: number,
  colors: TradeChartColors,
): void {
  for (const isBuy of [true, false]) {
    const indexes = new Set(
      deals
        .filter((deal) => deal.isBuy === isBuy)
        .map((deal) => barIndexAt(bars, deal.time, duration)),
    );
    const up = isBuy ? 1 : -1;
    ctx.fillStyle = isBuy ? colors.up : colors.down;
    ctx.beginPath();
    for (const index of indexes) {
      if (index < Math.max(0, from - 1) || index >= to) continue;
      const middle = x(index);
      const tip = y((isBuy ? lows : highs)[index]!) + up * GAP * ratio;
      const foot = tip + up * SIZE * ratio;
      ctx.moveTo(middle, tip);
      ctx.lineTo(middle + (SIZE / 2) * ratio, foot);
      ctx.lineTo(middle - (SIZE / 2) * ratio, foot);
      ctx.closePath();
    }
    ctx.fill();
  }
}
