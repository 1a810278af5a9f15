import {
  convertCryptoCardAssets,
  getCryptoCardCurrencies,
  getCryptoCardPotentialBalance,
  updateCryptoCardCurrencies,
} from '#/features/cryptoCard/core/api/cryptoCardContracts';
import { recordsWhole } from '#/shared/api/core/answers/recordsWhole';
import { httpContractExecute } from '#/shared/api/core/contract/httpContract';
import { mutationConfigMake } from '#/shared/api/core/query/mutationConfigMake';
import { queryConfigMake } from '#/shared/api/core/query/queryConfigMake';
import { queryKeyMake } from '#/shared/api/core/query/queryKeyMake';
import { queryUpdate } from '#/shared/api/core/query/queryUpdate';
import type { CryptoCardAccountRef } from './cryptoCardRequest';

/** The active ones pay, in the order of their list. */
export type CryptoCardCurrency = { asset: string; isActive: boolean };

export type CryptoCardAsset = { asset: string; amount: string };

/** A coin of the main balance, with its worth in the card's currency. */
export type CryptoCardHolding = CryptoCardAsset & { equivalent: { amount: string } };

export type CryptoCardPotentialBalance = {
  /** What the holder's coins are converted into. */
  equivalentAsset: string;
  /** What can be converted, the most valuable first; whatever is held, if that isn't told. */
  assets?: (Pick<CryptoCardHolding, 'asset' | 'equivalent'> & Partial<CryptoCardHolding>)[];
};

export function cryptoCardCurrencyListQuery({ accountId }: CryptoCardAccountRef) {
  return queryConfigMake({
    queryKey: queryKeyMake(cryptoCardCurrencyListQuery, { accountId }),
    queryFn: async (context) =>
      recordsWhole(
        await httpContractExecute<CryptoCardCurrency[]>(
          getCryptoCardCurrencies(accountId),
          context,
        ),
        ['asset', 'isActive'],
      ),
  });
}

/** `null` for an account that has none. */
export function cryptoCardPotentialBalanceQuery({ accountId }: CryptoCardAccountRef) {
  return queryConfigMake({
    queryKey: queryKeyMake(cryptoCardPotentialBalanceQuery, { accountId }),
    queryFn: async (context) => {
      const balance = await httpContractExecute<CryptoCardPotentialBalance>(
        getCryptoCardPotentialBalance(accountId),
        context,
      );
      if (balance.equivalentAsset === '') return null;
      return {
        ...balance,
        assets: balance.assets && recordsWhole(balance.assets, ['asset', 'equivalent']),
      };
    },
    staleTime: 0,
  });
}

/** `currencies` become the active ones, in this order. */
export function cryptoCardCurrencyUpdateMutation() {
  return mutationConfigMake({
    mutationKey: queryKeyMake(cryptoCardCurrencyUpdateMutation),
    mutationFn: ({ accountId, currencies }: CryptoCardAccountRef & { currencies: string[] }) =>
      httpContractExecute<CryptoCardCurrency[]>(
        updateCryptoCardCurrencies(accountId, { assets: currencies }),
      ),
    changes: [cryptoCardCurrencyListQuery, cryptoCardPotentialBalanceQuery],
    onSuccess: (_, { accountId, currencies }) =>
      queryUpdate(cryptoCardCurrencyListQuery({ accountId }), (listed) => [
        ...currencies.map((asset) => ({ asset, isActive: true })),
        ...listed
          .filter(({ asset }) => !currencies.includes(asset))
          .map(({ asset }) => ({ asset, isActive: false })),
      ]),
  });
}

/** Converts on the trade balance; resolves with what has arrived there. */
export function cryptoCardConvertAssetsMutation() {
  return mutationConfigMake({
    mutationKey: queryKeyMake(cryptoCardConvertAssetsMutation),
    mutationFn: ({
      accountId,
      ...conversion
    }: CryptoCardAccountRef & { fromAssets: CryptoCardAsset[]; toAsset: string }) =>
      httpContractExecute<CryptoCardAsset>({
        ...convertCryptoCardAssets(accountId, conversion),
        mayWait: false,
      }),
    changes: [cryptoCardPotentialBalanceQuery],
  });
}
