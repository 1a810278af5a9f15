/*
 * Chooses whose card the landing shows and pairs that provider with its currency. The wish comes
 * from the given currency or the default in the developer settings, is checked against what the
 * service offers, and is then matched with the visible providers. Both lookups must be fetched
 * before there is an answer, unless the region's announcement fixes it.
 */
import { CryptoCardAccountProvider } from '#/shared/api/core/enums/cryptoCardEnums';
import { useQuery } from '#/shared/api/core/query/useQuery';
import { useStore } from '#/shared/designSystem';
import { devSettingsStore } from '#/shared/env/store/devSettingsStore';
import { envRegion } from '#/shared/env/utils/envRegion';
import { cryptoCardAccountProvidersQuery } from '../core/api/cryptoCardService';
import { cryptoCardProviderIntoCurrency } from '../core/cryptoCardProviders';
import { useCryptoCardAccount, useCryptoCardVisibleProviders } from '../core/useCryptoCardAccount';

/** The provider of a currency, or of the current account, as long as the service offers it. */
function useCryptoCardAccountProvider(currency?: string) {
  const { provider } = useCryptoCardAccount(currency);
  const { data: offered, isFetched } = useQuery(cryptoCardAccountProvidersQuery());
  // An undefined provider can mean not loaded or not offered; isFetched helps to tell the two
  // apart.
  return { isFetched, provider: offered?.includes(provider) ? provider : undefined };
}

type CryptoCardLandingProvider = {
  accountCurrency: string;
  provider: CryptoCardAccountProvider;
};

function offerOf(provider: CryptoCardAccountProvider): CryptoCardLandingProvider {
  return { accountCurrency: cryptoCardProviderIntoCurrency(provider), provider };
}

/** Whose card the landing presents; nothing while that is unknown, or when no card can be offered. */
export function useCryptoCardLandingProvider(currency?: string) {
  const fallback = useStore(devSettingsStore, (state) => state.cryptoCardDefaultProvider);
  const visible = useCryptoCardVisibleProviders();
  const wished = useCryptoCardAccountProvider(currency ?? cryptoCardProviderIntoCurrency(fallback));

  // This stands below the hooks because they must run on every render.
  if (envRegion().isCryptoCardAnnouncementEnabled)
    return offerOf(CryptoCardAccountProvider.Brenholt);
  if (!visible.isFetched || !wished.isFetched) return undefined;
  const candidate = wished.provider ?? fallback;
  // With A and B visible, a candidate C gives way to A; with none visible the result is undefined.
  const provider = visible.providers.includes(candidate) ? candidate : visible.providers[0];
  return provider && offerOf(provider);
}
