// Dust is what is left of a currency on the main balance when it is worth too little to trade.
import { recordFill } from '#/shared/api/core/answers/recordsWhole';
import { VERSION_HEADERS as headers } from '#/shared/api/core/contract/versionHeaders';
import { apiScopeFromQuery } from '#/shared/api/core/http/apiScope';
import { httpExecute } from '#/shared/api/core/http/httpExecute';
import { mutationConfigMake } from '#/shared/api/core/query/mutationConfigMake';
import { queryConfigMake } from '#/shared/api/core/query/queryConfigMake';
import { queryKeyMake } from '#/shared/api/core/query/queryKeyMake';
import { CURRENCY_USDT } from '#/shared/currency/core/currencyConstants';
import { CONVERSIONS } from './conversions';

/**
 * The bare path answers with the overview; the estimate, the confirmation and the switch for the
 * weekly conversion have paths below it.
 */
const PATH = '/v2/trade/convert/dust';

/** `value` is in the overview's `quoteCurrency`. */
export type ConvertDustBalance = { ticker: string; amount: string; value: string };

export type ConvertDustOverview = {
  autoConvert: { enabled: boolean; currency?: string };
  quoteCurrency: string;
  /** The currencies that dust can become. */
  targets: string[];
  /** A balance is dust while it is worth less than this. */
  threshold?: string;
};

/**
 * What may really arrive: `autoConvert` alone is counted on. The query fills in `quoteCurrency`
 * and `targets`, while `balances` and `threshold` may stay absent.
 */
type Answer = Pick<ConvertDustOverview, 'autoConvert'> & Partial<ConvertDustOverview>;

export type ConvertDustEstimate = {
  amount: string;
  /** Those that would be swept into this target. */
  balances?: ConvertDustBalance[];
  quoteValue?: string;
};

export type ConvertDustResult = {
  converted: { amount?: string; currency: string };
  autoConvert?: { enabled: boolean };
  /** The dust was converted, but the weekly conversion isn't on. */
  autoConvertEnableFailed?: boolean;
};

export function convertDustOverviewQuery() {
  return queryConfigMake({
    queryKey: queryKeyMake(convertDustOverviewQuery),
    queryFn: async (context) => {
      const overview = await httpExecute<Answer>(
        { method: 'GET', url: { path: PATH }, headers },
        { scope: apiScopeFromQuery(context) },
      );
      // An answer with nothing but `autoConvert` still gives a usable overview: values are in
      // USDT, and USDT is the one target offered. A missing threshold isn't made up.
      const standIn = { quoteCurrency: CURRENCY_USDT, targets: [CURRENCY_USDT] };
      return recordFill<ConvertDustOverview>(overview, standIn);
    },
    refetchInterval: false,
    staleTime: 0,
  });
}

/**
 * A read, though it is sent as a POST: the target is part of the key, so estimates for two targets
 * are cached apart. A stale time of 0 makes a cached estimate stale at once, as the worth of dust
 * moves with the rates.
 */
export function convertDustEstimateQuery(params: { targetCurrency: string }) {
  return queryConfigMake({
    queryKey: queryKeyMake(convertDustEstimateQuery, params),
    queryFn: async (context) => {
      const body = { currency: params.targetCurrency };
      return httpExecute<ConvertDustEstimate>(
        { method: 'POST', url: { path: `${PATH}/estimate` }, body, headers },
        { scope: apiScopeFromQuery(context) },
      );
    },
    refetchInterval: false,
    staleTime: 0,
  });
}

/**
 * Names just the target and whether to repeat weekly; no amount or list of balances is sent. Dust
 * that is converted alters the overview and the estimates, and also the rates and the history that
 * CONVERSIONS stands for.
 */
export function convertDustConfirmMutation() {
  return mutationConfigMake({
    mutationKey: queryKeyMake(convertDustConfirmMutation),
    mutationFn: async (params: { recurring: boolean; targetCurrency: string }) => {
      const result = await httpExecute<Partial<ConvertDustResult>>({
        method: 'POST',
        mayWait: false,
        url: { path: `${PATH}/confirm` },
        body: { currency: params.targetCurrency, recurring: params.recurring },
        headers,
      });
      // It is done, whatever is told of it.
      const { targetCurrency: currency } = params;
      // An answer without `converted` must not look like a failure. Asked for BTC, an empty object
      // becomes `{ converted: { currency: 'BTC' } }`, with the amount left unknown.
      return { ...result, converted: recordFill(result.converted ?? {}, { currency }) };
    },
    changes: [convertDustOverviewQuery, convertDustEstimateQuery, ...CONVERSIONS],
  });
}

/**
 * Only turns the weekly conversion off. In this module it is turned on by `recurring` in the
 * confirmation, so there is no mutation for the opposite.
 */
export function convertDustAutoConvertDisableMutation() {
  return mutationConfigMake({
    mutationKey: queryKeyMake(convertDustAutoConvertDisableMutation),
    mutationFn: () =>
      httpExecute({
        method: 'DELETE',
        url: { path: `${PATH}/autoconvert` },
        headers,
      }),
    changes: [convertDustOverviewQuery],
    changesAwaited: true,
  });
}
