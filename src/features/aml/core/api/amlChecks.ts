// Checks of crypto addresses for money-laundering risk: what can be checked, the price, the results.

import type { AmlRiskLevel, AmlRiskStatus } from '#/features/aml/core/amlEnums';
import {
  createAmlRequest,
  getAmlConditions,
  getAmlPricing,
  getAmlRequests,
} from '#/features/aml/core/api/amlContracts';
import { recordsFind } from '#/shared/api/core/answers/recordsFind';
import { httpContractExecute } from '#/shared/api/core/contract/httpContract';
import type { HttpReadContext } from '#/shared/api/core/http/httpRead';
import type { HttpSearchParams } from '#/shared/api/core/http/httpRequest';
import { pagesSearch } from '#/shared/api/core/query/historyPaging';
import { mutationConfigMake } from '#/shared/api/core/query/mutationConfigMake';
import { PAGED, type Page } from '#/shared/api/core/query/page';
import { queryConfigInfiniteMake } from '#/shared/api/core/query/queryConfigInfiniteMake';
import { queryConfigMake } from '#/shared/api/core/query/queryConfigMake';
import { queryInvalidate } from '#/shared/api/core/query/queryInvalidate';
import { queryKeyMake } from '#/shared/api/core/query/queryKeyMake';
import { apiSettingsQuery } from '#/shared/api/core/session/apiSettingsQuery';
import { type AmlCurrency, amlCurrencyFromLabel, amlCurrencyLabel } from '../amlCheck';

/** Tickers, with the network where a currency has several: "BTC", "USDT(TRC20)". */
export type AmlConditions = { tickers: string[] };

export type AmlPricing = {
  /** Of one check, in `AML_FEE_CURRENCY`. */
  price: string;
  /** All checks are free. */
  freeAmlChecksEnabled: boolean;
  freeAmlChecksAvailable: number;
};

export type AmlCheckRecord = {
  id: string;
  address?: string;
  /** The `value` of an `AmlCurrency`. */
  ticker?: string;
  status: AmlRiskStatus;
  level?: AmlRiskLevel | null;
  /** From 0 to 100; `null` without a result. */
  riskScore?: number | null;
  /** Where the address got its funds from, the largest share first. */
  sources?: { name: string; percent: number }[];
  /** In `AML_FEE_CURRENCY`. */
  fee?: string;
  /** Unix time in seconds. */
  createdAt?: number;
};

const PAGE_SIZE = 20;

export function amlCurrencyListQuery() {
  return queryConfigMake({
    queryKey: queryKeyMake(amlCurrencyListQuery),
    queryFn: async (context): Promise<AmlCurrency[]> => {
      const conditions = await httpContractExecute(getAmlConditions(), context);
      const currencies = recordsFind<AmlCurrency>(conditions, {
        names: ['value', 'ticker', 'currency'],
        within: ['tickers', 'currencies'],
      });
      return currencies.flatMap(({ label, value }) =>
        label ? { label, value } : (amlCurrencyFromLabel(amlCurrencyLabel(value)) ?? []),
      );
    },
    enabled: true,
  });
}

export function amlPricingQuery() {
  return queryConfigMake({
    queryKey: queryKeyMake(amlPricingQuery),
    queryFn: (context) => httpContractExecute<AmlPricing>(getAmlPricing(), context),
    refetchInterval: false,
  });
}

function checksRead(context: HttpReadContext, params: HttpSearchParams) {
  const request = getAmlRequests(params);
  return httpContractExecute<Page<AmlCheckRecord>>(request, context, { isPage: true });
}

export function amlCheckListQuery() {
  return queryConfigInfiniteMake({
    queryKey: queryKeyMake(amlCheckListQuery),
    queryFn: (context) => checksRead(context, { limit: PAGE_SIZE, offset: context.pageParam }),
    ...PAGED,
  });
}

/** Gives `null` when the user has no such check. */
export function amlCheckQuery({ id }: { id: string }) {
  return queryConfigMake({
    queryKey: queryKeyMake(amlCheckQuery, { id }),
    queryFn: (context) =>
      pagesSearch(
        (params) => checksRead(context, params),
        { id },
        (check) => check.id === id,
      ),
  });
}

/** The free checks that are left are counted in both. */
export function amlPricingReload(): void {
  void queryInvalidate(amlPricingQuery());
  void queryInvalidate(apiSettingsQuery());
}

export function amlCheckCreateMutation() {
  return mutationConfigMake({
    mutationKey: queryKeyMake(amlCheckCreateMutation),
    // A check that fails at once is one that was paid for.
    mutationFn: (body: { address: string; ticker: string }) =>
      httpContractExecute({ ...createAmlRequest(body), isDone: ({ id }) => !!id }),
    changes: [amlCheckListQuery, amlPricingQuery, apiSettingsQuery],
  });
}
