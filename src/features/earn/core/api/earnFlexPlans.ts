// The flexible plans on offer, one for each currency. Rates are fractions of a year.
import { recordsWhole } from '#/shared/api/core/answers/recordsWhole';
import { fillPath } from '#/shared/api/core/contract/fillPath';
import { httpRead, httpReadList, httpReadPage } from '#/shared/api/core/http/httpRead';
import { getNextPageParam, getPreviousPageParam, type Page } from '#/shared/api/core/query/page';
import { pagesFlat } from '#/shared/api/core/query/pagesEntry';
import { queryConfigInfiniteMake } from '#/shared/api/core/query/queryConfigInfiniteMake';
import { queryConfigMake } from '#/shared/api/core/query/queryConfigMake';
import { queryEnsure } from '#/shared/api/core/query/queryEnsure';
import { queryKeyMake } from '#/shared/api/core/query/queryKeyMake';
import { convertDecimal } from '#/shared/other/core/convertDecimal';

export type EarnFlexCurrencyRate = { ticker: string; maxRate: string };

/** Currencies by ticker: a page is one such record, or a list of them. */
type RatesByTicker = Record<string, EarnFlexCurrencyRate>;

/** A currency's plan, with the user's position in it. */
export type EarnFlexPlan = {
  id: string;
  ticker: string;
  maxRate?: string;
  /** The same in percent, or with some exchanges as a fraction, too. */
  percent?: string;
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

function ratesRead(data: RatesByTicker | RatesByTicker[]): EarnFlexCurrencyRate[] {
  const records = Array.isArray(data) ? data : [data];
  return recordsWhole(records.flatMap(Object.values<EarnFlexCurrencyRate>), ['maxRate', 'ticker']);
}

export function earnFlexPlansQuery(options: { limit?: number } = {}) {
  return queryConfigInfiniteMake({
    queryKey: queryKeyMake(earnFlexPlansQuery, options),
    queryFn: async (context) => {
      const searchParams = { limit: options.limit ?? 100, offset: context.pageParam };
      const page = await httpReadPage<RatesByTicker>(context, '/v2/smart/flex-plans', searchParams);
      const data = ratesRead(page.data);
      // Its length is that of what was sent: a row may hold several currencies.
      const lostCount = Object.keys(page.data).length - data.length;
      return { ...page, data, keys: ['ticker'], lostCount };
    },
    initialPageParam: 0,
    getNextPageParam: (page: Page<EarnFlexCurrencyRate>, pages: Page<EarnFlexCurrencyRate>[]) => {
      const last = page.data.at(-1)?.ticker;
      // An exchange may send all of them each time.
      const isRepeated = pages.at(-2)?.data.some(({ ticker }) => ticker === last);
      return isRepeated ? undefined : getNextPageParam(page);
    },
    getPreviousPageParam,
    enabled: true,
    meta: { persist: true },
  });
}

async function rateListed(ticker: string): Promise<string | undefined> {
  const rates = await queryEnsure(earnFlexPlansQuery(), { retry: false }).then(pagesFlat, () => []);
  return rates.find((rate) => rate.ticker === ticker)?.maxRate;
}

/** A plan's `percent` as a fraction. If that lies nearer to the `known` rate as it is, it is one already. */
export function earnRateOfPercent(percent?: string, known?: string): string | undefined {
  const told = convertDecimal(percent);
  if (!told) return known;
  const rate = told.div(100);
  const isFraction = known && told.minus(known).abs().lt(rate.minus(known).abs());
  return (isFraction ? told : rate).toFixed();
}

export function earnFlexPlanQuery({ ticker }: { ticker: string }) {
  return queryConfigMake({
    queryKey: queryKeyMake(earnFlexPlanQuery, { ticker }),
    queryFn: async (context) => {
      const path = fillPath('/v2/smart/flex-plans/:ticker/detail', { ticker });
      const plan = await httpRead<EarnFlexPlan>(context, path);
      const maxRate = plan.maxRate ?? earnRateOfPercent(plan.percent, await rateListed(ticker));
      return { ...plan, amount: plan.amount ?? '0', maxRate };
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
