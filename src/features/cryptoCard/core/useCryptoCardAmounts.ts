import type { CryptoCardAccountProvider } from '#/shared/api/core/enums/cryptoCardEnums';
import { useQuery } from '#/shared/api/core/query/useQuery';
import { LiteAppMode } from '#/shared/appMode/liteStore';
import { useLiteAppMode } from '#/shared/appMode/useLiteAppMode';
import { useBalanceHidden } from '#/shared/currency/balance/useBalanceHidden';
import { CURRENCY_STABLE } from '#/shared/currency/core/currencyConstants';
import { currencyRatesGet } from '#/shared/currency/core/currencyRatesGet';
import { currencyRatesQuery } from '#/shared/currency/core/currencyRatesQuery';
import { useFormatEquivalent } from '#/shared/localization/useFormatEquivalent';
import { useFirebaseCryptoCardConfig } from './cryptoCardConfig';
import { cryptoCardProviderIntoCurrency } from './cryptoCardProviders';
import { useCryptoCardAccount } from './useCryptoCardAccount';

/** `useBalanceHidden` with the card's own mask, or only its first sign. */
export function useCryptoCardBalanceHidden({ isShortVersion = false } = {}) {
  const mask = useFirebaseCryptoCardConfig()?.hiddenBalanceInput || undefined;
  return useBalanceHidden(mask && isShortVersion ? [...mask][0] : mask);
}

type EquivalentOptions = { provider?: CryptoCardAccountProvider; ignoreLiteMode?: boolean };

/**
 * Formats amounts as their worth in the card account's currency, or in the stable coin where that is
 * all there is; lite mode keeps its usual one.
 */
export function useCryptoCardFormatEquivalent({
  provider,
  ignoreLiteMode = false,
}: EquivalentOptions = {}) {
  const { currency } = useCryptoCardAccount(cryptoCardProviderIntoCurrency(provider));
  const isLite = useLiteAppMode() === LiteAppMode.Lite;
  const { data: rates } = useQuery(currencyRatesQuery());
  // An exchange that doesn't trade the account's currency may have no rate for it.
  const target = rates && currencyRatesGet(rates, currency) === 0 ? CURRENCY_STABLE : currency;
  return useFormatEquivalent(isLite && !ignoreLiteMode ? undefined : target);
}
