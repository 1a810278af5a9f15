import type { TradeChartBar } from '#/features/markets/core/market/TradeChartBar';
import type { TradeDeal } from '../../deals/TradeDeal';

/** Bars that grow deal by deal. */
export type TradeChartOpenBars = {
  /** Oldest first; the last one is still open. */
  bars: TradeChartBar[];
  /** The newest deal that the bars hold. */
  lastDealId: string;
};

/** The start of the bar that a time lies in. Bars are counted from 1970 in UTC. */
export function tradeChartBarStart(time: number, seconds: number): number {
  return time - (time % (seconds * 1000));
}

function emptyBar(time: number, price: number): TradeChartBar {
  return { time, open: price, high: price, low: price, close: price, volume: 0 };
}

/** Adds a bar without deals for every one that began before a time. */
export function tradeChartBarsFillUntil(
  bars: TradeChartBar[],
  until: number,
  seconds: number,
): void {
  const last = bars.at(-1);
  if (!last) return;
  let time = tradeChartBarStart(last.time, seconds) + seconds * 1000;
  for (; time < until; time += seconds * 1000) bars.push(emptyBar(time, last.close));
}

function dealApply(bars: TradeChartBar[], { price, amount, time }: TradeDeal, seconds: number) {
  const value = Number(price);
  const volume = Math.abs(Number(amount));
  const start = tradeChartBarStart(time * 1000, seconds);
  const last = bars.at(-1);
  if (!last || start > last.time) {
    tradeChartBarsFillUntil(bars, start, seconds);
    bars.push({ ...emptyBar(start, value), volume });
  } else if (last.volume === 0) {
    bars[bars.length - 1] = { ...emptyBar(last.time, value), volume };
  } else {
    last.close = value;
    last.high = Math.max(last.high, value);
    last.low = Math.min(last.low, value);
    last.volume += volume;
  }
}

/** Counts the deals, given newest first, that the bars don't hold yet. */
export function tradeChartBarsFold(
  open: TradeChartOpenBars,
  deals: TradeDeal[],
  seconds: number,
): void {
  for (const deal of deals.toReversed()) {
    if (Number(deal.id) <= Number(open.lastDealId)) continue;
    open.lastDealId = deal.id;
    dealApply(open.bars, deal, seconds);
  }
}
