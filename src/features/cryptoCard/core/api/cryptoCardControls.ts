import {
  blockCryptoCardMerchant,
  getCryptoCardLimits,
  getCryptoCardMerchantBlockList,
  getCryptoCardSecuritySettings,
  unblockCryptoCardMerchant,
  updateCryptoCardLimits,
  updateCryptoCardSecuritySetting,
} from '#/features/cryptoCard/core/api/cryptoCardContracts';
import { recordsWhole } from '#/shared/api/core/answers/recordsWhole';
import { httpContractExecute } from '#/shared/api/core/contract/httpContract';
import type {
  CryptoCardChannel,
  CryptoCardTransactionCategory,
} from '#/shared/api/core/enums/cryptoCardEnums';
import { mutationConfigMake } from '#/shared/api/core/query/mutationConfigMake';
import { queryConfigMake } from '#/shared/api/core/query/queryConfigMake';
import { queryKeyMake } from '#/shared/api/core/query/queryKeyMake';
import { queryUpdate } from '#/shared/api/core/query/queryUpdate';
import { type CryptoCardSetting, cryptoCardSettingsRead } from './cryptoCardAccounts';
import type { CryptoCardAccountRef, CryptoCardRef } from './cryptoCardRequest';

export type CryptoCardLimit = {
  max: string;
  /** So far in this day or month (UTC). */
  spent?: string;
  /** The highest `max` that the holder may set; more takes a request to support. */
  ceiling?: string;
};

export type CryptoCardLimits = {
  currency: string;
  daily: CryptoCardLimit;
  monthly: CryptoCardLimit;
};

/** 1 allows that way to pay, 0 forbids it. */
export type CryptoCardSecuritySetting = CryptoCardSetting<CryptoCardChannel>;

export type CryptoCardBlockedMerchant = {
  merchantId: string;
  name: string;
  categoryLabel: CryptoCardTransactionCategory;
  /** Seconds. */
  blockedAt: number;
};

export function cryptoCardLimitsQuery({ accountId, cardId }: CryptoCardRef) {
  return queryConfigMake({
    queryKey: queryKeyMake(cryptoCardLimitsQuery, { accountId, cardId }),
    queryFn: (context) =>
      httpContractExecute<CryptoCardLimits>(getCryptoCardLimits(accountId, cardId), context),
  });
}

/** Takes the new maximum of either period, or of both. */
export function cryptoCardLimitsPatchMutation() {
  return mutationConfigMake({
    mutationKey: queryKeyMake(cryptoCardLimitsPatchMutation),
    mutationFn: ({
      accountId,
      cardId,
      ...changes
    }: CryptoCardRef & { daily?: string; monthly?: string }) =>
      httpContractExecute(updateCryptoCardLimits(accountId, cardId, changes)),
    recordOf: ({ cardId }) => cardId,
    adds: false,
    changes: [cryptoCardLimitsQuery],
  });
}

export function cryptoCardSecuritySettingsQuery({ accountId, cardId }: CryptoCardRef) {
  return queryConfigMake({
    queryKey: queryKeyMake(cryptoCardSecuritySettingsQuery, { accountId, cardId }),
    queryFn: async (context) =>
      cryptoCardSettingsRead(
        await httpContractExecute<CryptoCardSecuritySetting[]>(
          getCryptoCardSecuritySettings(accountId, cardId),
          context,
        ),
      ),
  });
}

export function cryptoCardSecuritySettingPatchMutation() {
  return mutationConfigMake({
    mutationKey: queryKeyMake(cryptoCardSecuritySettingPatchMutation),
    mutationFn: ({ accountId, cardId, ...setting }: CryptoCardRef & CryptoCardSecuritySetting) =>
      httpContractExecute(updateCryptoCardSecuritySetting(accountId, cardId, setting)),
    changes: [cryptoCardSecuritySettingsQuery],
    onSuccess: (_, { name, value, ...card }) =>
      queryUpdate(cryptoCardSecuritySettingsQuery(card), (settings) =>
        settings.map((each) => (each.name === name ? { name, value } : each)),
      ),
  });
}

export function cryptoCardMerchantBlockListQuery({ accountId }: CryptoCardAccountRef) {
  return queryConfigMake({
    queryKey: queryKeyMake(cryptoCardMerchantBlockListQuery, { accountId }),
    queryFn: async (context) =>
      recordsWhole(
        await httpContractExecute<CryptoCardBlockedMerchant[]>(
          getCryptoCardMerchantBlockList(accountId),
          context,
        ),
        ['merchantId', 'name'],
      ),
  });
}

/** Blocks the merchant of a transaction. */
export function cryptoCardMerchantBlockMutation() {
  return mutationConfigMake({
    mutationKey: queryKeyMake(cryptoCardMerchantBlockMutation),
    mutationFn: ({ accountId, transactionId }: CryptoCardAccountRef & { transactionId: string }) =>
      httpContractExecute(blockCryptoCardMerchant(accountId, transactionId)),
    changes: [cryptoCardMerchantBlockListQuery],
    changesAwaited: true,
  });
}

export function cryptoCardMerchantUnblockMutation() {
  return mutationConfigMake({
    mutationKey: queryKeyMake(cryptoCardMerchantUnblockMutation),
    mutationFn: ({ accountId, merchantId }: CryptoCardAccountRef & { merchantId: string }) =>
      httpContractExecute(unblockCryptoCardMerchant(accountId, merchantId)),
    changes: [cryptoCardMerchantBlockListQuery],
    onSuccess: (_, { accountId, merchantId }) =>
      queryUpdate(cryptoCardMerchantBlockListQuery({ accountId }), (merchants) =>
        merchants.filter((merchant) => merchant.merchantId !== merchantId),
      ),
  });
}
