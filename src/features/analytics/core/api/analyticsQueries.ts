// How the user's funds have done. Amounts are decimal texts in the stable coin, times are seconds.
import {
  getAnalyticsCollateralPnlChart,
  getAnalyticsEquityTrendChart,
  getAnalyticsPnlChart,
  getAnalyticsTotalPnl,
  getAnalyticsVolumesTotal,
} from '#/features/analytics/core/api/analyticsContracts';
import { recordsWhole } from '#/shared/api/core/answers/recordsWhole';
import { type HttpContract, httpContractExecute } from '#/shared/api/core/contract/httpContract';
import { queryConfigMake } from '#/shared/api/core/query/queryConfigMake';
import { QUERY_MINUTE } from '#/shared/api/core/query/queryDefaults';
import { queryKeyMake } from '#/shared/api/core/query/queryKeyMake';
import type { AnalyticsTab } from '#/shared/navigation/routeValues/AnalyticsTab';
import { dateNow } from '#/shared/time/dateNow';
import { type AnalyticsRangeParams, analyticsTotalPnlQueryFrom } from '../analyticsPeriods';

/** The balances that have a profit and a trend of their own. */
export type AnalyticsBalanceType = typeof AnalyticsTab.Total | typeof AnalyticsTab.Collateral;

export type AnalyticsPnl = { from: number; pnl: string; percent: string };

export type AnalyticsPnlChart = {
  pnl: string;
  percent: string;
  /** The profit since the start of the range. */
  points: { timestamp: number; pnl: string }[];
};

export type AnalyticsEquityTrend = {
  /** The change of value over the range. */
  amount: string;
  percent: string;
  points: { timestamp: number; balance: string }[];
};

export type AnalyticsVolumeSummary = { maker: string; taker: string };

/** A kind of trading that the exchange doesn't offer may be missing, or null. */
export type AnalyticsVolumes = Partial<
  Record<'spot' | 'margin' | 'futures', AnalyticsVolumeSummary>
>;

/** Some exchanges add the kinds up themselves, or tell nothing but their sum. */
export type AnalyticsVolumesSummed = AnalyticsVolumes & { total?: AnalyticsVolumeSummary };

type BalanceParams = AnalyticsRangeParams & { type: AnalyticsBalanceType };

/** Every trade, deposit and price move changes the figures: each look asks for them again, and again. */
function figuresQueryMake<Data>(
  queryKey: readonly unknown[],
  contractMake: () => HttpContract,
  read: (answer: Data) => Data = (answer) => answer,
) {
  return queryConfigMake({
    queryKey,
    queryFn: async (context) => read(await httpContractExecute<Data>(contractMake(), context)),
    refetchInterval: QUERY_MINUTE,
    staleTime: 0,
  });
}

/** One entry for each of the standard periods, today first. A new day begins them anew. */
export function analyticsTotalPnlQuery({ type }: { type: AnalyticsBalanceType }) {
  const params = { type, from: analyticsTotalPnlQueryFrom(dateNow()) };
  return figuresQueryMake<AnalyticsPnl[]>(
    queryKeyMake(analyticsTotalPnlQuery, params),
    () => getAnalyticsTotalPnl(params),
    (periods) => {
      // They are told apart by their places.
      if (periods.length === params.from.length) return periods;
      throw new TypeError('Other periods than those that were asked for');
    },
  );
}

export function analyticsPnLChartQuery(params: BalanceParams & { market?: string }) {
  const { type, market, ...range } = params;
  return figuresQueryMake<AnalyticsPnlChart>(
    queryKeyMake(analyticsPnLChartQuery, params),
    () =>
      type === 'total'
        ? getAnalyticsPnlChart(range)
        : getAnalyticsCollateralPnlChart(range, market),
    (chart) => ({ ...chart, points: recordsWhole(chart.points ?? [], ['pnl', 'timestamp']) }),
  );
}

export function analyticsTotalEquityTrendChartQuery(params: BalanceParams) {
  return figuresQueryMake<AnalyticsEquityTrend>(
    queryKeyMake(analyticsTotalEquityTrendChartQuery, params),
    () => getAnalyticsEquityTrendChart(params),
    (trend) => ({ ...trend, points: recordsWhole(trend.points ?? [], ['balance', 'timestamp']) }),
  );
}

export function analyticsVolumeTotalQuery(params: AnalyticsRangeParams) {
  return figuresQueryMake<AnalyticsVolumesSummed>(
    queryKeyMake(analyticsVolumeTotalQuery, params),
    () => getAnalyticsVolumesTotal({ ...params }),
    (answer) => ('maker' in answer ? { total: answer as AnalyticsVolumeSummary } : answer),
  );
}
