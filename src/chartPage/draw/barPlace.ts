import type { Chart } from 'klinecharts';

/** What the library's types leave out: the room right of the newest bar, in bars. */
type Inner = { getChartStore: () => { getLastBarRightSideDiffBarCount: () => number } };

/**
 * Gives the exact place of a bar's middle, in CSS pixels. The library's own places are whole ones,
 * on which candles look blurred and unevenly spaced on most phones.
 */
export function barPlace(chart: Chart): (index: number) => number {
  const width = chart.getSize('candle_pane', 'main')?.width ?? 0;
  const { bar } = chart.getBarSpace();
  const free = (chart as unknown as Inner).getChartStore().getLastBarRightSideDiffBarCount();
  const end = chart.getDataList().length + free - 0.5;
  return (index) => width - (end - index) * bar;
}
