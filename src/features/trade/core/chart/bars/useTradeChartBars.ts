import { useEffect, useState } from 'react';
import { marketInfoQuery } from '#/features/markets/core/market/api/marketInfoQuery';
import { marketListQuery } from '#/features/markets/core/market/api/marketListQuery';
import { marketCacheGetMeta } from '#/features/markets/core/market/marketCache';
import { tradeChartBarHistoryFetch } from '#/features/markets/core/market/tradeChartBarHistoryFetch';
import { appStateSubscribe } from '#/platform/appState';
import { queryEnsure } from '#/shared/api/core/query/queryEnsure';
import { captureException } from '#/shared/capture/core/captureRuntime';
import { noop } from '#/shared/other/core/noop';
import type { TradeChartBarsRequest, TradeChartMessage } from '../bridge/TradeChartMessage';
import type { TradeChartPageRef } from '../bridge/TradeChartPage';
import { tradeChartResolutionToSeconds } from '../interval/tradeChartResolution';
import {
  type TradeChartBarListener,
  type TradeChartBarSubscription,
  tradeChartBarEventFromParams,
  tradeChartBarSubscriptionMake,
} from './TradeChartBarSubscription';

type Inputs = {
  /** Hears of every bar that is pushed. The same object as long as the chart lives. */
  tooltip: TradeChartBarListener;
  tvRef: TradeChartPageRef;
};

/** The live bars of one chart page, by the name of their event. */
export class TradeChartBarFeeds {
  private readonly feeds = new Map<string, TradeChartBarSubscription>();
  /** What the page last asked for under a name; it may lose interest before its market is known. */
  private readonly asked = new Map<string, TradeChartBarsRequest>();
  /** Grows when the page loads: what it asked for before has no one to go to. */
  private loads = 0;
  private isMounted = false;

  constructor(private readonly inputs: Inputs) {}

  mount(): () => void {
    this.isMounted = true;
    for (const feed of this.feeds.values()) feed.subscribe();
    const stateForget = appStateSubscribe((state) => {
      for (const feed of this.feeds.values()) feed.onAppStateChange(state);
    });
    return () => {
      this.isMounted = false;
      stateForget();
      for (const feed of this.feeds.values()) feed.unsubscribe();
    };
  }

  async onEvent(message: TradeChartMessage): Promise<void> {
    if (message.method === 'load') this.clear();
    else if (message.method === 'unsubscribe') this.end(message.event);
    else if (message.method === 'get_bars') await this.answer(message);
  }

  private clear(): void {
    this.loads++;
    this.asked.clear();
    for (const event of [...this.feeds.keys()]) this.end(event);
  }

  private end(event: string): void {
    this.asked.delete(event);
    this.feeds.get(event)?.unsubscribe();
    this.feeds.delete(event);
  }

  private async answer(request: TradeChartBarsRequest): Promise<void> {
    const { loads } = this;
    const event = tradeChartBarEventFromParams(request);
    const { firstDataRequest, from, to } = request.params;
    if (firstDataRequest) this.asked.set(event, request);
    const markets = await queryEnsure(marketListQuery());
    // Demo markets aren't on the list.
    const market =
      marketCacheGetMeta(markets, request.market) ??
      (await queryEnsure(marketInfoQuery({ market: request.market })).catch(noop));
    if (!market) {
      captureException(new Error('get_bars unknown market'), { market: request.market });
      return;
    }
    const { tooltip, tvRef } = this.inputs;
    if (firstDataRequest) {
      if (this.asked.get(event) !== request) return;
      const feed = tradeChartBarSubscriptionMake(request, market, tvRef, tooltip);
      // The new one comes first, so that the market's stream never ends in between.
      if (this.isMounted) feed.subscribe();
      this.end(event);
      this.feeds.set(event, feed);
      return;
    }
    const seconds = tradeChartResolutionToSeconds(request.resolution);
    const { bars } = await tradeChartBarHistoryFetch(market, seconds, from, to);
    if (loads === this.loads) tvRef.current?.postMessage({ id: request.id, payload: bars });
  }
}

/** Answers the page's requests for candles and keeps the newest ones live. */
export function useTradeChartBars(inputs: Inputs) {
  const [feeds] = useState(() => new TradeChartBarFeeds(inputs));
  useEffect(() => feeds.mount(), [feeds]);
  return {
    onEvent: (message: TradeChartMessage) => {
      // Requests that fail stay without an answer; the page asks again.
      feeds.onEvent(message).catch(noop);
    },
  };
}
