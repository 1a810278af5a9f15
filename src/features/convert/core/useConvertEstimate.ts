// What the form's pair and amount come to, kept fresh while the user types.
import { useEffect, useState } from 'react';
import { ConvertDirection } from '#/shared/api/core/enums/marketEnums';
import { queryConfigSkip } from '#/shared/api/core/query/queryConfigSkip';
import { type QueryHookOptions, useQuery } from '#/shared/api/core/query/useQuery';
import { useQueryRealtime } from '#/shared/api/core/query/useQueryRealtime';
import { balanceMainQuery } from '#/shared/currency/balance/balanceMainQuery';
import { balanceSpotQuery } from '#/shared/currency/balance/balanceSpotQuery';
import { useCurrencyMeta } from '#/shared/currency/core/useCurrencyMeta';
import { useDeviceTime } from '#/shared/time/useDeviceTime';
import {
  CONVERT_RATES_REFETCH_INTERVAL,
  type ConvertEstimateParams,
  type ConvertEstimatePreview,
  type ConvertPair,
  type ConvertRatesRead,
  convertEstimatePreviewQuery,
  convertRatesQuery,
} from './api/convertRates';
import { convertLimitsFollow, deriveEstimateParams } from './convertDerive';
import { useConvertFormValues } from './convertForm';
import { convertHeld } from './convertHeld';
import { convertPrecision } from './convertPrecision';

const PREVIEW_DELAY = 400;

/**
 * The exchange's limits belong to the balance that they were read with. Once that has changed, they follow
 * it until the rates have been read anew.
 */
export function useConvertRates(
  { from, to }: Partial<ConvertPair>,
  options?: QueryHookOptions<ConvertRatesRead>,
) {
  const { data: main } = useQueryRealtime(balanceMainQuery());
  const { data: spot } = useQueryRealtime(balanceSpotQuery());
  const held = convertHeld(from, { main, spot });
  return useQuery(from && to ? convertRatesQuery({ from, to }) : queryConfigSkip(), {
    select: (read: ConvertRatesRead) => convertLimitsFollow(read, held),
    ...options,
  });
}

/** From 0 to 1: how far it is to the next rates. `updatedAt` is the device's time of the last. */
export function useConvertRateProgress(updatedAt: number | undefined): number {
  const now = useDeviceTime(updatedAt);
  return updatedAt ? Math.min((now - updatedAt) / CONVERT_RATES_REFETCH_INTERVAL, 1) : 0;
}

function isSameQuestion(a: ConvertEstimateParams, b: ConvertEstimateParams): boolean {
  return a.from === b.from && a.to === b.to && a.direction === b.direction;
}

export type ConvertPreview = {
  /** For the form's pair and direction, though perhaps for an amount typed before. */
  data: ConvertEstimatePreview | undefined;
  /** `data` is for the amount that the form holds now. */
  isCurrent: boolean;
};

/** An empty amount previews one unit, so that there is a rate to show. */
export function useConvertEstimatePreview(): ConvertPreview {
  const values = useConvertFormValues();
  const { editedSide: direction = ConvertDirection.From, from, to } = values;
  const { data: rates } = useConvertRates({ from, to });
  const precision = convertPrecision(useCurrencyMeta(values[direction]).data);
  const typed = deriveEstimateParams(values, rates, precision).data?.amount;
  const amount = typed ?? '1';

  const [asked, setAsked] = useState<ConvertEstimateParams>({ amount, direction, from, to });
  useEffect(() => {
    const timer = setTimeout(() => setAsked({ amount, direction, from, to }), PREVIEW_DELAY);
    return () => clearTimeout(timer);
  }, [amount, direction, from, to]);

  const { data, isError, isPlaceholderData } = useQuery(convertEstimatePreviewQuery(asked), {
    placeholderData: (previous, query) =>
      query && isSameQuestion(query.queryKey[1] as ConvertEstimateParams, asked)
        ? previous
        : undefined,
  });
  const isRelated = isSameQuestion(asked, { amount, direction, from, to });
  return {
    data: isRelated ? data : undefined,
    isCurrent: isRelated && asked.amount === typed && !isPlaceholderData && !isError,
  };
}
