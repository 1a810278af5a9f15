// What the offer sells, for which money, and at what rate. Guests may ask too.
import {
  type BuyCryptoSettings,
  type BuyCryptoSettingsRaw,
  buyCryptoSettingsDefaultFiat,
  buyCryptoSettingsFromRaw,
  buyCryptoSettingsHasFiat,
  buyCryptoSettingsRemoveRestricted,
} from '#/features/buyCrypto/core/buyCryptoSettings';
import { getConvertData } from '#/features/convert/core/api/convertContracts';
import type { ConvertRates } from '#/features/convert/core/api/convertRates';
import { platformPayAvailableQuery } from '#/features/payment/core/api/platformPay';
import { httpContractExecute } from '#/shared/api/core/contract/httpContract';
import { apiErrorIsNotFound } from '#/shared/api/core/error/apiError';
import { apiScopeFromQuery } from '#/shared/api/core/http/apiScope';
import { httpRead } from '#/shared/api/core/http/httpRead';
import { queryConfigMake } from '#/shared/api/core/query/queryConfigMake';
import { queryConfigSkip } from '#/shared/api/core/query/queryConfigSkip';
import { queryDependsOn } from '#/shared/api/core/query/queryDependsOn';
import { queryKeyMake } from '#/shared/api/core/query/queryKeyMake';
import { useQuery } from '#/shared/api/core/query/useQuery';
import { apiSettingsQuery } from '#/shared/api/core/session/apiSettingsQuery';
import { envFiat } from '#/shared/env/utils/envRegion';
import { durationFromMinutes, durationFromSeconds } from '#/shared/time/duration';
import { RFQ_PATH } from './rfqQuote';

function rfqCurrenciesQuery() {
  return queryConfigMake({
    queryKey: queryKeyMake(rfqCurrenciesQuery),
    queryFn: async (context) => {
      const scope = apiScopeFromQuery(context);
      // The other methods work on a device that can't tell.
      const hasPlatformPay = await queryDependsOn(platformPayAvailableQuery(), { scope }).catch(
        () => false,
      );
      const data = await httpRead<BuyCryptoSettingsRaw>(context, `${RFQ_PATH}/currencies`);
      return buyCryptoSettingsFromRaw(data, hasPlatformPay);
    },
    enabled: true,
    staleTime: durationFromMinutes(5),
  });
}

/** Without the methods that the user may not use, and the fiat currencies that this leaves bare. */
export function useRfqCurrencies() {
  const apiSettings = useQuery(apiSettingsQuery()).data;
  return useQuery(apiSettings ? rfqCurrenciesQuery() : queryConfigSkip(rfqCurrenciesQuery), {
    select: (settings) =>
      apiSettings ? buyCryptoSettingsRemoveRestricted(settings, apiSettings) : settings,
  });
}

export function rfqCurrenciesAreEmpty({ crypto, fiat }: BuyCryptoSettings): boolean {
  return crypto.length === 0 || Object.keys(fiat).length === 0;
}

export function rfqDefaultFiat(settings: BuyCryptoSettings): string | undefined {
  return buyCryptoSettingsHasFiat(settings, envFiat())
    ? envFiat()
    : buyCryptoSettingsDefaultFiat(settings);
}

/** The price of one unit of the crypto, and how much may be paid; all in the fiat currency. */
type RfqRate = { rate: string; minAmount?: string; maxAmount?: string };

export function rfqRateQuery(pair: { from: string; to: string }) {
  return queryConfigMake({
    queryKey: queryKeyMake(rfqRateQuery, pair),
    queryFn: (context) =>
      httpRead<RfqRate>(context, `${RFQ_PATH}/rate`, pair).catch(
        async (error): Promise<RfqRate> => {
          if (!apiErrorIsNotFound(error)) throw error;
          // An exchange without rates of the offer's own sells at those of conversions.
          const rates = getConvertData({ from: pair.to, to: pair.from });
          return { rate: (await httpContractExecute<ConvertRates>(rates, context)).price };
        },
      ),
    enabled: true,
    refetchInterval: durationFromSeconds(10),
  });
}
