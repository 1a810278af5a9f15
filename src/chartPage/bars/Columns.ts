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

export function columnsMake(bars: readonly KLineData[]): Columns {
  const column = (key: 'close' | 'high' | 'low' | 'open' | 'timestamp' | 'volume') => {
    const values = new Float64Array(bars.length);
    for (let index = 0; index < bars.length; index++) values[index] = bars[index]![key] ?? 0;
    return values;
  };
  return {
    length: bars.length,
    time: column('timestamp'),
    open: column('open'),
    high: column('high'),
    low: column('low'),
    close: column('close'),
    volume: column('volume'),
  };
}
