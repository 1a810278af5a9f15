import { keepPreviousData } from '@tanstack/react-query';
import { useEffect } from 'react';
import {
  accountStore,
  accountStoreActions,
  MAX_HOME_CHARTS_COUNT,
} from '#/features/account/core/accountStore';
import type { MarketMeta } from '#/features/markets/core/market/MarketMeta';
import type { MarketDynamic } from '#/features/markets/core/market/marketDynamic';
import { mutationConfigMake } from '#/shared/api/core/query/mutationConfigMake';
import { mutationExecute } from '#/shared/api/core/query/mutationExecute';
import { queryConfigMake } from '#/shared/api/core/query/queryConfigMake';
import { queryEnsure } from '#/shared/api/core/query/queryEnsure';
import { queryKeyMake } from '#/shared/api/core/query/queryKeyMake';
import { useQuery } from '#/shared/api/core/query/useQuery';
import { toastErrorShow, useStore } from '#/shared/designSystem';
import { t } from '#/shared/localization/t';
import { homepageRead } from '../core/homepage';
import { homeCaptureMarketsWidgetUpdate } from '../utils/analytics/homeCapture';

/** Stands for the newest listing in the user's choice, which so moves on to each new one. */
const LAST = 'LAST';

/** `graph` holds the closing prices of the latest hours. */
export type HomeMarket = MarketMeta & MarketDynamic & { graph: string[] };

/** `last` is the newest listing. */
export type HomeMarketChartsList = { last: string; markets: HomeMarket[] };
export type HomeMarketBaseInfo = { last: string; marketNames: string[] };

/** Without `markets`, the exchange's own choice. */
export function homeMarketChartsListQuery({ markets }: { markets?: string[] }) {
  return queryConfigMake({
    queryKey: queryKeyMake(homeMarketChartsListQuery, { markets }),
    queryFn: (context) =>
      homepageRead<HomeMarketChartsList>(
        context,
        '/markets',
        markets && { markets: markets.join(',') },
      ),
    enabled: true,
    meta: { persist: true },
  });
}

export function homeMarketBaseInfoQuery() {
  return queryConfigMake({
    queryKey: queryKeyMake(homeMarketBaseInfoQuery),
    queryFn: (context) => homepageRead<HomeMarketBaseInfo>(context, '/markets/info'),
    enabled: true,
    meta: { persist: true },
  });
}

/** The names that a stored choice stands for, each once. */
export function homeChartsNames(
  selection: string[],
  { last, marketNames }: HomeMarketBaseInfo,
): string[] {
  if (selection.length === 0) return marketNames;
  return [...new Set(selection.map((name) => (name === LAST ? last : name)))];
}

export function homeChartsSave(names: string[], last: string): void {
  homeCaptureMarketsWidgetUpdate({ lastListed: last, widgetItems: names });
  accountStoreActions().setHomeCharts(names.map((name) => (name === last ? LAST : name)));
}

export function useHomeMarketChartsList() {
  const selection = useStore(accountStore, (state) => state.homeChartsSelectedMarkets);
  const markets = selection.length > 0 ? selection : undefined;
  const list = useQuery(homeMarketChartsListQuery({ markets }), {
    placeholderData: keepPreviousData,
  });
  const answered = list.isPlaceholderData ? undefined : list.data?.markets;

  // What the exchange no longer lists leaves the choice for good.
  useEffect(() => {
    if (!answered) return;
    const kept = selection.filter(
      (name) => name === LAST || answered.some(({ market }) => market === name),
    );
    if (kept.length < selection.length) accountStoreActions().setHomeCharts(kept);
  }, [answered, selection]);
  return list;
}

/** Adds a market to the home screen, or takes it away. The newest listing stays as it is. */
function homeMarketChartsToggleMutation() {
  return mutationConfigMake({
    mutationKey: queryKeyMake(homeMarketChartsToggleMutation),
    mutationFn: async (market: string) => {
      const info = await queryEnsure(homeMarketBaseInfoQuery());
      if (market === info.last) return;
      // Read after the wait, so that toggles that overlap build on each other.
      const names = homeChartsNames(accountStore.getState().homeChartsSelectedMarkets, info);
      if (names.includes(market))
        homeChartsSave(
          names.filter((name) => name !== market),
          info.last,
        );
      else if (names.length < MAX_HOME_CHARTS_COUNT) homeChartsSave([...names, market], info.last);
      else
        toastErrorShow(t('account.updateHomeChart.maxReached', { count: MAX_HOME_CHARTS_COUNT }));
    },
    changes: [],
  });
}

export function homeChartsToggle(market: string): Promise<void> {
  return mutationExecute(homeMarketChartsToggleMutation(), market).catch(() =>
    toastErrorShow(t('markets.failed.title')),
  );
}
