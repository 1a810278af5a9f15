import type { KLineData } from 'klinecharts';

/** The chart's bars, column by column: what formulas and drawings read. */
export type Columns = {
  length: number;
  time: Float64Array;
  open: Float64Array;
  high: Float64Array;
  low: Float64Array;
  close: Float64Array;
  volume: Float64Array;
};

/** Keeps columns in step with a list of bars whose records are replaced, never changed. */
export class BarColumns {
  private bars: KLineData[] = [];
  private columns: Columns = BarColumns.make(0);

  read(bars: readonly KLineData[]): Columns {
    if (bars.length !== this.bars.length) {
      this.columns = BarColumns.make(bars.length);
      this.bars = [];
    }
    const { time, open, high, low, close, volume } = this.columns;
    for (let index = 0; index < bars.length; index++) {
      const bar = bars[index]!;
      if (bar === this.bars[index]) continue;
      this.bars[index] = bar;
      time[index] = bar.timestamp;
      open[index] = bar.open;
      high[index] = bar.high;
      low[index] = bar.low;
      close[index] = bar.close;
      volume[index] = bar.volume ?? 0;
    }
    return this.columns;
  }

  private static make(length: number): Columns {
    const column = () => new Float64Array(length);
    return {
      ...{ length, time: column(), open: column(), high: column() },
      ...{ low: column(), close: column(), volume: column() },
    };
  }
}
