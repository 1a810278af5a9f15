import type { CryptoCardAccountProvider } from '#/shared/api/core/enums/cryptoCardEnums';
import { LiteAppMode } from '#/shared/appMode/liteStore';
import { useLiteAppMode } from '#/shared/appMode/useLiteAppMode';
import { useBalanceHidden } from '#/shared/currency/balance/useBalanceHidden';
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

/** Formats amounts as their worth in the card account's currency; lite mode keeps its usual one. */
export function useCryptoCardFormatEquivalent({
  provider,
  ignoreLiteMode = false,
}: EquivalentOptions = {}) {
  const { currency } = useCryptoCardAccount(cryptoCardProviderIntoCurrency(provider));
  const isLite = useLiteAppMode() === LiteAppMode.Lite;
  return useFormatEquivalent(isLite && !ignoreLiteMode ? undefined : currency);
}
