import type { KLineData } from 'klinecharts';
import type { TradeChartBar } from '#/features/markets/core/market/TradeChartBar';

export function barIntoData({ time, ...bar }: TradeChartBar): KLineData {
  return { timestamp: time, ...bar };
}

/**
 * Puts bars into the list by their time, in place of those of the same time, and gives those that
 * come after the list's last one. After a reconnection the app sends much of what is there already.
 */
export function barsMerge(list: KLineData[], bars: TradeChartBar[]): KLineData[] {
  const newer: KLineData[] = [];
  const last = list.at(-1)?.timestamp ?? Number.NEGATIVE_INFINITY;
  for (const bar of bars.map(barIntoData)) {
    if (bar.timestamp > last) {
      newer.push(bar);
      continue;
    }
    let place = list.length - 1;
    while (place >= 0 && list[place]!.timestamp > bar.timestamp) place--;
    if (list[place]?.timestamp === bar.timestamp) list[place] = bar;
    else list.splice(place + 1, 0, bar);
  }
  return newer;
}
