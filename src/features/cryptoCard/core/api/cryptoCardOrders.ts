import {
  getCryptoCardCountries,
  getCryptoCardDelivery,
  getCryptoCardOrderAggregators,
  orderCryptoCard,
  replaceCryptoCardDisposable,
  updateCryptoCardDelivery,
} from '#/features/cryptoCard/core/api/cryptoCardContracts';
import { recordsWhole } from '#/shared/api/core/answers/recordsWhole';
import { httpContractExecute } from '#/shared/api/core/contract/httpContract';
import {
  type CryptoCardDeliveryStatus,
  CryptoCardType,
} from '#/shared/api/core/enums/cryptoCardEnums';
import { apiNullIfNotFound } from '#/shared/api/core/error/apiError';
import { mutationConfigMake } from '#/shared/api/core/query/mutationConfigMake';
import { queryConfigMake } from '#/shared/api/core/query/queryConfigMake';
import { queryFetch } from '#/shared/api/core/query/queryFetch';
import { queryKeyMake } from '#/shared/api/core/query/queryKeyMake';
import { DURATION_INFINITY } from '#/shared/time/duration';
import { cryptoCardStoreActions } from '../cryptoCardStore';
import type { CryptoCardAccountRef } from './cryptoCardRequest';
import { type CryptoCardRecord, cryptoCardsQuery } from './cryptoCards';

export type CryptoCardDeliveryAddress = {
  address1: string;
  address2: string;
  city: string;
  /** The three-letter code. */
  country: string;
  postalCode: string;
};

/** A way to have a physical card delivered. */
export type CryptoCardAggregator = {
  name: string;
  deliveryCost?: string;
  /** The card and its delivery together: what the order is charged. */
  cost?: string;
  costCurrency?: string;
  daysMin?: number;
  daysMax?: number;
  isRecommended?: boolean;
};

export type CryptoCardOrder = CryptoCardAccountRef & {
  cardType: CryptoCardType;
  referralId?: string;
  /** Pays for a physical or disposable card, from the main balance. */
  chargeCurrency?: string;
  deliveryAddress?: CryptoCardDeliveryAddress;
  /** The chosen aggregator's `name`; the first one without it. */
  aggregator?: string;
  pin?: string;
};

export type CryptoCardDelivery = {
  status: CryptoCardDeliveryStatus;
  aggregator?: string;
  address?: Partial<CryptoCardDeliveryAddress>;
  /** Known once the card is shipped. */
  trackingNumber?: string | null;
  /** Seconds. */
  expectedAt?: number;
};

/** The three-letter codes of the countries that cards are sent to. */
export function cryptoCardOrderCountryListQuery() {
  return queryConfigMake({
    queryKey: queryKeyMake(cryptoCardOrderCountryListQuery),
    queryFn: async (context) => {
      const countries = await httpContractExecute<{ code: string }[]>(
        getCryptoCardCountries(),
        context,
      );
      return new Set(countries.map(({ code }) => code));
    },
    enabled: true,
    staleTime: DURATION_INFINITY,
  });
}

export function cryptoCardOrderAggregatorListQuery(params: { country: string }) {
  return queryConfigMake({
    queryKey: queryKeyMake(cryptoCardOrderAggregatorListQuery, params),
    queryFn: async (context) =>
      recordsWhole(
        await httpContractExecute<CryptoCardAggregator[]>(
          getCryptoCardOrderAggregators(params),
          context,
        ),
        ['name'],
      ),
    enabled: true,
    staleTime: DURATION_INFINITY,
  });
}

/** What leads to a card that was ordered, if that is known. */
export type CryptoCardIssued = { id?: string };

/** Where the answer doesn't name the card, the account's list does: a type has one card at a time. */
async function issuedFind(
  { id }: CryptoCardIssued,
  { accountId, cardType }: Pick<CryptoCardOrder, 'accountId' | 'cardType'>,
): Promise<CryptoCardIssued> {
  if (id) return { id };
  const cards = await queryFetch(cryptoCardsQuery({ accountId })).catch(() => []);
  return { id: cards.find(({ type }) => type === cardType)?.id };
}

export function cryptoCardOrderMutation() {
  return mutationConfigMake({
    mutationKey: queryKeyMake(cryptoCardOrderMutation),
    mutationFn: async ({ accountId, referralId, ...order }: CryptoCardOrder) => {
      const contract = orderCryptoCard(accountId, {
        ...order,
        referralId: referralId || undefined,
      });
      const card = await httpContractExecute<CryptoCardRecord>(contract);
      return issuedFind(card, { accountId, ...order });
    },
    changes: [cryptoCardsQuery],
    changesAwaited: true,
    onSuccess: () => cryptoCardStoreActions().setReferralId(undefined),
  });
}

export function cryptoCardDisposableReplaceMutation() {
  return mutationConfigMake({
    mutationKey: queryKeyMake(cryptoCardDisposableReplaceMutation),
    mutationFn: async ({
      accountId,
      chargeCurrency,
    }: CryptoCardAccountRef & { chargeCurrency: string }) => {
      const contract = replaceCryptoCardDisposable({ chargeCurrency });
      const card = await httpContractExecute<CryptoCardRecord>(contract);
      return issuedFind(card, { accountId, cardType: CryptoCardType.Disposable });
    },
    changes: [cryptoCardsQuery],
    changesAwaited: true,
  });
}

/** `id` is the physical card's; `null` where nobody follows its way. */
export function cryptoCardDeliveryQuery({ id }: { id: string }) {
  return queryConfigMake({
    queryKey: queryKeyMake(cryptoCardDeliveryQuery, { id }),
    queryFn: (context) =>
      httpContractExecute<CryptoCardDelivery | null>(getCryptoCardDelivery(id), context, {
        orNull: true,
      }).catch(apiNullIfNotFound),
  });
}

export function cryptoCardDeliveryPatchMutation() {
  return mutationConfigMake({
    mutationKey: queryKeyMake(cryptoCardDeliveryPatchMutation),
    mutationFn: ({ id, status }: { id: string; status: CryptoCardDeliveryStatus }) =>
      httpContractExecute<CryptoCardDelivery>(updateCryptoCardDelivery(id, { status })),
    adds: false,
    changes: [cryptoCardDeliveryQuery],
    changesAwaited: true,
  });
}
