/*
 * Draws a market's chart in a web view and puts order lines on it. The page reports its readiness
 * through a callback, which sets state, and an effect then posts the lines through the ref. New
 * lines or a new loading of the page trigger another post.
 */
import { useEffect, useRef, useState } from 'react';
import type { MarketMeta } from '#/features/markets/core/market/MarketMeta';
import { NO_VOLUME, TVWebView } from '#/features/trade/components/chart/TVWebView';
import type { TradeChartOrderLine } from '#/features/trade/core/chart/bridge/TradeChartOrderLine';
import type { TradeChartPage } from '#/features/trade/core/chart/bridge/TradeChartPage';
import { TradeChartOrderEventTag } from '#/features/trade/core/chart/TradeChartOrderEventTag';
import { tradeStore } from '#/features/trade/core/store/tradeStore';
import { useStore, useTheme } from '#/shared/designSystem';

type BotOrdersChartProps = {
  background: 'bg' | 'bgLayer1';
  interval: string;
  market: MarketMeta;
  orders: TradeChartOrderLine[] | undefined;
};

/** A market's candles with exactly these lines on them. It fills its parent. */
export function BotOrdersChart({ background, interval, market, orders }: BotOrdersChartProps) {
  const { color } = useTheme();
  const chartStyle = useStore(tradeStore, (state) => state.chartStyle);
  const tvRef = useRef<TradeChartPage>(null);
  // Which loading of the page is ready, or 0: a page that loads again has lost its lines.
  const [readyPage, setReadyPage] = useState(0);

  // The effect compares orders by identity, so callers should keep the array stable between
  // renders. Undefined orders post nothing and leave the earlier lines in place, while an empty
  // array still posts and clears them.
  useEffect(() => {
    if (!readyPage || !orders) return;
    const actions = orders.map((data) => ({ data, tag: TradeChartOrderEventTag.Add }));
    // Each message carries the whole set, so shouldClear is needed to drop the lines of the
    // previous one.
    tvRef.current?.postMessage({
      method: 'orders',
      payload: { actions, shouldClear: true, shouldFit: true },
    });
  }, [orders, readyPage]);

  return (
    <TVWebView
      chartStyle={chartStyle}
      colorConfig={{ background: color[background], grid: color.border }}
      interval={interval}
      market={market}
      onChartReady={(isReady, count) => setReadyPage(isReady ? count : 0)}
      studiesOverrides={NO_VOLUME}
      tvRef={tvRef}
    />
  );
}
