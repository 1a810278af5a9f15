// The flexible plans on offer, one for each currency. Rates are fractions of a year.
import { fillPath } from '#/shared/api/core/contract/fillPath';
import { httpRead, httpReadList } from '#/shared/api/core/http/httpRead';
import { recordsByTickerWhole, recordsWhole } from '#/shared/api/core/http/recordsWhole';
import { getNextPageParam, getPreviousPageParam, type Page } from '#/shared/api/core/query/page';
import { queryConfigInfiniteMake } from '#/shared/api/core/query/queryConfigInfiniteMake';
import { queryConfigMake } from '#/shared/api/core/query/queryConfigMake';
import { queryKeyMake } from '#/shared/api/core/query/queryKeyMake';

export type EarnFlexCurrencyRate = { ticker: string; maxRate: string };

/** Unlike other pages, it has its rows by ticker. */
export type EarnFlexPlansPage = Omit<Page, 'data'> & { data: Record<string, EarnFlexCurrencyRate> };

/** A currency's plan, with the user's position in it. */
export type EarnFlexPlan = {
  id: string;
  ticker: string;
  maxRate: string;
  /** The present rate, in percent. */
  percent: string;
  /** Zero or nothing without a position. */
  amount: string;
  /** The bounds of the position. */
  minInvestment: string;
  maxInvestment: string;
  /** Interest goes into the plan and not to the main balance. Users know it as auto-savings. */
  isAutoReinvest?: boolean;
};

/** `date` is Unix time in seconds. */
export type EarnFlexAprPoint = { date: number; rate: string };

const asList = (page: EarnFlexPlansPage): Page => ({ ...page, data: Object.values(page.data) });

export function earnFlexPlansQuery(options: { limit?: number } = {}) {
  return queryConfigInfiniteMake({
    queryKey: queryKeyMake(earnFlexPlansQuery, options),
    queryFn: async (context) => {
      const searchParams = { limit: options.limit ?? 100, offset: context.pageParam };
      const page = await httpRead<EarnFlexPlansPage>(
        context,
        '/v2/smart/flex-plans',
        searchParams,
        { isPage: true },
      );
      const data = recordsByTickerWhole(page.data, ['ticker']);
      return { ...page, data, lostCount: Object.keys(page.data).length - Object.keys(data).length };
    },
    initialPageParam: 0,
    getNextPageParam: (page: EarnFlexPlansPage, pages: EarnFlexPlansPage[]) => {
      const last = Object.keys(page.data).at(-1);
      // An exchange may send all of them each time.
      const isRepeated = !!last && !!pages.at(-2)?.data[last];
      return isRepeated ? undefined : getNextPageParam(asList(page));
    },
    getPreviousPageParam: (page: EarnFlexPlansPage) => getPreviousPageParam(asList(page)),
    enabled: true,
    meta: { persist: true },
  });
}

export function earnFlexPlanQuery({ ticker }: { ticker: string }) {
  return queryConfigMake({
    queryKey: queryKeyMake(earnFlexPlanQuery, { ticker }),
    queryFn: async (context) => {
      const path = fillPath('/v2/smart/flex-plans/:ticker/detail', { ticker });
      const plan = await httpRead<EarnFlexPlan>(context, path);
      return { ...plan, amount: plan.amount ?? '0' };
    },
    enabled: true,
  });
}

/** One point for each of the last `days` days, the oldest first. */
export function earnFlexAPRChartQuery(params: { ticker: string; days?: number }) {
  const { ticker, ...search } = params;
  return queryConfigMake({
    queryKey: queryKeyMake(earnFlexAPRChartQuery, params),
    queryFn: async (context) => {
      const path = '/v2/smart/flex-plans/:ticker/annual-percentage-rate-history';
      return recordsWhole(
        await httpReadList<EarnFlexAprPoint>(context, fillPath(path, { ticker }), search),
        ['date', 'rate'],
      );
    },
    enabled: true,
  });
}
