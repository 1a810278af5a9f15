import {
  approveCryptoCardActivity,
  assignCryptoCardPromoCode,
  getCryptoCardActivities,
  getCryptoCardActivityProgress,
  getCryptoCardPromoActivation,
  getCryptoCardPromos,
  joinCryptoCardPromo,
} from '#/features/cryptoCard/core/api/cryptoCardContracts';
import { recordsWhole } from '#/shared/api/core/answers/recordsWhole';
import { httpContractExecute } from '#/shared/api/core/contract/httpContract';
import type {
  CryptoCardActivityTarget,
  CryptoCardPromoBehavior,
  CryptoCardTransactionCategory,
} from '#/shared/api/core/enums/cryptoCardEnums';
import { apiNullIfNotFound } from '#/shared/api/core/error/apiError';
import { mutationConfigMake } from '#/shared/api/core/query/mutationConfigMake';
import { queryConfigMake } from '#/shared/api/core/query/queryConfigMake';
import { queryKeyMake } from '#/shared/api/core/query/queryKeyMake';
import { queryUpdate } from '#/shared/api/core/query/queryUpdate';
import type { CryptoCardAccountRef, CryptoCardAmount } from './cryptoCardRequest';

export type CryptoCardPromo = {
  id: string;
  /** A `CryptoCardPromoLabel` for a partner's discount. */
  label: string;
  behavior: CryptoCardPromoBehavior;
  /** Percent off at the partner. */
  discount?: string | null;
  /** Percent back in the category, or at the merchants. */
  cashback?: string | null;
  cashback_category?: { label: CryptoCardTransactionCategory } | null;
  merchants: { name: string }[];
  /** Those given to the user. For some partners a code is a link to open. */
  codes: { code: string }[];
  /** The partner's shop. */
  link?: string | null;
  imageUrl?: string;
  logoUrl?: string | null;
  isJoined?: boolean;
};

export type CryptoCardPromoActivation = {
  isJoined?: boolean;
  /** Seconds; `null` until the user joins. */
  joinedAt?: number | null;
  /** The cashback that the promo has brought. */
  earned?: CryptoCardAmount;
};

/** A challenge that pays `reward` once its targets are met. */
export type CryptoCardActivity = { id: string; reward?: CryptoCardAmount };

/** Settled payments count, from the moment of joining. A volume is in the account's currency. */
export type CryptoCardActivityProgress = {
  isJoined?: boolean;
  isRewarded?: boolean;
  targets: { type: CryptoCardActivityTarget; current: string; required: string }[];
};

type PromoRef = CryptoCardAccountRef & { promoId: string };
type ItemRef = CryptoCardAccountRef & { id: string };

export function cryptoCardPromosQuery({ accountId }: CryptoCardAccountRef) {
  return queryConfigMake({
    queryKey: queryKeyMake(cryptoCardPromosQuery, { accountId }),
    queryFn: async (context) =>
      recordsWhole(
        await httpContractExecute<CryptoCardPromo[]>(getCryptoCardPromos(accountId), context),
        ['id', 'behavior', 'label'],
        () => ({ codes: [], merchants: [] }),
      ),
    refetchInterval: false,
    meta: { persist: true },
  });
}

/** `null` where nothing is kept of a promo that the user hasn't joined. */
export function cryptoCardPromoDetailsQuery({ accountId, promoId }: PromoRef) {
  return queryConfigMake({
    queryKey: queryKeyMake(cryptoCardPromoDetailsQuery, { accountId, promoId }),
    queryFn: (context) =>
      httpContractExecute<CryptoCardPromoActivation | null>(
        getCryptoCardPromoActivation(accountId, promoId),
        context,
        { orNull: true },
      ).catch(apiNullIfNotFound),
  });
}

export function cryptoCardAssignPromoCodeMutation() {
  return mutationConfigMake({
    mutationKey: queryKeyMake(cryptoCardAssignPromoCodeMutation),
    mutationFn: ({ accountId, id }: ItemRef) =>
      httpContractExecute<{ code?: string }>(assignCryptoCardPromoCode(accountId, id)),
    adds: false,
    changes: [cryptoCardPromosQuery, cryptoCardPromoDetailsQuery],
    changesAwaited: true,
  });
}

export function cryptoCardActivatePromoMutation() {
  return mutationConfigMake({
    mutationKey: queryKeyMake(cryptoCardActivatePromoMutation),
    mutationFn: ({ accountId, promoId }: PromoRef) =>
      httpContractExecute<CryptoCardPromoActivation>(joinCryptoCardPromo(accountId, promoId)),
    changes: [cryptoCardPromosQuery, cryptoCardPromoDetailsQuery],
    // Its sheet may be opened again before they are read.
    onSuccess: (_, promo) =>
      queryUpdate(cryptoCardPromoDetailsQuery(promo), (known) => ({ ...known, isJoined: true })),
  });
}

function cryptoCardActivityListCacheMake(
  list: CryptoCardActivity[],
): Map<string, CryptoCardActivity> {
  return new Map(list.map((activity) => [activity.id, activity]));
}

export function cryptoCardActivityListQuery({ accountId }: CryptoCardAccountRef) {
  return queryConfigMake({
    queryKey: queryKeyMake(cryptoCardActivityListQuery, { accountId }),
    queryFn: async (context) =>
      cryptoCardActivityListCacheMake(
        recordsWhole(
          await httpContractExecute<CryptoCardActivity[]>(
            getCryptoCardActivities(accountId),
            context,
          ),
          ['id'],
        ),
      ),
    refetchInterval: false,
  });
}

export function cryptoCardActivityQuery({ accountId, id }: ItemRef) {
  return queryConfigMake({
    queryKey: queryKeyMake(cryptoCardActivityQuery, { accountId, id }),
    queryFn: (context) =>
      httpContractExecute<CryptoCardActivityProgress>(
        getCryptoCardActivityProgress(accountId, id),
        context,
      ),
  });
}

export function cryptoCardActivityParticipateMutation() {
  return mutationConfigMake({
    mutationKey: queryKeyMake(cryptoCardActivityParticipateMutation),
    mutationFn: ({ accountId, id }: ItemRef) =>
      httpContractExecute(approveCryptoCardActivity(accountId, id)),
    adds: false,
    changes: [cryptoCardActivityQuery],
    changesAwaited: true,
  });
}
