import { httpPost } from '#/shared/api/core/http/httpPost';
import { httpRead, httpReadPages, httpReadRecords } from '#/shared/api/core/http/httpRead';
import { mutationConfigMake } from '#/shared/api/core/query/mutationConfigMake';
import { queryConfigInfiniteMake } from '#/shared/api/core/query/queryConfigInfiniteMake';
import { queryConfigMake } from '#/shared/api/core/query/queryConfigMake';
import { QUERY_MINUTE } from '#/shared/api/core/query/queryDefaults';
import { queryKeyMake } from '#/shared/api/core/query/queryKeyMake';
import { type CurrencyCache, currencyCacheGetValues } from '#/shared/currency/core/currencyCache';
import type { CurrencyMeta } from '#/shared/currency/core/currencyMeta';
import { DURATION_ZERO } from '#/shared/time/duration';

export type DepositAddress = {
  address: string;
  /** Null where none is needed. */
  memo: string | null;
  /** How many further addresses the user may still ask for: a benefit of holding KXT. */
  newAddressesLeft?: number;
};

/** Everything that an address belongs to; `account` is the user's `externalId`. */
export type DepositAddressOwner = { account: string; network: string; ticker: string };

export type DepositNetwork = { code: string; name: string };

export type DepositAddressHistoryRow = {
  network: string;
  /** Unix time in seconds. */
  date: number;
  address: string;
  /** Where there is one, a deposit without it isn't credited. */
  memo?: string | null;
};

const PATH = '/v2/deposit/address';
const PAGE_SIZE = 20;

/** Never from the cache: only the exchange knows whether an address still takes deposits. */
export function depositAddressQuery({ account, network, ticker }: DepositAddressOwner) {
  return queryConfigMake({
    queryKey: queryKeyMake(depositAddressQuery, { account, network, ticker }),
    queryFn: async (context) => {
      const issued = await httpRead<DepositAddress>(context, PATH, { network, ticker });
      if (!issued.address) throw new Error('The exchange has told no address');
      return issued;
    },
    gcTime: DURATION_ZERO,
    refetchInterval: QUERY_MINUTE,
    staleTime: DURATION_ZERO,
  });
}

export function depositAddressCreateMutation() {
  return mutationConfigMake({
    mutationKey: queryKeyMake(depositAddressCreateMutation),
    mutationFn: ({ network, ticker }: DepositAddressOwner) => httpPost(PATH, { network, ticker }),
    changes: [depositAddressQuery, historyAddressQuery],
    changesAwaited: true,
  });
}

/** The addresses that the user has been given; `from` and `to` are unix seconds. */
export function historyAddressQuery(filter: { from?: number; network?: string; to?: number }) {
  return queryConfigInfiniteMake({
    queryKey: queryKeyMake(historyAddressQuery, filter),
    ...httpReadPages<DepositAddressHistoryRow>(
      '/v2/history/addresses',
      {
        ...filter,
        limit: PAGE_SIZE,
      },
      ['address', 'network'],
    ),
    // Looking at a network's address for the first time issues it.
    refetchOnMount: 'always',
  });
}

type Travel = { names: string[]; isMemoRequired: boolean; isGuess?: true };

/** A currency that tells no networks travels on one of its own, or on any that no other one names. */
function travelsOf({ name, networks, ticker, withdrawMemoRequired }: CurrencyMeta): Travel[] {
  if (!networks) {
    return [{ names: [ticker, name], isMemoRequired: !!withdrawMemoRequired, isGuess: true }];
  }
  return Object.entries(networks).map(([code, network]) => ({
    names: [code, network.name],
    isMemoRequired: network.memo.required,
  }));
}

/** Whether some currency needs a memo on a network, which is given by its code or name. */
export function depositMemoIsNeeded(currencies: CurrencyCache, network: string): boolean {
  const travels = currencyCacheGetValues(currencies).flatMap(travelsOf);
  const named = travels.filter(({ names }) => names.includes(network));
  const possible = named.length > 0 ? named : travels.filter(({ isGuess }) => isGuess);
  return possible.some(({ isMemoRequired }) => isMemoRequired);
}

export function historyNetworksQuery() {
  return queryConfigMake({
    queryKey: queryKeyMake(historyNetworksQuery),
    queryFn: (context) =>
      httpReadRecords<DepositNetwork>(context, '/v2/networks', ['code'], ({ code }) => ({
        name: code,
      })),
    refetchInterval: false,
    staleTime: DURATION_ZERO,
  });
}
