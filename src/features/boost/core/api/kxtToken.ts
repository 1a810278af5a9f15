// What anybody may know about the exchange's token and its programme.
import { recordsWhole } from '#/shared/api/core/answers/recordsWhole';
import { apiScopeFromQuery } from '#/shared/api/core/http/apiScope';
import { httpExecute } from '#/shared/api/core/http/httpExecute';
import { httpRead, httpReadPages } from '#/shared/api/core/http/httpRead';
import type { HttpRequest } from '#/shared/api/core/http/httpRequest';
import { queryConfigInfiniteMake } from '#/shared/api/core/query/queryConfigInfiniteMake';
import { queryConfigMake } from '#/shared/api/core/query/queryConfigMake';
import { queryKeyMake } from '#/shared/api/core/query/queryKeyMake';

export const KXT_PAGE_SIZE = 20;

/** Amounts of KXT. */
export type KxtInfo = { burned?: string; circulatingSupply?: string; totalSupply?: string };

/** Rates and discounts are percentages; what is free is counted by the day. */
export type KxtHoldingLevel = {
  level: number;
  /** The KXT to hold for this level. */
  equivalent: string;
  freeAmlChecks: string;
  freeWithdrawals: string;
  makerFeeDiscount: string;
  referralRate: string;
  /** New deposit addresses a day. */
  depositAddresses?: number;
  /** The share of the funding rate that is waived. */
  fundingDiscount?: number;
  /** The share by which the rate of an earn plan is raised. */
  cryptoLendingBenefit?: string;
};

export type KxtOwningLevel = {
  level: number;
  /** The KXT to own for this level. */
  equivalent: string;
  makerFeeDiscount: string;
  takerFeeDiscount: string;
};

/** Both lists rise by level. */
export type KxtBenefits = { holding: KxtHoldingLevel[]; owning: KxtOwningLevel[] };

export type KxtBurnTransaction = {
  id: string;
  /** `null` for a burning that is yet to come. */
  amount: string | null;
  /** Unix time in seconds. */
  createdAt: number;
  transactionHash?: string;
  explorerUrl?: string;
};

/** Ticker to the share of the funding rate that is waived: "0.1" is 10 %. */
export type FundingDiscounts = Record<string, string>;

export function kxtInfoQuery() {
  return queryConfigMake({
    queryKey: queryKeyMake(kxtInfoQuery),
    queryFn: (context) => httpRead<KxtInfo>(context, '/v2/kxt'),
    enabled: true,
  });
}

const HOLDING_NEEDED = [
  'equivalent',
  'freeAmlChecks',
  'freeWithdrawals',
  'level',
  'makerFeeDiscount',
  'referralRate',
] as const;
const OWNING_NEEDED = ['equivalent', 'level', 'makerFeeDiscount', 'takerFeeDiscount'] as const;

export function kxtBenefitsQuery() {
  return queryConfigMake({
    queryKey: queryKeyMake(kxtBenefitsQuery),
    queryFn: async (context): Promise<KxtBenefits> => {
      // A list that is missing is empty.
      const levels = await httpRead<KxtBenefits>(context, '/v2/kxt/benefits');
      return {
        holding: recordsWhole(levels.holding ?? [], HOLDING_NEEDED),
        owning: recordsWhole(levels.owning ?? [], OWNING_NEEDED),
      };
    },
    enabled: true,
  });
}

export function kxtBurnTransactionsQuery() {
  return queryConfigInfiniteMake({
    queryKey: queryKeyMake(kxtBurnTransactionsQuery),
    ...httpReadPages<KxtBurnTransaction>('/v2/kxt/burn-transactions', { limit: KXT_PAGE_SIZE }, [
      'createdAt',
    ]),
    enabled: true,
  });
}

export function fundingDiscount({ level }: { level: number }): HttpRequest {
  return { method: 'GET', url: { path: `/v2/funding-discount/kxt-holding/${level}` } };
}

export function fundingDiscountQuery(level: number) {
  return queryConfigMake({
    queryKey: queryKeyMake(fundingDiscountQuery, level),
    queryFn: (context) =>
      httpExecute<FundingDiscounts>(fundingDiscount({ level }), {
        scope: apiScopeFromQuery(context),
      }),
    enabled: true,
  });
}
