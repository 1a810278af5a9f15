// A user's conversions: the quote, its confirmation, the history and the pair to start with.
import {
  confirmConvert,
  getConvertHistory,
  getConvertPreferredPair,
  postConvertQuote,
  updateConvertPreferredPair,
} from '#/features/convert/core/api/convertContracts';
import { httpContractExecute } from '#/shared/api/core/contract/httpContract';
import { httpContractAsk } from '#/shared/api/core/contract/httpContractAsk';
import { isApiError } from '#/shared/api/core/error/apiError';
import { mutationConfigMake } from '#/shared/api/core/query/mutationConfigMake';
import { PAGED, type Page } from '#/shared/api/core/query/page';
import { queryConfigInfiniteMake } from '#/shared/api/core/query/queryConfigInfiniteMake';
import { queryConfigMake } from '#/shared/api/core/query/queryConfigMake';
import { queryKeyMake } from '#/shared/api/core/query/queryKeyMake';
import { useQueryInfinite } from '#/shared/api/core/query/useQueryInfinite';
import { currencyListQuery } from '#/shared/currency/core/currencyListQuery';
import type { ConvertBalance } from '../convertBalance';
import {
  type ConvertEstimateParams,
  type ConvertEstimatePreview,
  type ConvertPair,
  convertRatesQuery,
} from './convertRates';

const ConvertErrorCode = { NotEnoughBalance: 37 } as const;

export function convertErrorIsShortBalance(error: unknown): boolean {
  return isApiError(error) && Number(error.data.code) === ConvertErrorCode.NotEnoughBalance;
}

/** Figures that the exchange holds for `lifetime` seconds. It needn't name them. */
export type ConvertQuote = Partial<ConvertEstimatePreview> & {
  id: string;
  lifetime?: number;
  /** What the confirmation calls the id; some exchanges do so here, too. */
  quoteId?: string;
};

type ConvertSubmitParams = ConvertEstimateParams & { quoteId: string };

export type ConvertHistoryItem = {
  id: string;
  giveAmount: string;
  giveTicker: string;
  receiveAmount: string;
  receiveTicker: string;
  rate: string;
  /** Seconds since 1970. */
  createdAt: number;
};

type ConversionTold = Partial<
  ConvertHistoryItem & ConvertPair & ConvertEstimatePreview & { date: number; price: string }
>;

/** An exchange may tell a conversion in the words in which it was asked for. */
export function conversionRead(told: ConversionTold): ConvertHistoryItem {
  return {
    ...(told as ConvertHistoryItem),
    createdAt: (told.createdAt ?? told.date)!,
    giveAmount: (told.giveAmount ?? told.give)!,
    giveTicker: (told.giveTicker ?? told.from)!,
    rate: (told.rate ?? told.price)!,
    receiveAmount: (told.receiveAmount ?? told.receive)!,
    receiveTicker: (told.receiveTicker ?? told.to)!,
  };
}

/** Without `balance` the conversion credits the main one. */
export function convertQuoteMutation() {
  return mutationConfigMake({
    mutationKey: queryKeyMake(convertQuoteMutation),
    mutationFn: (body: ConvertEstimateParams & { balance?: ConvertBalance }) =>
      httpContractAsk<ConvertQuote>(postConvertQuote(body), ['id'], ({ quoteId }) => ({
        id: quoteId,
      })),
    // It is refused once a currency has been delisted.
    changes: [currencyListQuery],
  });
}

/** Whatever shows conversions, and what the next one would bring. */
export const CONVERSIONS = [convertRatesQuery, convertHistoryQuery];

/** Safe to repeat with the same key: a quote converts once. */
export function convertConfirmMutation() {
  return mutationConfigMake({
    mutationKey: queryKeyMake(convertConfirmMutation),
    mutationFn: ({ key, ...body }: ConvertSubmitParams & { key: string }) =>
      httpContractExecute<ConvertHistoryItem>({ ...confirmConvert(body), key, mayWait: false }),
    adds: false,
    changes: CONVERSIONS,
    recordOf: ({ quoteId }) => quoteId,
  });
}

/** Moments are seconds, both included. */
type ConvertHistoryParams = { from?: number; limit?: number; ticker?: string; to?: number };

export function convertHistoryQuery(params: ConvertHistoryParams = {}) {
  return queryConfigInfiniteMake<Page<ConvertHistoryItem>>({
    queryKey: queryKeyMake(convertHistoryQuery, params),
    queryFn: async (context) => {
      const page = await httpContractExecute<Page<ConversionTold>>(
        getConvertHistory({ ...params, offset: context.pageParam }),
        context,
        { isPage: true },
      );
      return { ...page, data: page.data.map(conversionRead) };
    },
    ...PAGED,
  });
}

export function useConvertHistory(params?: ConvertHistoryParams, options?: { enabled?: boolean }) {
  return useQueryInfinite(convertHistoryQuery(params), options);
}

export function convertPreferredPairQuery() {
  return queryConfigMake({
    queryKey: queryKeyMake(convertPreferredPairQuery),
    queryFn: (context) =>
      httpContractExecute<{ convert: ConvertPair | null }>(getConvertPreferredPair(), context),
    refetchInterval: false,
  });
}

export function convertPreferredPairUpdateMutation() {
  return mutationConfigMake({
    mutationKey: queryKeyMake(convertPreferredPairUpdateMutation),
    mutationFn: (pair: ConvertPair) => httpContractExecute(updateConvertPreferredPair(pair)),
    changes: [],
  });
}
