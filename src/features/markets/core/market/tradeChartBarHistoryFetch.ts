import type { SocketTradeRequest } from '#/shared/api/core/socket/socketTradeFrame';
import { socketTradeExecute } from '#/shared/api/core/socketTrade/socketTradeExecute';
import type { MarketMeta } from './MarketMeta';
import type { TradeChartBar } from './TradeChartBar';

/** The most candles of one request. */
const MAX_KLINE_PER_REQUEST = 1440;

type KlineRow = [
  time: number,
  open: number | string,
  close: number | string,
  high: number | string,
  low: number | string,
  volume: number | string,
];
export type KlineResult = { kline: KlineRow[]; last_deal_id: string };

type KlineWindow = { from: number; interval: number; market: string; to: number };

/** All numbers in seconds; the market by its name on the trade socket. */
export function tradeSocketKlineGet({
  from,
  interval,
  market,
  to,
}: KlineWindow): SocketTradeRequest {
  return { method: 'kline_last_deal.query', params: [market, from, to, interval] };
}

function barFromRow([time, open, close, high, low, volume]: KlineRow): TradeChartBar {
  return {
    time: Number(time) * 1000,
    open: Number(open),
    high: Number(high),
    low: Number(low),
    close: Number(close),
    volume: Number(volume),
  };
}

type TradeChartBarHistory = {
  /** Oldest first, one for each time. */
  bars: TradeChartBar[];
  /** The newest deal that the bars hold. */
  lastDealId: string;
};

/** Loads whole chunks of candles, the last of which ends at `to`. All numbers in seconds. */
export async function tradeChartBarHistoryFetch(
  { tradeMarketName: market }: MarketMeta,
  interval: number,
  from: number,
  to: number,
): Promise<TradeChartBarHistory> {
  const span = interval * MAX_KLINE_PER_REQUEST - 1;
  const count = Math.ceil((to - from) / interval / MAX_KLINE_PER_REQUEST);
  if (!(count > 0)) throw new Error('Fetched empty klines');
  const start = to - count * span;
  const chunks = await Promise.all(
    Array.from({ length: count }, (_, index) =>
      socketTradeExecute<KlineResult>(
        tradeSocketKlineGet({
          market,
          interval,
          from: start + index * span,
          to: start + (index + 1) * span,
        }),
      ),
    ),
  );
  // Chunks share the second in which they meet, and with it sometimes a candle.
  const bars = new Map(
    chunks.flatMap(({ kline }) => kline.map(barFromRow)).map((bar) => [bar.time, bar]),
  );
  return {
    bars: [...bars.values()].sort((a, b) => a.time - b.time),
    lastDealId: chunks.at(-1)!.last_deal_id,
  };
}
