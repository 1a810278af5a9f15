// What the user has in flexible plans, what it has earned, and changing it. Times are Unix seconds.
import { fillPath } from '#/shared/api/core/contract/fillPath';
import {
  EarnFlexInvestmentStatus,
  type EarnFlexOperationType,
} from '#/shared/api/core/enums/earnEnums';
import { httpPost } from '#/shared/api/core/http/httpPost';
import { httpRead, httpReadPages } from '#/shared/api/core/http/httpRead';
import { mutationConfigMake } from '#/shared/api/core/query/mutationConfigMake';
import { pagesEntryRemove, pagesEntryReplace } from '#/shared/api/core/query/pagesEntry';
import { queryConfigInfiniteMake } from '#/shared/api/core/query/queryConfigInfiniteMake';
import { queryConfigMake } from '#/shared/api/core/query/queryConfigMake';
import { queryFetch } from '#/shared/api/core/query/queryFetch';
import { queryInvalidate } from '#/shared/api/core/query/queryInvalidate';
import { queryKeyMake } from '#/shared/api/core/query/queryKeyMake';
import { queryUpdate } from '#/shared/api/core/query/queryUpdate';
import { type RecordRead, recordRead } from '#/shared/api/core/query/recordRead';
import { balanceTotalQuery } from '#/shared/currency/balance/balanceTotalQuery';
import { always } from '#/shared/other/core/always';
import { noop } from '#/shared/other/core/noop';
import { Decimal } from '#/shared/other/decimal';
import type { EarnSummary } from './earnFixedInvestments';
import { earnFlexPlanQuery, earnRateOfPercent } from './earnFlexPlans';

const PATH = '/v2/smart/flex-plans/investments';

/** The exchange's lists take a moment to show that a position is closed. */
const CLOSE_REFRESH_DELAY = 1500;

export type EarnFlexInvestment = {
  /** Of the position: a currency may have had several, one after the other. */
  id: string;
  /** The id of the plan. */
  plan: string;
  ticker: string;
  status: EarnFlexInvestmentStatus;
  investedAmount: string;
  /** The plan's present rate, as a fraction of a year. */
  maxRate?: string;
  /** Interest that has been paid. */
  earned: string;
  /** Interest that waits for the next daily payment. */
  accrued?: string;
  openedAt?: number;
  closedAt?: number | null;
  lastDeposit: number;
  isAutoReinvest?: boolean;
};

export type EarnFlexHourlyAccrual = {
  date: number;
  amount: string;
  currency: string;
  rate: string;
};

export type EarnFlexDailyPayment = {
  date: number;
  amount: string;
  currency: string;
  isReinvested?: boolean;
};

/** Money that moved into a position, out of it, or from it. */
export type EarnFlexOperation = {
  date: number;
  type: EarnFlexOperationType;
  amount: string;
  currency: string;
};

type FlexFilters = {
  limit: number;
  status?: EarnFlexInvestmentStatus;
  ticker?: string;
  /** Of the latest deposit, in seconds. */
  from?: number;
  to?: number;
  /** A position's id. */
  value?: string;
};

/** The two lists of active positions that screens share, and that changes are written into. */
export const EARN_FLEX_ACTIVE_FIRST = { limit: 10, status: EarnFlexInvestmentStatus.Active };
export const EARN_FLEX_ACTIVE_ALL = { limit: 1000, status: EarnFlexInvestmentStatus.Active };

/** The list that holds the active position of one currency, if there is one. */
export function earnFlexActiveOne(ticker: string): FlexFilters {
  return { limit: 1, status: EarnFlexInvestmentStatus.Active, ticker };
}

export function earnFlexInvestmentHistoryQuery(filters: FlexFilters) {
  return queryConfigInfiniteMake({
    queryKey: queryKeyMake(earnFlexInvestmentHistoryQuery, filters),
    ...httpReadPages<EarnFlexInvestment>(`${PATH}/history`, filters, ['ticker']),
  });
}

/** Gives nothing once the position is closed. */
export function earnFlexActiveRead(ticker: string): RecordRead<EarnFlexInvestment | undefined> {
  return recordRead(
    earnFlexInvestmentHistoryQuery(earnFlexActiveOne(ticker)),
    ({ pages }) => pages[0]?.data[0],
  );
}

export function earnFlexSummaryQuery() {
  return queryConfigMake({
    queryKey: queryKeyMake(earnFlexSummaryQuery),
    queryFn: (context) => httpRead<EarnSummary>(context, `${PATH}/summary`),
    refetchInterval: false,
  });
}

type OfTicker = { ticker: string };

/** Of the currency's latest position, unless its `investment` is named. */
type PositionNotes = OfTicker & { limit: number; investment?: string; from?: number; to?: number };

const pathOf = (ticker: string, end: string) => fillPath(`${PATH}/:ticker/${end}`, { ticker });

const PAID = ['amount', 'currency', 'date'] as const;

export function earnFlexDailyPaymentsQuery(params: PositionNotes) {
  const { ticker, ...search } = params;
  return queryConfigInfiniteMake({
    queryKey: queryKeyMake(earnFlexDailyPaymentsQuery, params),
    ...httpReadPages<EarnFlexDailyPayment>(pathOf(ticker, 'daily-payments'), search, PAID),
    refetchInterval: false,
  });
}

export function earnFlexHourlyAccrualsQuery(params: PositionNotes) {
  const { ticker, ...search } = params;
  return queryConfigInfiniteMake({
    queryKey: queryKeyMake(earnFlexHourlyAccrualsQuery, params),
    ...httpReadPages<EarnFlexHourlyAccrual>(pathOf(ticker, 'hourly-accruals'), search, PAID),
  });
}

/** All that moved, the newest first. */
export function earnFlexOperationsQuery(params: PositionNotes) {
  const { ticker, ...search } = params;
  return queryConfigInfiniteMake({
    queryKey: queryKeyMake(earnFlexOperationsQuery, params),
    ...httpReadPages<EarnFlexOperation>(pathOf(ticker, 'operations'), search, PAID),
  });
}

async function positionChange(ticker: string, change: string, body?: object): Promise<true> {
  await httpPost(pathOf(ticker, change), body, { mayWait: false });
  return true;
}

function activeLists() {
  return [EARN_FLEX_ACTIVE_FIRST, EARN_FLEX_ACTIVE_ALL].map(earnFlexInvestmentHistoryQuery);
}

function investedAmountSet(
  isMeant: (investment: EarnFlexInvestment) => boolean,
  amountOf: (old: string) => string,
): void {
  for (const list of activeLists()) {
    queryUpdate(list, (pages) =>
      pagesEntryReplace(pages, isMeant, (row) => ({
        ...row,
        investedAmount: amountOf(row.investedAmount),
      })),
    );
  }
}

/** Whatever shows flexible investments. */
const FLEX = [
  earnFlexInvestmentHistoryQuery,
  earnFlexOperationsQuery,
  earnFlexPlanQuery,
  earnFlexSummaryQuery,
];

export function earnFlexInvestMutation() {
  return mutationConfigMake({
    mutationKey: queryKeyMake(earnFlexInvestMutation),
    mutationFn: ({ ticker, ...body }: OfTicker & { amount: string; withReinvest?: boolean }) =>
      positionChange(ticker, 'invest', body),
    changes: FLEX,
    changesAwaited: true,
    onSuccess: async (_result, { ticker }) => {
      const position = earnFlexInvestmentHistoryQuery(earnFlexActiveOne(ticker));
      await queryFetch(position, { retry: false }).catch(noop);
    },
  });
}

export function earnFlexWithdrawMutation() {
  return mutationConfigMake({
    mutationKey: queryKeyMake(earnFlexWithdrawMutation),
    mutationFn: ({ ticker, ...body }: OfTicker & { amount: string }) =>
      positionChange(ticker, 'withdraw', body),
    changes: FLEX,
    changesAwaited: true,
    onSuccess: (_result, { amount, ticker }) =>
      investedAmountSet(
        (row) => row.ticker === ticker,
        (old) => new Decimal(old).minus(amount).toFixed(),
      ),
  });
}

export function earnFlexCloseInvestmentMutation() {
  // biome-ignore lint/plugin: the plan is free at once, while the sums take their time
  return mutationConfigMake({
    mutationKey: queryKeyMake(earnFlexCloseInvestmentMutation),
    mutationFn: ({ ticker }: OfTicker) => positionChange(ticker, 'close'),
    recordOf: ({ ticker }) => ticker,
    adds: false,
    changes: [...FLEX, balanceTotalQuery],
    changesDelay: CLOSE_REFRESH_DELAY,
    onSuccess: async (_result, { ticker }) => {
      for (const list of activeLists()) {
        queryUpdate(list, (pages) => pagesEntryRemove(pages, (row) => row.ticker === ticker));
      }
      await queryInvalidate(earnFlexPlanQuery({ ticker }));
    },
  });
}

export function earnFlexAutoReInvestMutation() {
  return mutationConfigMake({
    mutationKey: queryKeyMake(earnFlexAutoReInvestMutation),
    mutationFn: ({ ticker, ...body }: OfTicker & { enable: boolean }) =>
      positionChange(ticker, 'auto-reinvest-setting', body),
    changes: FLEX,
    changesAwaited: true,
    // The switch must show what was done, even if the lists can't be read again.
    onSuccess: (_result, { enable, ticker }) =>
      queryUpdate(earnFlexInvestmentHistoryQuery(earnFlexActiveOne(ticker)), (pages) =>
        pagesEntryReplace(pages, always, (row) => ({ ...row, isAutoReinvest: enable })),
      ),
  });
}

// Not used yet: for a stream that tells how a plan has changed.
type InvestmentEvent = {
  investment: { ticker: string; planId: string; amount: string; percent: string };
};

export function updateEarnFlexPlanQuery({ investment }: InvestmentEvent): void {
  const { amount, percent, planId, ticker } = investment;
  queryUpdate(earnFlexPlanQuery({ ticker }), (plan) => {
    const maxRate = earnRateOfPercent(percent, plan.maxRate);
    return { ...plan, amount, maxRate, percent };
  });
  investedAmountSet(
    ({ plan }) => plan === planId,
    () => amount,
  );
}
