/*
 * Gives screens the user's card accounts, the current one among them, and the provider behind it.
 * The account list and the feature flags are separate queries: useCryptoCardAccounts joins them,
 * and useCryptoCardAccount then picks by the currency wished for in cryptoCardStore. Each time the
 * current account changes it is copied into a persisted query, which useCryptoCardAccountPersisted
 * reads back. A currency from a screen's parameter goes into the store first and reaches the other
 * hooks from there.
 */
import { useEffect, useLayoutEffect } from 'react';
import type { CryptoCardAccountProvider } from '#/shared/api/core/enums/cryptoCardEnums';
import { queryUpdate } from '#/shared/api/core/query/queryUpdate';
import { type QueryHookOptions, useQuery } from '#/shared/api/core/query/useQuery';
import { useStore } from '#/shared/designSystem';
import {
  type CryptoCardAccount,
  cryptoCardAccountPersistedQuery,
  cryptoCardAccountsQuery,
} from './api/cryptoCardAccounts';
import { cryptoCardFeatureFlagsQuery, cryptoCardMaintenanceQuery } from './api/cryptoCardService';
import {
  cryptoCardAccountPreferredCurrency,
  cryptoCardAccountsVisible,
} from './cryptoCardAccountRules';
import {
  cryptoCardFeatureIsVisible,
  cryptoCardProviderForCurrency,
  cryptoCardVisibleProviders,
} from './cryptoCardProviders';
import { cryptoCardStore, cryptoCardStoreActions } from './cryptoCardStore';

/**
 * `select` is left out because the hooks below need the whole list to filter and search.
 */
type AccountsOptions = Omit<QueryHookOptions<CryptoCardAccount[]>, 'select'>;

export function useCryptoCardVisibleProviders() {
  const { data, isFetched, isPending } = useQuery(cryptoCardFeatureFlagsQuery());
  return { providers: cryptoCardVisibleProviders(data), isFetched, isPending };
}

export function useCryptoCardFeatureFlag(provider: CryptoCardAccountProvider) {
  return useQuery(cryptoCardFeatureFlagsQuery(), {
    select: (flags) => flags.feature_flags[provider],
  });
}

export function useCryptoCardProviderVisible(provider: CryptoCardAccountProvider): boolean {
  return cryptoCardFeatureIsVisible(useCryptoCardFeatureFlag(provider).data);
}

/** The accounts of the visible providers. Flags that can't be read are a failure, not "no account". */
export function useCryptoCardAccounts(options?: AccountsOptions) {
  const accounts = useQuery(cryptoCardAccountsQuery(), options);
  const flags = useQuery(cryptoCardFeatureFlagsQuery());
  // A failed refresh is ignored while earlier flags are still at hand.
  const flagsError = flags.data ? null : flags.error;
  return {
    data:
      accounts.data &&
      cryptoCardAccountsVisible(accounts.data, cryptoCardVisibleProviders(flags.data)),
    error: accounts.error ?? flagsError,
    isError: accounts.isError || flagsError !== null,
    isFetched: accounts.isFetched && flags.isFetched,
    isFetchedAfterMount: accounts.isFetchedAfterMount && flags.isFetched,
    isLoading: accounts.isLoading,
    isPending: accounts.isPending || flags.isPending,
    // Flags are fetched again only if they failed; otherwise null takes their place in
    // Promise.all. Callers get the result of the accounts' refetch, as from a plain query.
    refetch: async () =>
      (await Promise.all([accounts.refetch(), flagsError && flags.refetch()]))[0],
  };
}

/**
 * The account of `currency`, or else the current one. The provider follows the currency, so it is
 * known before any account is.
 */
export function useCryptoCardAccount(currency?: string, options?: AccountsOptions) {
  const wished = useStore(cryptoCardStore, (state) => state.manuallySelectedAccountCurrency);
  const { data: accounts, ...status } = useCryptoCardAccounts(options);
  // Falls back to EUR while the accounts load, so the provider is Wallester until then unless
  // `currency` says otherwise.
  const preferred = cryptoCardAccountPreferredCurrency(accounts, wished);
  const current = accounts?.find((each) => each.currency === preferred);

  // Saves the current account, not the one that `currency` asked for, so a screen that looks at
  // another account doesn't change what is shown at the next start. It is an effect because
  // writing to the query cache can update other components, which React forbids during rendering.
  useEffect(() => {
    if (current) queryUpdate(cryptoCardAccountPersistedQuery(), current);
  }, [current]);

  // If no account has the requested currency, `account` is undefined while `currency` and
  // `provider` are still set.
  const shown = currency ?? preferred;
  return {
    ...status,
    account: accounts?.find((each) => each.currency === shown),
    currency: shown,
    provider: cryptoCardProviderForCurrency(shown),
  };
}

/** The current account as it was last seen, to show while the live one loads. */
export function useCryptoCardAccountPersisted(): CryptoCardAccount | undefined {
  const { data } = useQuery(cryptoCardAccountPersistedQuery());
  const { providers } = useCryptoCardVisibleProviders();
  // Also undefined until the flags have loaded, as no provider is visible before that.
  return data && providers.includes(data.provider) ? data : undefined;
}

/** Asks the service too, so that a screen opened by a link knows. */
export function useCryptoCardIsMaintenance(): boolean {
  // The query runs for its effect alone; the answer is read from the store's flag.
  useQuery(cryptoCardMaintenanceQuery());
  return useStore(cryptoCardStore, (state) => state.serviceInMaintenance);
}

export function useCryptoCardCurrencyIfVisible(currency: string | undefined): string | undefined {
  const { providers } = useCryptoCardVisibleProviders();
  // The check for a missing currency comes first, because cryptoCardProviderForCurrency would
  // report it as unknown.
  return currency && providers.includes(cryptoCardProviderForCurrency(currency))
    ? currency
    : undefined;
}

/** Makes the account that a screen's parameter names the current one. */
export function useCryptoCardApplyCurrencyParam(currency: string | undefined): void {
  const visible = useCryptoCardCurrencyIfVisible(currency);
  // A layout effect runs before the screen is painted, so the previous account doesn't flash up.
  // While the flags load, `visible` is undefined and the earlier choice stays. Afterwards it runs
  // again only if `visible` changes, so the user can switch accounts without being switched back.
  useLayoutEffect(() => {
    if (visible) cryptoCardStoreActions().setManuallySelectedAccountCurrency(visible);
  }, [visible]);
}
