/*
 * Holds the queries and mutations for card accounts, their terms and their settings. Queries fetch
 * through the contracts and tidy the answers, and the persisted query derives the current account
 * from the account list, the feature flags and the user's stored choice. A query's function is
 * also part of its key, so mutations name the functions under `changes` to say which data they
 * make stale. Those that set `changesAwaited` resolve only after that data is up to date.
 */
import {
  acceptCryptoCardTerms,
  createCryptoCardAccount,
  getCryptoCardAccountSettings,
  getCryptoCardAccounts,
  getCryptoCardKycAssert,
  getCryptoCardTerms,
  migrateCryptoCardAccount,
  reactivateCryptoCardAccount,
  updateCryptoCardAccountSetting,
} from '#/features/cryptoCard/core/api/cryptoCardContracts';
import { recordsWhole } from '#/shared/api/core/answers/recordsWhole';
import { httpContractExecute } from '#/shared/api/core/contract/httpContract';
import type {
  CryptoCardAccountProvider,
  CryptoCardAccountStatus,
} from '#/shared/api/core/enums/cryptoCardEnums';
import { isApiError } from '#/shared/api/core/error/apiError';
import type { HttpError } from '#/shared/api/core/error/HttpError';
import { apiScopeFromQuery } from '#/shared/api/core/http/apiScope';
import { mutationConfigMake } from '#/shared/api/core/query/mutationConfigMake';
import { queryConfigMake } from '#/shared/api/core/query/queryConfigMake';
import { queryDependsOn } from '#/shared/api/core/query/queryDependsOn';
import { queryKeyMake } from '#/shared/api/core/query/queryKeyMake';
import {
  cryptoCardAccountPreferredCurrency,
  cryptoCardAccountsPollInterval,
  cryptoCardAccountsVisible,
} from '../cryptoCardAccountRules';
import { cryptoCardVisibleProviders } from '../cryptoCardProviders';
import { cryptoCardStore } from '../cryptoCardStore';
import {
  type CryptoCardAccountRef,
  type CryptoCardProviderRef,
  whenCardIsOffered,
} from './cryptoCardRequest';
import { cryptoCardFeatureFlagsQuery } from './cryptoCardService';

/** There is one for each provider, also before it is opened. */
export type CryptoCardAccount = {
  /** Empty until the account is opened. */
  accountId: string;
  /**
   * Also serves to pick an account: the persisted query looks the current one up by its currency.
   */
  currency: string;
  provider: CryptoCardAccountProvider;
  status: CryptoCardAccountStatus;
  /** The service's words on what went wrong. */
  details?: string;
  /** "YYYY-MM-DD". */
  documentExpiryDate?: string;
  /**
   * Left out when no migration is offered or running.
   */
  migration?: 'offered' | 'running';
};

export type CryptoCardTerm = { id: string; title: string; url: string; isAccepted: boolean };

/**
 * `Name` lets a caller narrow the setting names to a known set.
 */
export type CryptoCardSetting<Name = string> = { name: Name; value: number };

/** A service may write 1 and 0 as texts, or as true and false. */
export function cryptoCardSettingsRead<Setting extends CryptoCardSetting>(settings: Setting[]) {
  // `Number` brings the spellings together: "1" and `true` become 1, "0" and `false` become 0.
  // `value` has to follow the spread to replace the original, and other fields of the setting are
  // kept.
  return recordsWhole<CryptoCardSetting>(settings, ['name', 'value']).map((setting) => ({
    ...(setting as Setting),
    value: Number(setting.value),
  }));
}

export function cryptoCardAccountsQuery() {
  return queryConfigMake({
    queryKey: queryKeyMake(cryptoCardAccountsQuery),
    queryFn: async (context) => {
      const accounts = await httpContractExecute<CryptoCardAccount[]>(
        getCryptoCardAccounts(),
        context,
      );
      // An account that isn't opened may come without an id. It gets the empty string before
      // `recordsWhole` runs, because `accountId` is among the fields named there; in the opposite
      // order the check would see the id as missing.
      return recordsWhole(
        accounts.map((account) => ({ ...account, accountId: account.accountId ?? '' })),
        ['accountId', 'currency', 'provider', 'status'],
      );
    },
    enabled: whenCardIsOffered,
    // The interval is worked out from the latest data, so polling can change with the state of the
    // accounts. `state.data` is undefined until the first answer.
    refetchInterval: ({ state }) => cryptoCardAccountsPollInterval(state.data),
  });
}

/** The current account as it was last seen, `null` for none; it survives a restart. */
export function cryptoCardAccountPersistedQuery() {
  return queryConfigMake({
    queryKey: queryKeyMake(cryptoCardAccountPersistedQuery),
    queryFn: async (context) => {
      // The scope of this query is handed on, so that the accounts and flags it builds on belong
      // to the same scope.
      const scope = apiScopeFromQuery(context);
      // Both are loaded side by side, and if either fails the whole query fails.
      const [all, flags] = await Promise.all([
        queryDependsOn(cryptoCardAccountsQuery(), { scope }),
        queryDependsOn(cryptoCardFeatureFlagsQuery(), { scope }),
      ]);
      // Hidden providers are removed first, so the preferred currency is chosen from, and then
      // looked up among, visible accounts only. A stored choice can't bring back an account that
      // the flags hide.
      const accounts = cryptoCardAccountsVisible(all, cryptoCardVisibleProviders(flags));
      // Read from the store at the time of the fetch. The choice isn't part of the query key, so a
      // new choice makes no new cache entry.
      const wished = cryptoCardStore.getState().manuallySelectedAccountCurrency;
      const currency = cryptoCardAccountPreferredCurrency(accounts, wished);
      // `null` and not `undefined`, because a query function must not resolve to `undefined`.
      return accounts.find((account) => account.currency === currency) ?? null;
    },
    enabled: whenCardIsOffered,
    refetchInterval: false,
    meta: { persist: true },
  });
}

// Not used yet: for an order that asks before it begins whether the user may have a card.
/** The service's refusal is this query's answer: it says what the user's verification lacks. */
export function cryptoCardAccountKycAssertQuery() {
  return queryConfigMake({
    queryKey: queryKeyMake(cryptoCardAccountKycAssertQuery),
    // An empty object means that the service has no objection, and `error` holds its refusal. The
    // caller must look at `error`, since the query succeeds in both cases.
    queryFn: async (context): Promise<{ error?: HttpError }> => {
      try {
        // Only success or failure counts here, so the answer's content is ignored and may be
        // empty.
        await httpContractExecute(getCryptoCardKycAssert(), context, { orNull: true });
        return {};
      } catch (error) {
        if (isApiError(error)) return { error };
        // Whatever isn't an answer of the service makes the query fail, so that it can't be
        // mistaken for a refusal.
        throw error;
      }
    },
  });
}

/**
 * Terms belong to a provider and not to an account, so they can be read before an account is
 * opened.
 */
export function cryptoCardTermsQuery({ provider }: CryptoCardProviderRef) {
  return queryConfigMake({
    queryKey: queryKeyMake(cryptoCardTermsQuery, { provider }),
    queryFn: async (context) =>
      recordsWhole(
        await httpContractExecute<CryptoCardTerm[]>(getCryptoCardTerms(provider), context),
        ['id', 'title', 'url'],
      ),
    refetchInterval: false,
  });
}

/**
 * Needs the id of an opened account, because it becomes part of the path.
 */
export function cryptoCardAccountSettingsQuery({ accountId }: CryptoCardAccountRef) {
  return queryConfigMake({
    queryKey: queryKeyMake(cryptoCardAccountSettingsQuery, { accountId }),
    queryFn: async (context) =>
      cryptoCardSettingsRead(
        await httpContractExecute<CryptoCardSetting[]>(
          getCryptoCardAccountSettings(accountId),
          context,
        ),
      ),
  });
}

/** Resolves once the accounts show the new one. */
export function cryptoCardAccountCreateMutation() {
  return mutationConfigMake({
    mutationKey: queryKeyMake(cryptoCardAccountCreateMutation),
    // The request carries only the provider; the id and the status of the new account come from
    // the service.
    mutationFn: (request: CryptoCardProviderRef) =>
      httpContractExecute<CryptoCardAccount>(createCryptoCardAccount(request)),
    changes: [cryptoCardAccountsQuery],
    changesAwaited: true,
  });
}

/** Without ids, all of the provider's terms are accepted. */
export function cryptoCardTermsAcceptMutation() {
  return mutationConfigMake({
    mutationKey: queryKeyMake(cryptoCardTermsAcceptMutation),
    // Without ids `acceptedTermIds && …` is `undefined` and the POST has no body. An empty array
    // is truthy, so it is sent as `{ acceptedTermIds: [] }` and isn't the same as leaving the ids
    // out.
    mutationFn: ({
      provider,
      acceptedTermIds,
    }: CryptoCardProviderRef & { acceptedTermIds?: string[] }) =>
      httpContractExecute<CryptoCardTerm[]>(
        acceptCryptoCardTerms(provider, acceptedTermIds && { acceptedTermIds }),
      ),
    changes: [cryptoCardAccountsQuery, cryptoCardTermsQuery],
  });
}

/** `currency` pays the fee. Without an id, the first closed account is meant. */
export function cryptoCardReactivateMutation() {
  return mutationConfigMake({
    mutationKey: queryKeyMake(cryptoCardReactivateMutation),
    // The whole request becomes the body; a missing `accountId` is left for the service to
    // resolve.
    mutationFn: (request: { currency: string; accountId?: string }) =>
      httpContractExecute<CryptoCardAccount>(reactivateCryptoCardAccount(request)),
    changes: [cryptoCardAccountsQuery],
    changesAwaited: true,
  });
}

/**
 * The request names neither an account nor a provider. Unlike creation, this doesn't ask to wait
 * for the refreshed accounts, so they may still show the old state when it resolves.
 */
export function cryptoCardAccountMigrationMutation() {
  return mutationConfigMake({
    mutationKey: queryKeyMake(cryptoCardAccountMigrationMutation),
    mutationFn: () => httpContractExecute<CryptoCardAccount>(migrateCryptoCardAccount()),
    changes: [cryptoCardAccountsQuery],
  });
}

export function cryptoCardAccountSettingsPatchMutation() {
  return mutationConfigMake({
    mutationKey: queryKeyMake(cryptoCardAccountSettingsPatchMutation),
    // `accountId` is split off for the path and the rest is the body: `{ accountId: 'a1', name:
    // 'x', value: 1 }` patches the settings of a1 with `{ name: 'x', value: 1 }`. The answer
    // doesn't pass through `cryptoCardSettingsRead`, so its values are as the service wrote them;
    // normalised ones come from the settings query.
    mutationFn: ({ accountId, ...setting }: CryptoCardAccountRef & CryptoCardSetting) =>
      httpContractExecute<CryptoCardSetting[]>(updateCryptoCardAccountSetting(accountId, setting)),
    changes: [cryptoCardAccountsQuery, cryptoCardAccountSettingsQuery],
  });
}
