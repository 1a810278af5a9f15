/*
 * Holds the crosshair's last reading, fed by two sources: chart messages set or clear it, and new
 * bars refresh its values.
 */
import { useState } from 'react';
import type { TradeChartBar } from '#/features/markets/core/market/TradeChartBar';
import type {
  TradeChartCrosshair,
  TradeChartMessage,
} from '../../core/chart/bridge/TradeChartMessage';

/**
 * Change is in percent: from 200 to 210 gives 5. A missing or zero previous close gives 0 rather
 * than a division by zero.
 */
function barRead(crosshair: TradeChartCrosshair, bar: TradeChartBar): TradeChartCrosshair {
  const { previousClose } = crosshair;
  return {
    ...crosshair,
    values: {
      Open: bar.open,
      High: bar.high,
      Low: bar.low,
      Close: bar.close,
      Change: previousClose ? ((bar.close - previousClose) / previousClose) * 100 : 0,
      Vol: bar.volume,
    },
  };
}

/** What lies under the chart's crosshair; it goes on changing while its candle is open. */
export function useTradeChartTooltip() {
  const [crosshair, setCrosshair] = useState<TradeChartCrosshair | null>(null);
  // Made once, so the handlers keep their identity between renders.
  const [tooltip] = useState(() => ({
    onBars: (bars: TradeChartBar[]) =>
      setCrosshair((now) => {
        // Without a bar of the same time the reading stays as it was.
        const bar = now && bars.find(({ time }) => time === now.time);
        return bar ? barRead(now, bar) : now;
      }),
    onEvent: (message: TradeChartMessage) => {
      if (message.method === 'crossHair.move') setCrosshair(message.crosshair);
      // A page that loads again has no crosshair yet.
      if (message.method === 'load') setCrosshair(null);
    },
  }));
  return { crosshair, tooltip };
}
