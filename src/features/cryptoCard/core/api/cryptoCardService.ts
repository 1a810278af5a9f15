/*
 * Asks the service about things that belong to no single account: its providers, what is switched
 * on, whether it is in maintenance, and what a provider's cards offer and cost. Some answers are
 * returned as they come; benefits and fees get fallbacks, so that a skin and a currency are there
 * in any successful result. The maintenance query has a second outlet, the card store, where code
 * that doesn't use the query can read the same flag.
 */
import {
  getCryptoCardBenefits,
  getCryptoCardFeatureFlags,
  getCryptoCardFeatures,
  getCryptoCardFees,
  getCryptoCardProviders,
  getCryptoCardServerStatus,
} from '#/features/cryptoCard/core/api/cryptoCardContracts';
import { recordsWhole } from '#/shared/api/core/answers/recordsWhole';
import { httpContractExecute } from '#/shared/api/core/contract/httpContract';
import {
  type CryptoCardAccountProvider,
  CryptoCardServerStatus,
  type CryptoCardType,
} from '#/shared/api/core/enums/cryptoCardEnums';
import { apiNullIfNotFound } from '#/shared/api/core/error/apiError';
import { queryConfigMake } from '#/shared/api/core/query/queryConfigMake';
import { queryKeyMake } from '#/shared/api/core/query/queryKeyMake';
import { featureIsVisible } from '#/shared/other/features/featureStatus';
import { cryptoCardProviderIntoCurrency } from '../cryptoCardProviders';
import { cryptoCardStore } from '../cryptoCardStore';
import type { CryptoCardProviderRef } from './cryptoCardRequest';
import { type CryptoCardSkin, SKIN_PLAIN } from './cryptoCards';

/**
 * Two separate switches: a feature can be visible without being enabled, so check the one that you
 * mean.
 */
export type CryptoCardFeatureFlag = { visible: boolean; enabled: boolean };

export type CryptoCardProviderFlag = CryptoCardFeatureFlag & {
  /**
   * Has its own pair of switches beside the provider's. It may be missing, which is not the same
   * as a pair of false values.
   */
  disposable_card?: CryptoCardFeatureFlag;
};

export type CryptoCardFeatureFlags = {
  /**
   * A provider may have no entry at all, so a look-up can give undefined.
   */
  feature_flags: Partial<Record<CryptoCardAccountProvider, CryptoCardProviderFlag>>;
};

export type CryptoCardFeature = { label: string };

export type CryptoCardBenefits = {
  /** The front of a disposable card that isn't issued yet. */
  disposableCardImage?: string;
  /** The design that new cards get. */
  skin: CryptoCardSkin;
  /** How many cashback categories a holder picks. */
  cashbackMaxCategories?: number;
  /** What every purchase earns when the account goes without categories. */
  globalCashbackPercent?: string;
  /** What a new card may spend, in the account's currency. */
  dailyLimit?: string;
  monthlyLimit?: string;
};

/** Amounts of `currency`; "0" is free. */
export type CryptoCardFees = Partial<Record<CryptoCardType, string>> & {
  /**
   * There in any result of `cryptoCardFeesQuery`, even when no price is. A price that is missing
   * is unknown, not free.
   */
  currency: string;
  accountOpening?: string;
  monthly?: string;
  changePinInquiry?: string;
  reactivation?: string;
  /** Of the cash taken from a machine. */
  atmPercent?: string;
};

export function cryptoCardAccountProvidersQuery() {
  return queryConfigMake({
    queryKey: queryKeyMake(cryptoCardAccountProvidersQuery),
    // `enabled` is plainly true here, not a rule such as `whenCardIsOffered`, so neither the
    // sign-in nor the card's visibility is looked at.
    queryFn: (context) =>
      httpContractExecute<CryptoCardAccountProvider[]>(getCryptoCardProviders(), context),
    enabled: true,
  });
}

export function cryptoCardFeatureFlagsQuery() {
  return queryConfigMake({
    queryKey: queryKeyMake(cryptoCardFeatureFlagsQuery),
    queryFn: (context) =>
      httpContractExecute<CryptoCardFeatureFlags>(getCryptoCardFeatureFlags(), context),
    enabled: true,
    meta: { persist: true, sessionStable: true },
  });
}

export function cryptoCardFeaturesQuery() {
  return queryConfigMake({
    queryKey: queryKeyMake(cryptoCardFeaturesQuery),
    // The label is the only field that a feature has, so it is also the one that is required.
    queryFn: async (context) =>
      recordsWhole(
        await httpContractExecute<CryptoCardFeature[]>(getCryptoCardFeatures(), context),
        ['label'],
      ),
    refetchInterval: false,
  });
}

/** Whether the service is in maintenance; every answer also goes into the card store. */
export function cryptoCardMaintenanceQuery() {
  return queryConfigMake({
    queryKey: queryKeyMake(cryptoCardMaintenanceQuery),
    queryFn: async (context) => {
      const { mode } = await httpContractExecute<{ mode: string }>(
        getCryptoCardServerStatus(),
        context,
      );
      // Any other mode counts as in service, including one that the app doesn't know.
      const serviceInMaintenance = mode === CryptoCardServerStatus.Maintenance;
      // Reached only after a successful answer: when the request fails, the store keeps the last
      // known state. A result served from the query cache doesn't write to the store either,
      // because this function doesn't run then.
      cryptoCardStore.setState({ serviceInMaintenance });
      return serviceInMaintenance;
    },
    // Doesn't ask for a sign-in, unlike `whenCardIsOffered`, so signed-out users learn of the
    // maintenance too, provided that the card is visible to them.
    enabled: ({ features }) => featureIsVisible(features.cryptoCard),
  });
}

export function cryptoCardBenefitsQuery({ provider }: CryptoCardProviderRef) {
  return queryConfigMake({
    queryKey: queryKeyMake(cryptoCardBenefitsQuery, { provider }),
    queryFn: async (context): Promise<CryptoCardBenefits> => {
      const benefits = await httpContractExecute<Partial<CryptoCardBenefits>>(
        getCryptoCardBenefits(provider),
        context,
      );
      // `skin` has to follow the spread: placed before it, a null from the service would overwrite
      // the fallback. The other fields stay optional, and whoever reads them has to allow for
      // that.
      return { ...benefits, skin: benefits.skin ?? SKIN_PLAIN };
    },
    enabled: true,
  });
}

/** A service that doesn't tell its prices sells cards all the same. */
export function cryptoCardFeesQuery({ provider }: CryptoCardProviderRef) {
  return queryConfigMake({
    queryKey: queryKeyMake(cryptoCardFeesQuery, { provider }),
    queryFn: async (context): Promise<CryptoCardFees> => {
      // The `catch` handler can put null in the place of an answer. The query then succeeds
      // without prices and doesn't fail.
      const fees = await httpContractExecute<Partial<CryptoCardFees>>(
        getCryptoCardFees(provider),
        context,
      ).catch(apiNullIfNotFound);
      // Spreading null adds nothing, so without an answer the result is just `currency`, derived
      // from the provider. Prices that come without a currency get the same fallback and are
      // themselves left unchanged.
      return { ...fees, currency: fees?.currency ?? cryptoCardProviderIntoCurrency(provider) };
    },
    enabled: true,
  });
}
