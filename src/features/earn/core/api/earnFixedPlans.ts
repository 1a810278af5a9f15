// The fixed-term plans on offer. Rates are fractions of a year, percents are percent, periods are
// minutes, and times are Unix seconds.
import { recordsWhole } from '#/shared/api/core/answers/recordsWhole';
import { fillPath } from '#/shared/api/core/contract/fillPath';
import { EarnFixedPlanStatus } from '#/shared/api/core/enums/earnEnums';
import {
  type HttpReadContext,
  httpRead,
  httpReadByPost,
  httpReadList,
} from '#/shared/api/core/http/httpRead';
import { queryClient } from '#/shared/api/core/query/queryClient';
import { queryConfigMake } from '#/shared/api/core/query/queryConfigMake';
import { queryEnsure } from '#/shared/api/core/query/queryEnsure';
import { queryFetch } from '#/shared/api/core/query/queryFetch';
import { queryKeyMake } from '#/shared/api/core/query/queryKeyMake';
import { isLoggedIn as isLoggedInNow } from '#/shared/api/core/session/apiSession';
import { isRecord } from '#/shared/other/core/isRecord';
import { Decimal } from '#/shared/other/decimal';

export type EarnPlanOffer = {
  id: string;
  ticker: string;
  percent: string;
  status: EarnFixedPlanStatus;
  invested?: boolean;
};

export type EarnFixedCurrencyRate = {
  ticker: string;
  maxRate: string;
  maxBonusRate: string | null;
};

/** A slice of a deposit that earns a rate of its own. */
export type EarnRateBand = {
  number: number;
  /** With the user's bonus, if there is one. */
  percent: string;
  /** The band holds what lies above `from` and up to `upTo`; the last one has no end. */
  from?: string;
  upTo?: string | null;
  allocatedAmount?: string;
};

export type EarnFixedPlan = {
  id: string;
  ticker: string;
  /** Of the first band, where there are bands. */
  rate: string;
  /** What the user gets in place of `rate` for holding the exchange's token. */
  bonusRate?: string | null;
  period?: number;
  minInvestment: string;
  maxInvestment: string;
  canInvest: boolean;
  /** Empty when the whole deposit earns one rate. */
  rateBands: EarnRateBand[];
  /** Where it isn't told, the exchange is asked for the terms. */
  periodicPayoutsAvailable?: boolean;
  /** A special offer ends at a date, or once everybody together has filled it. */
  special?: { endsAt?: number; invested?: string; capacity?: string };
};

/** What closing early yields from so many days after the opening on. */
export type EarnFixedCheckpoint = {
  number: number;
  daysThreshold: number;
  percent: string;
  interestAmount: string;
};

export type EarnPeriodicFee = {
  feeApplicable: boolean;
  /** Of the deposit; "0" when there is none. */
  earlyUnlockFeePercent: string;
  earlyUnlockFeeAmount: string;
  feeEndsAt: number | null;
};

export type EarnPeriodicQuote = EarnPeriodicFee & {
  termsVersion: number;
  payoutsCount: number;
  payouts: { number: number; scheduledAt: number; amount?: string }[];
};

export type EarnFixedProfit = {
  /** The interest of the whole term, with the bonus. Some exchanges leave it to be worked out. */
  profit?: string;
  rateBandVersion: number | null;
  /** Empty, and `blendedApr` null, when the whole deposit earns one rate. */
  rateBands: EarnRateBand[];
  blendedApr: string | null;
  earlyClosureCheckpoints: EarnFixedCheckpoint[];
  /** Only when periodic payouts were asked for. */
  periodic?: EarnPeriodicQuote;
};

/** The active offers of each currency, from the lowest percent to the highest. */
export function earnPlansQuery() {
  return queryConfigMake({
    queryKey: queryKeyMake(earnPlansQuery),
    queryFn: async (context) => {
      const rows = await httpReadList<EarnPlanOffer>(context, '/v2/smart/show_invest_plans');
      const active = recordsWhole(rows, ['id', 'ticker'])
        .filter(
          ({ status }) => (status ?? EarnFixedPlanStatus.Active) === EarnFixedPlanStatus.Active,
        )
        .sort((a, b) => new Decimal(a.percent).cmp(b.percent));
      const offers: Record<string, EarnPlanOffer[]> = {};
      for (const offer of active) offers[offer.ticker] = [...(offers[offer.ticker] ?? []), offer];
      return offers;
    },
    enabled: true,
  });
}

export function earnFixedPlansQuery() {
  return queryConfigMake({
    queryKey: queryKeyMake(earnFixedPlansQuery),
    queryFn: async (context) => {
      const path = '/v2/smart/fixed-plans';
      const rates = await httpRead<Record<string, EarnFixedCurrencyRate>>(context, path);
      return recordsWhole(Object.values(rates), ['ticker']);
    },
    enabled: true,
    meta: { persist: true },
  });
}

/** What earns one rate may have none. */
export function earnRateBandsWhole(bands: EarnRateBand[] | null | undefined): EarnRateBand[] {
  return recordsWhole(bands ?? [], ['number', 'percent']);
}

async function plansRead(context: HttpReadContext, path: string): Promise<EarnFixedPlan[]> {
  // Investments call their term a period, the history calls it an interval.
  const plans = await httpReadList<EarnFixedPlan & { interval?: number }>(context, path);
  return recordsWhole(plans, ['id', 'ticker']).map(({ interval, ...plan }) => ({
    ...plan,
    period: plan.period ?? interval,
    canInvest: plan.canInvest ?? true,
    rateBands: earnRateBandsWhole(plan.rateBands),
  }));
}

export function earnFixedPlansSpecialsQuery() {
  return queryConfigMake({
    queryKey: queryKeyMake(earnFixedPlansSpecialsQuery),
    queryFn: (context) => plansRead(context, '/v2/smart/fixed-plans/specials'),
    refetchInterval: false,
    meta: { persist: true },
  });
}

/** A list that was declared out of date may still offer a plan that the user has just opened. */
async function specialsRead(): Promise<EarnFixedPlan[]> {
  if (!isLoggedInNow()) return [];
  const config = earnFixedPlansSpecialsQuery();
  const read = queryClient.getQueryState(config.queryKey)?.isInvalidated ? queryFetch : queryEnsure;
  return read(config, { retry: false }).catch(() => []);
}

/** A currency's plans, followed by its special ones if these can be had. */
export function earnFixedPlanQuery({ ticker }: { ticker: string }) {
  return queryConfigMake({
    queryKey: queryKeyMake(earnFixedPlanQuery, { ticker }),
    queryFn: async (context) => {
      const path = fillPath('/v2/smart/fixed-plans/:ticker/detail', { ticker });
      const [plans, specials] = await Promise.all([plansRead(context, path), specialsRead()]);
      return [...plans, ...specials.filter((plan) => plan.ticker === ticker)];
    },
    enabled: true,
  });
}

/** The terms of periodic payouts, told by their version wherever the forecast has them. */
function periodicQuoteFind(forecast: object): EarnPeriodicQuote | undefined {
  const quote = [forecast, ...Object.values(forecast)].find(
    (part): part is EarnPeriodicQuote => isRecord(part) && part.termsVersion != null,
  );
  return quote && { ...quote, payouts: quote.payouts ?? [] };
}

type ProfitParams = { amount: string; id: string; periodicPayouts: boolean };

export function earnFixedPlanProfitQuery({ amount, id, periodicPayouts }: ProfitParams) {
  return queryConfigMake({
    queryKey: queryKeyMake(earnFixedPlanProfitQuery, { amount, id, periodicPayouts }),
    queryFn: async (context): Promise<EarnFixedProfit> => {
      const path = fillPath('/v2/smart/fixed-plans/investments/:id/calculate-profit', { id });
      const body = periodicPayouts ? { amount, periodicPayouts } : { amount };
      const profit = await httpReadByPost<Partial<EarnFixedProfit>>(context, path, body);
      return {
        ...profit,
        blendedApr: profit.blendedApr ?? null,
        earlyClosureCheckpoints: profit.earlyClosureCheckpoints ?? [],
        periodic: periodicPayouts ? periodicQuoteFind(profit) : undefined,
        rateBands: earnRateBandsWhole(profit.rateBands),
        rateBandVersion: profit.rateBandVersion ?? null,
      };
    },
    refetchInterval: false,
  });
}
