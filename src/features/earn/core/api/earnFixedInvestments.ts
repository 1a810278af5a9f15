// What the user has in fixed-term plans, and opening and closing them.
import { recordsWhole } from '#/shared/api/core/answers/recordsWhole';
import { fillPath } from '#/shared/api/core/contract/fillPath';
import type {
  EarnFixedCloseFeeReason,
  EarnFixedPeriodicPayoutStatus,
} from '#/shared/api/core/enums/earnEnums';
import { httpPost } from '#/shared/api/core/http/httpPost';
import { httpRead, httpReadList } from '#/shared/api/core/http/httpRead';
import { arrayEntryRemove, arrayEntryReplace } from '#/shared/api/core/query/arrayEntry';
import { mutationConfigMake } from '#/shared/api/core/query/mutationConfigMake';
import { queryConfigMake } from '#/shared/api/core/query/queryConfigMake';
import { queryInvalidate, queryInvalidateAll } from '#/shared/api/core/query/queryInvalidate';
import { queryKeyMake } from '#/shared/api/core/query/queryKeyMake';
import { queryUpdate } from '#/shared/api/core/query/queryUpdate';
import { CURRENCY_STABLE } from '#/shared/currency/core/currencyConstants';
import { Decimal } from '#/shared/other/decimal';
import { historyEarnFixedListQuery, historyEarnFixedQuery } from './earnFixedHistory';
import {
  type EarnFixedCheckpoint,
  type EarnPeriodicFee,
  type EarnRateBand,
  earnFixedPlanProfitQuery,
  earnFixedPlanQuery,
  earnFixedPlansSpecialsQuery,
  earnPlansQuery,
  earnRateBandsWhole,
} from './earnFixedPlans';

const PATH = '/v2/smart/fixed-plans/investments';

/** The exchange's lists take a moment to show a change. */
const REFRESH_DELAY = 1000;

/** What the user has in plans of one kind, each currency counted in `ticker`. */
export type EarnSummary = {
  ticker?: string;
  count?: number;
  invested?: string;
  /** All interest that plans of the kind have ever paid. */
  earned?: string;
};

/** Unknown where the exchange tells one of them only. */
export function earnSummarySum(fixed: EarnSummary, flex: EarnSummary) {
  const sum = (name: 'earned' | 'invested') =>
    new Decimal(fixed[name]).plus(new Decimal(flex[name]));
  return {
    currency: fixed.ticker ?? CURRENCY_STABLE,
    earned: sum('earned'),
    invested: sum('invested'),
  };
}

export type EarnFixedPeriodic = EarnPeriodicFee & {
  payoutsCount: number;
  paidCount: number;
  totalPaid: string;
};

export type EarnFixedPayout = {
  number: number;
  status: EarnFixedPeriodicPayoutStatus;
  scheduledAt: number;
  amount: string;
  paidAmount: string | null;
  /** Null for the plan's currency. */
  paidTicker: string | null;
};

export type EarnFixedInvestment = {
  id: string;
  planId: string;
  ticker: string;
  amount: string;
  /** What the whole deposit earns in a year, as a fraction: the blend of its bands, with the bonus. */
  rate: string;
  /** The term in minutes. */
  period: number;
  /** Unix time in seconds. */
  openedAt?: number;
  /** Of the whole term. */
  interestAmount: string;
  /** Empty when the whole deposit earns one rate. */
  rateBands: EarnRateBand[];
  earlyClosureCheckpoints?: EarnFixedCheckpoint[];
  /** The interest is paid in instalments: `periodic` and `payouts` tell of them. */
  periodicPayouts?: boolean;
  periodic: EarnFixedPeriodic | null;
  payouts: EarnFixedPayout[];
};

export type EarnFixedClosePreview = {
  /** The deposit. */
  amount?: string;
  payoutsCount?: number;
  paidCount?: number;
  totalPaid?: string;
  feeReason?: EarnFixedCloseFeeReason | null;
  feeAmount?: string;
  amountReturned: string;
};

export type EarnFixedInvestResult = {
  id?: string;
  rateBands: EarnRateBand[];
  blendedApr: string | null;
};

export function earnFixedInvestmentsQuery() {
  return queryConfigMake({
    queryKey: queryKeyMake(earnFixedInvestmentsQuery),
    queryFn: async (context) =>
      recordsWhole(await httpReadList<EarnFixedInvestment>(context, PATH), ['id', 'ticker']).map(
        (investment) => ({
          ...investment,
          payouts: investment.payouts ?? [],
          rateBands: earnRateBandsWhole(investment.rateBands),
        }),
      ),
    refetchInterval: false,
  });
}

export function earnFixedInvestmentsSummaryQuery() {
  return queryConfigMake({
    queryKey: queryKeyMake(earnFixedInvestmentsSummaryQuery),
    queryFn: (context) => httpRead<EarnSummary>(context, `${PATH}/summary`),
    refetchInterval: false,
    staleTime: 1000,
  });
}

export function earnFixedClosePreviewQuery(id: string) {
  return queryConfigMake({
    queryKey: queryKeyMake(earnFixedClosePreviewQuery, id),
    queryFn: (context) =>
      httpRead<EarnFixedClosePreview>(context, fillPath(`${PATH}/:id/close-preview`, { id })),
  });
}

/** Whatever shows fixed investments, and what can still be invested. */
const FIXED = [
  earnFixedInvestmentsQuery,
  earnFixedInvestmentsSummaryQuery,
  earnFixedPlansSpecialsQuery,
  earnFixedPlanQuery,
  earnFixedPlanProfitQuery,
  historyEarnFixedListQuery,
  historyEarnFixedQuery,
];

type OpenVariables = {
  amount: string;
  /** Of the plan. */
  id: string;
  /** Null to have the interest paid at the end of the term. */
  periodicTermsVersion: number | null;
  rateBandVersion: number | null;
};

export function earnOpenLendingPlanMutation() {
  return mutationConfigMake({
    mutationKey: queryKeyMake(earnOpenLendingPlanMutation),
    mutationFn: async (variables: OpenVariables): Promise<EarnFixedInvestResult> => {
      const { amount, id, periodicTermsVersion, rateBandVersion } = variables;
      const body = {
        amount,
        id,
        ...(periodicTermsVersion !== null && { periodicPayouts: true, periodicTermsVersion }),
        ...(rateBandVersion !== null && { rateBandVersion }),
      };
      const {
        blendedApr = null,
        id: investment,
        rateBands,
      } = await httpPost<Partial<EarnFixedInvestResult>>('/v2/smart/invest', body);
      return { blendedApr, id: investment, rateBands: earnRateBandsWhole(rateBands) };
    },
    // The id is the plan's, which may be opened again.
    adds: true,
    changes: FIXED,
    changesDelay: REFRESH_DELAY,
    onSuccess: (_result, { id }) => {
      queryUpdate(earnPlansQuery(), (offers) =>
        Object.fromEntries(
          Object.entries(offers).map(([currency, list]) => [
            currency,
            list.map((offer) => (offer.id === id ? { ...offer, invested: true } : offer)),
          ]),
        ),
      );
    },
  });
}

export function earnFixedCloseInvestmentMutation() {
  return mutationConfigMake({
    mutationKey: queryKeyMake(earnFixedCloseInvestmentMutation),
    mutationFn: async (body: { expectedReturnAmount?: string; id: string }) => {
      await httpPost(`${PATH}/close`, body, { mayWait: false });
      return true;
    },
    adds: false,
    changes: FIXED,
    changesDelay: REFRESH_DELAY,
  });
}

// Not used yet: for a stream that tells which plans have been opened or closed.
type InvestmentEvent = { type: 'open' | 'close'; investment: EarnFixedInvestment };

export function updateEarnFixedPlanQuery({ investment, type }: InvestmentEvent): void {
  const { planId, ticker } = investment;
  if (!planId) return;
  queryUpdate(earnFixedPlanQuery({ ticker }), (plans) =>
    arrayEntryReplace(
      plans,
      ({ id }) => id === planId,
      (plan) => ({ ...plan, canInvest: type !== 'open' }),
    ),
  );
}

export function updateEarnFixedInvestmentsQuery({ investment, type }: InvestmentEvent): void {
  void queryInvalidateAll(earnFixedInvestmentsSummaryQuery);
  if (type === 'open') void queryInvalidate(earnFixedInvestmentsQuery());
  else {
    queryUpdate(earnFixedInvestmentsQuery(), (investments) =>
      arrayEntryRemove(investments, ({ id }) => id === investment.id),
    );
  }
}
