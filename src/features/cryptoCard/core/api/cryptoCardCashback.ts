import {
  claimCryptoCardCashback,
  getCryptoCardCashbackBalance,
  getCryptoCardCashbackCategories,
  getCryptoCardCashbackCurrencies,
  getCryptoCardCashbackTotals,
  getCryptoCardCashbackUserCategories,
  updateCryptoCardCashbackCategories,
  updateCryptoCardCashbackCurrency,
} from '#/features/cryptoCard/core/api/cryptoCardContracts';
import { recordsWhole } from '#/shared/api/core/answers/recordsWhole';
import { httpContractExecute } from '#/shared/api/core/contract/httpContract';
import type {
  CryptoCardCashbackCategoryStatus,
  CryptoCardTransactionCategory,
} from '#/shared/api/core/enums/cryptoCardEnums';
import { apiNullIfNotFound } from '#/shared/api/core/error/apiError';
import { mutationConfigMake } from '#/shared/api/core/query/mutationConfigMake';
import { queryConfigMake } from '#/shared/api/core/query/queryConfigMake';
import { queryKeyMake } from '#/shared/api/core/query/queryKeyMake';
import { cryptoCardAccountSettingsQuery } from './cryptoCardAccounts';
import type {
  CryptoCardAccountRef,
  CryptoCardAmount,
  CryptoCardProviderRef,
} from './cryptoCardRequest';

/** What waits to be claimed, in the account's currency. */
export type CryptoCardCashbackBalance = CryptoCardAmount & {
  /** What a claim would bring now, in the currency that the user chose for cashback. */
  payout?: CryptoCardAmount;
  /** What is missing to the smallest claim, in the account's currency; "0" once it can be claimed. */
  leftToClaim?: string;
};

/** Amounts of `currency`. */
export type CryptoCardCashbackTotals = {
  currency?: string;
  thisMonth?: string;
  allTime?: string;
  claimed?: string;
};

export type CryptoCardCashbackCategory = {
  id: string;
  label: CryptoCardTransactionCategory;
  percent: string;
  mccCodes: string[];
};

export type CryptoCardCashbackUserCategory = Omit<CryptoCardCashbackCategory, 'id'> & {
  cashbackCategoryId: string;
  status: CryptoCardCashbackCategoryStatus;
};

/** A provider's catalogue; guests may read it. */
export function cryptoCardCashbackCategoryListQuery({ provider }: CryptoCardProviderRef) {
  return queryConfigMake({
    queryKey: queryKeyMake(cryptoCardCashbackCategoryListQuery, { provider }),
    queryFn: async (context) =>
      recordsWhole(
        await httpContractExecute<CryptoCardCashbackCategory[]>(
          getCryptoCardCashbackCategories(provider),
          context,
        ),
        ['id', 'label'],
        () => ({ mccCodes: [] }),
      ),
    enabled: true,
  });
}

/** The whole catalogue, with the account's own choice marked active. */
export function cryptoCardCashbackUserCategoryListQuery({ accountId }: CryptoCardAccountRef) {
  return queryConfigMake({
    queryKey: queryKeyMake(cryptoCardCashbackUserCategoryListQuery, { accountId }),
    queryFn: async (context) =>
      recordsWhole(
        await httpContractExecute<CryptoCardCashbackUserCategory[]>(
          getCryptoCardCashbackUserCategories(accountId),
          context,
        ),
        ['cashbackCategoryId', 'label', 'status'],
        () => ({ mccCodes: [] }),
      ),
  });
}

export function cryptoCardCashbackBalanceQuery({ accountId }: CryptoCardAccountRef) {
  return queryConfigMake({
    queryKey: queryKeyMake(cryptoCardCashbackBalanceQuery, { accountId }),
    queryFn: (context) =>
      httpContractExecute<CryptoCardCashbackBalance>(
        getCryptoCardCashbackBalance(accountId),
        context,
      ),
  });
}

/** `null` where the service doesn't add them up. */
export function cryptoCardCashbackTotalsQuery({ accountId }: CryptoCardAccountRef) {
  return queryConfigMake({
    queryKey: queryKeyMake(cryptoCardCashbackTotalsQuery, { accountId }),
    queryFn: (context) =>
      httpContractExecute<CryptoCardCashbackTotals>(
        getCryptoCardCashbackTotals(accountId),
        context,
      ).catch(apiNullIfNotFound),
  });
}

/** The currencies that cashback can be paid in. */
export function cryptoCardCashbackCurrencyListQuery({ accountId }: CryptoCardAccountRef) {
  return queryConfigMake({
    queryKey: queryKeyMake(cryptoCardCashbackCurrencyListQuery, { accountId }),
    queryFn: async (context) =>
      recordsWhole(
        await httpContractExecute<{ currency: string }[]>(
          getCryptoCardCashbackCurrencies(accountId),
          context,
        ),
        ['currency'],
      ),
    refetchInterval: false,
  });
}

/** Resolves with what the main balance received, once the cashback balance shows it. */
export function cryptoCardCashbackClaimMutation() {
  return mutationConfigMake({
    mutationKey: queryKeyMake(cryptoCardCashbackClaimMutation),
    mutationFn: (accountId: string) =>
      httpContractExecute<CryptoCardAmount>({
        ...claimCryptoCardCashback(accountId),
        mayWait: false,
      }),
    changes: [cryptoCardCashbackBalanceQuery, cryptoCardCashbackTotalsQuery],
    changesAwaited: true,
  });
}

export function cryptoCardCashbackCurrencyPatchMutation() {
  return mutationConfigMake({
    mutationKey: queryKeyMake(cryptoCardCashbackCurrencyPatchMutation),
    mutationFn: ({ accountId, currency }: CryptoCardAccountRef & { currency: string }) =>
      httpContractExecute(updateCryptoCardCashbackCurrency(accountId, { currency })),
    changes: [cryptoCardCashbackBalanceQuery],
    changesAwaited: true,
  });
}

/** Takes exactly as many categories as the provider's benefits name. */
export function cryptoCardCashbackCategoriesPatchMutation() {
  return mutationConfigMake({
    mutationKey: queryKeyMake(cryptoCardCashbackCategoriesPatchMutation),
    mutationFn: ({ accountId, categoryIds }: CryptoCardAccountRef & { categoryIds: string[] }) =>
      httpContractExecute(updateCryptoCardCashbackCategories(accountId, { categoryIds })),
    // Choosing categories ends the one percent on everything.
    changes: [cryptoCardCashbackUserCategoryListQuery, cryptoCardAccountSettingsQuery],
    changesAwaited: true,
  });
}
