/*
 * Turns the buy form's values into the counterpart amount, a rate, a fee and the limits. The typed
 * amount is throttled before it goes to the estimate query, and the answer counts as the estimate
 * only once it matches what is typed now. Fees and limits come from the provider, except for P2p,
 * which brings its own rate and limits.
 */
import { useEffect } from 'react';
import { depositAmountExpected } from '#/features/deposit/core/utils/depositFees';
import { queryConfigSkip } from '#/shared/api/core/query/queryConfigSkip';
import { useIsLoggedIn } from '#/shared/api/core/query/useIsLoggedIn';
import { useQuery } from '#/shared/api/core/query/useQuery';
import { CURRENCY_USDT } from '#/shared/currency/core/currencyConstants';
import { useThrottled } from '#/shared/designSystem';
import { rateBetween } from '#/shared/other/core/rateBetween';
import { Decimal } from '#/shared/other/decimal';
import { useBuyCryptoProvider, useBuyCryptoSettings } from './api/buyCryptoSettings';
import {
  buyCryptoEstimateQuery,
  CRYPTO_DECIMALS,
  p2pDepositSettingFind,
  paymentP2pDepositSettingsQuery,
} from './api/estimate';
import type { BuyCryptoFormValues } from './buyCryptoForm';
import {
  BuyCryptoMethod,
  buyCryptoLimitsForDeposit,
  buyCryptoSettingsFiatIntoDeposit,
  buyCryptoSettingsGetFiat,
} from './buyCryptoSettings';

const THROTTLE = 400;

/** The provider of the form's method, with the fees and limits that hold for its card. */
export function useBuyCryptoFormProvider({
  cardToken,
  fiatTicker = '',
  method,
}: BuyCryptoFormValues) {
  // Until the settings arrive, or when the currency has no methods, undefined is passed down to
  // useBuyCryptoProvider, so the hooks still run in the same order.
  const settings = useBuyCryptoSettings().data;
  const methods = settings && buyCryptoSettingsGetFiat(settings, fiatTicker);
  return useBuyCryptoProvider(
    methods && buyCryptoSettingsFiatIntoDeposit(methods, { cardToken, fiatTicker, method }),
  );
}

/** Everything that follows from the buy form's values. */
export function useBuyCryptoEstimate(values: BuyCryptoFormValues) {
  const { cryptoTicker, fiatTicker, isReceive = false, method } = values;
  const isLoggedIn = useIsLoggedIn();
  const isP2p = method === BuyCryptoMethod.P2p;
  const provider = useBuyCryptoFormProvider(values).data;
  const p2pSettings = useQuery(paymentP2pDepositSettingsQuery(), { enabled: isP2p }).data;
  const p2p = isP2p && p2pSettings ? p2pDepositSettingFind(p2pSettings, fiatTicker) : undefined;

  const typed = (isReceive ? values.cryptoAmount : values.fiatAmount) ?? '';
  // `typed` changes with the field while `asked` follows through the throttle. The two can differ
  // for a moment, which the check for a current answer below has to allow for.
  const [asked, ask] = useThrottled({ amount: typed, isReceive }, THROTTLE);
  useEffect(() => ask({ amount: typed, isReceive }), [ask, isReceive, typed]);

  // Sellers' rates are for customers only. Without an amount, one coin is asked for its rate.
  const canAsk = cryptoTicker && fiatTicker && method && (!isP2p || (isLoggedIn && asked.amount));
  // The answer for one coin feeds only the rate: `typed` is empty then, or doesn't equal `asked`,
  // so it can't pass for an estimate.
  const question = asked.amount ? asked : { amount: '1', isReceive: true };
  const { data, isError, isPlaceholderData, refetch } = useQuery(
    canAsk
      ? buyCryptoEstimateQuery({ ...question, cryptoTicker, fiatTicker, method })
      : queryConfigSkip(),
    {
      // The rate stays in view while the user types, but never under another pair.
      placeholderData: (previous, query) => {
        // The cast relies on the estimate query keeping its parameters second in its key. If they
        // moved, the pairs would no longer match and the rate would vanish on a new amount.
        const params = query?.queryKey[1] as BuyCryptoFormValues | undefined;
        const isSamePair =
          params?.cryptoTicker === cryptoTicker && params?.fiatTicker === fiatTicker;
        return isSamePair ? previous : undefined;
      },
    },
  );
  // When "10" becomes "100", `asked` may still be "10". Its answer is then held back, as is a
  // placeholder from an earlier amount or an answer for the other direction.
  const isCurrent = !isPlaceholderData && asked.amount === typed && asked.isReceive === isReceive;
  const estimate = typed && isCurrent ? data : undefined;

  const fiatAmount = isReceive ? estimate?.fiatAmount : typed;
  const cryptoAmount = isReceive ? typed : estimate?.cryptoAmount;
  const net =
    provider && fiatAmount && !isP2p ? depositAmountExpected(fiatAmount, provider) : undefined;
  // Taken from `data` and not from `estimate`, so a rate remains while the amounts wait for a new
  // answer.
  const price = rateBetween(data?.fiatAmount, data?.cryptoAmount, data?.rate);
  return {
    fiatAmount,
    cryptoAmount,
    /** Both amounts belong to what is typed now. */
    isReady: estimate !== undefined,
    isError: isError && !data,
    refetch,
    rate: p2p
      ? { price: p2p.rate, ticker: CURRENCY_USDT }
      : price.gt(0) && !isP2p
        ? { price: price.toFixed(), ticker: cryptoTicker }
        : undefined,
    fee: net?.fee,
    cryptoAfterFee: new Decimal(net?.amount).div(price).toDecimalPlaces(CRYPTO_DECIMALS),
    limits: isP2p ? p2p : buyCryptoLimitsForDeposit(provider),
  };
}
