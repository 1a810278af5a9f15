import { useStore } from '#/shared/designSystem';
import { tradeStore } from '../../store/tradeStore';
import { TRADE_INTERVAL_DEFAULT } from './tradeChartIntervals';

/** The interval that the user chose for the market's charts. */
export function useMarketInterval(market: string): string {
  return useStore(tradeStore, ({ intervals }) => intervals[market] ?? TRADE_INTERVAL_DEFAULT);
}

/** The user's quick intervals, as the keys of a record. */
export function useTradeIntervals(): Record<string, true> {
  return useStore(tradeStore, ({ quickIntervals }) => quickIntervals);
}
