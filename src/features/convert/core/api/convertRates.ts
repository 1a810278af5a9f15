// What a pair costs right now. Guests may ask too.
import {
  getConvertData,
  postConvertEstimatePreview,
} from '#/features/convert/core/api/convertContracts';
import { httpContractExecute } from '#/shared/api/core/contract/httpContract';
import type { ConvertDirection } from '#/shared/api/core/enums/marketEnums';
import { queryConfigMake } from '#/shared/api/core/query/queryConfigMake';
import { queryGet } from '#/shared/api/core/query/queryGet';
import { queryKeyMake } from '#/shared/api/core/query/queryKeyMake';
import { balanceMainQuery } from '#/shared/currency/balance/balanceMainQuery';
import { balanceSpotQuery } from '#/shared/currency/balance/balanceSpotQuery';
import { durationFromSeconds } from '#/shared/time/duration';
import { convertHeld } from '../convertHeld';

export const CONVERT_RATES_REFETCH_INTERVAL = durationFromSeconds(10);
/** Of rates that are older than the balance, which trades may change all the time. */
const LIMITS_REFETCH_INTERVAL = durationFromSeconds(1);

export type ConvertPair = { from: string; to: string };

export type ConvertRates = {
  /** How much of `to` one unit of `from` buys. */
  price: string;
  /** What one unit of each side is worth in USDT. */
  usdtPrice: Record<ConvertDirection, string>;
  /** What the main and the spot balance hold together; "0" for a guest. */
  maxGive: string;
  maxReceive: string;
};

/** `held` is what the user had of `from` when they were asked for; absent if that wasn't known yet. */
export type ConvertRatesRead = ConvertRates & { held?: string[] };

/** `amount` is in the currency of the side `direction`. */
export type ConvertEstimateParams = ConvertPair & { amount: string; direction: ConvertDirection };

export type ConvertEstimatePreview = { give: string; receive: string; rate?: string };

export function convertRatesQuery({ from, to }: ConvertPair) {
  const heldGet = () =>
    convertHeld(from, { main: queryGet(balanceMainQuery()), spot: queryGet(balanceSpotQuery()) });
  return queryConfigMake({
    queryKey: queryKeyMake(convertRatesQuery, { from, to }),
    queryFn: async (context): Promise<ConvertRatesRead> => {
      const held = heldGet();
      const rates = await httpContractExecute<ConvertRates>(getConvertData({ from, to }), context);
      return { ...rates, held };
    },
    enabled: true,
    refetchInterval: ({ state: { data, status } }) =>
      status === 'success' && String(data?.held) !== String(heldGet())
        ? LIMITS_REFETCH_INTERVAL
        : CONVERT_RATES_REFETCH_INTERVAL,
  });
}

export function convertEstimatePreviewQuery(params: ConvertEstimateParams) {
  return queryConfigMake({
    queryKey: queryKeyMake(convertEstimatePreviewQuery, params),
    queryFn: (context) =>
      httpContractExecute<ConvertEstimatePreview>(postConvertEstimatePreview(params), context),
    enabled: true,
    refetchInterval: CONVERT_RATES_REFETCH_INTERVAL,
  });
}
