import { keepPreviousData, type QueryFunctionContext } from '@tanstack/react-query';
import { useEffect } from 'react';
import {
  accountStore,
  accountStoreActions,
  MAX_HOME_CHARTS_COUNT,
} from '#/features/account/core/accountStore';
import { marketListQuery } from '#/features/markets/core/market/api/marketListQuery';
import type { MarketMeta } from '#/features/markets/core/market/MarketMeta';
import type { MarketDynamic } from '#/features/markets/core/market/marketDynamic';
import { marketMetaGuess } from '#/features/markets/core/market/marketMetaGuess';
import { recordFill } from '#/shared/api/core/answers/recordsWhole';
import { apiErrorIsNotFound } from '#/shared/api/core/error/apiError';
import { apiScopeFromQuery } from '#/shared/api/core/http/apiScope';
import { mutationConfigMake } from '#/shared/api/core/query/mutationConfigMake';
import { mutationExecute } from '#/shared/api/core/query/mutationExecute';
import { queryConfigMake } from '#/shared/api/core/query/queryConfigMake';
import { queryDependsOn } from '#/shared/api/core/query/queryDependsOn';
import { queryEnsure } from '#/shared/api/core/query/queryEnsure';
import { queryKeyMake } from '#/shared/api/core/query/queryKeyMake';
import { useQuery } from '#/shared/api/core/query/useQuery';
import { CURRENCY_STABLE } from '#/shared/currency/core/currencyConstants';
import { toastErrorShow, useStore } from '#/shared/designSystem';
import { t } from '#/shared/localization/t';
import { listArrange } from '#/shared/other/core/listArrange';
import { homepageRead } from '../core/homepage';
import { homeCaptureMarketsWidgetUpdate } from '../utils/analytics/homeCapture';

/** Stands for the newest listing in the user's choice, which so moves on to each new one. */
const LAST = 'LAST';

/** `graph` holds the closing prices of the latest hours. */
type HomeMarketFigures = Partial<MarketDynamic> & { graph?: string[] };
export type HomeMarket = MarketMeta & HomeMarketFigures;

/** `last` is the newest listing. */
export type HomeMarketChartsList = { last: string; markets: HomeMarket[] };
export type HomeMarketBaseInfo = { last: string; marketNames: string[] };

type Answer = {
  last: string;
  markets: (Partial<MarketMeta> & HomeMarketFigures & { market: string })[];
};

/** How many markets are shown to whoever has chosen none, on an exchange without a choice of its own. */
const OWN_COUNT = 5;

/** The curve ends on the live price. */
export function homeMarketCurve({ dynamic, graph, price }: HomeMarket) {
  const data = [...(graph ?? []).slice(0, -1), price].map(Number).filter(Number.isFinite);
  return { data, isFalling: Number(dynamic) < 0 };
}

/** Made of the list of all markets, for an exchange that has no home page. */
async function chartsListMake(
  context: QueryFunctionContext,
  selection: string[] = [],
): Promise<HomeMarketChartsList> {
  const scope = apiScopeFromQuery(context);
  const { data } = await queryDependsOn(marketListQuery(), { scope });
  const spot = Object.values(data).filter(({ isFutures }) => !isFutures);
  // Where no listing has a date, none is the newest.
  const { market: last } = spot.reduce(
    (newest, each) => (each.spottedAt > newest.spottedAt ? each : newest),
    { market: '', spottedAt: 0 },
  );
  // Beside these, a price in another coin reads as one of theirs.
  const inStable = spot.filter(({ moneyTicker }) => moneyTicker === CURRENCY_STABLE);
  const offered = inStable.length > 0 ? inStable : spot;
  const own = offered.slice(0, OWN_COUNT).map(({ market }) => market);
  const names = homeChartsNames(selection, { last, marketNames: own });
  return { last, markets: names.flatMap((name) => data[name] ?? []) };
}

function unlessNotFound<Data>(make: () => Promise<Data>) {
  return (error: unknown) => {
    if (apiErrorIsNotFound(error)) return make();
    throw error;
  };
}

/** Without `markets`, the exchange's own choice. */
export function homeMarketChartsListQuery({ markets }: { markets?: string[] }) {
  return queryConfigMake({
    queryKey: queryKeyMake(homeMarketChartsListQuery, { markets }),
    queryFn: (context): Promise<HomeMarketChartsList> =>
      homepageRead<Answer>(context, '/markets', markets && { markets: markets.join(',') }).then(
        (answer) => ({
          ...answer,
          markets: answer.markets.map((each) =>
            recordFill<HomeMarket>(each, marketMetaGuess(each.market)),
          ),
        }),
        unlessNotFound(() => chartsListMake(context, markets)),
      ),
    enabled: true,
    meta: { persist: true },
  });
}

export function homeMarketBaseInfoQuery() {
  return queryConfigMake({
    queryKey: queryKeyMake(homeMarketBaseInfoQuery),
    queryFn: (context) =>
      homepageRead<HomeMarketBaseInfo>(context, '/markets/info').catch(
        unlessNotFound(async () => {
          const { last, markets } = await chartsListMake(context);
          return { last, marketNames: markets.map(({ market }) => market) };
        }),
      ),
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

function homeChartsSave(names: string[], last: string): void {
  homeCaptureMarketsWidgetUpdate({ lastListed: last, widgetItems: names });
  accountStoreActions().setHomeCharts(names.map((name) => (name === last ? LAST : name)));
}

/** Stores a new order of the chosen markets. Some may have been added or removed since it was begun. */
export function homeChartsArrange(order: string[], info: HomeMarketBaseInfo): void {
  const names = homeChartsNames(accountStore.getState().homeChartsSelectedMarkets, info);
  homeChartsSave(listArrange(names, order), info.last);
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
