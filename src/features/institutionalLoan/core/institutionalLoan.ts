import { getCreditLineActive } from '#/features/institutionalLoan/core/creditLineContracts';
import { httpContractExecute } from '#/shared/api/core/contract/httpContract';
import {
  CreditLineFundingType,
  CreditLineFundingVolumeSource,
  CreditLineStatus,
} from '#/shared/api/core/enums/creditLineEnums';
import { apiNullIfNotFound } from '#/shared/api/core/error/apiError';
import { queryConfigMake } from '#/shared/api/core/query/queryConfigMake';
import { queryKeyMake } from '#/shared/api/core/query/queryKeyMake';
import { DURATION_ZERO } from '#/shared/time/duration';

export const InstitutionalLoanStatus = {
  Active: CreditLineStatus.Active,
  Close: CreditLineStatus.Closed,
} as const;

export const InstitutionalLoanFundingType = CreditLineFundingType;

// Not used yet: for terms that name the volume that counts.
export const InstitutionalLoanFundingVolumeSource = {
  Both: CreditLineFundingVolumeSource.SpotFutures,
  Futures: CreditLineFundingVolumeSource.Futures,
  Spot: CreditLineFundingVolumeSource.Spot,
} as const;

/** Ratios and rates are fractions, times are seconds. */
export type InstitutionalLoanCreditLine = {
  id: string;
  ticker?: string;
  amount?: string;
  status?: CreditLineStatus;
  /** What stands behind the loan, in its currency. */
  collateral?: string;
  currentLTV: string;
  marginCallLTV: string;
  liquidationLTV: string;
  fundingType?: CreditLineFundingType;
  /** For one period. */
  fundingRate?: string;
  fundingPeriodDays?: number;
  nextFundingAt?: number;
  /** Fees that fell due and couldn't be collected. */
  unpaidFunding?: string;
  fundingVolumeSource?: CreditLineFundingVolumeSource;
  /** Who trades `target` within a period pays `fundingRate` for it. Volumes are in USDT. */
  kpi?: { fundingRate: string; target: string; volume: string } | null;
  createdAt?: number;
  closedAt?: number | null;
};

/** Gives `null` for a customer without a credit line. */
export function institutionalLoanActiveQuery() {
  return queryConfigMake({
    queryKey: queryKeyMake(institutionalLoanActiveQuery),
    queryFn: async (context) => {
      const loan = await httpContractExecute<InstitutionalLoanCreditLine | null>(
        getCreditLineActive(),
        context,
        { orNull: true },
      ).catch(apiNullIfNotFound);
      return loan?.id ? loan : null;
    },
    staleTime: DURATION_ZERO,
  });
}
