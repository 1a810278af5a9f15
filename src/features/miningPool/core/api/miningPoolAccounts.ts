/*
 * Describes the reads and changes of mining pool accounts as query and mutation configurations.
 * Each read has a key made from its own function, and each change lists in `changes` the read
 * functions it affects. Several changes also write to the cache themselves on success, so the
 * screen need not wait for a new read. Creating or deleting an account clears what is cached under
 * its name, because the name is the sole identity an account has here.
 */
import type { TwoFaPayload } from '#/features/twoFa/core/TwoFaPayload';
import { recordsWhole } from '#/shared/api/core/answers/recordsWhole';
import type {
  MiningPoolPayoutDestination,
  MiningPoolPayoutScheme,
} from '#/shared/api/core/enums/miningPoolEnums';
import { httpExecute } from '#/shared/api/core/http/httpExecute';
import { httpPost } from '#/shared/api/core/http/httpPost';
import { mutationConfigMake } from '#/shared/api/core/query/mutationConfigMake';
import { queryClient } from '#/shared/api/core/query/queryClient';
import { queryKeyMake } from '#/shared/api/core/query/queryKeyMake';
import { queryUpdate } from '#/shared/api/core/query/queryUpdate';
import { useQuery } from '#/shared/api/core/query/useQuery';
import { accountPath, miningPoolPath, poolQuery } from './miningPoolRequest';
import { miningPoolRewardsQuery } from './miningPoolRewards';
import { miningPoolLinksQuery } from './miningPoolWatcherLinks';

/**
 * The four address fields hold stratum URLs. The connect modal compares them with an account's own
 * servers to name each one, so these keys must match its list of types.
 */
export type MiningPoolSettings = Record<
  'address1' | 'address2' | 'addressLowDiff' | 'addressSolo',
  string
> & {
  accountsLimit: number;
  watcherLinksLimit: number;
  /** BTC that one TH/s earns in a day, before the fee. */
  fppsHashRate?: string;
  /** In percent, as is `feeRate`. */
  fees?: Record<MiningPoolPayoutScheme, string>;
  rewardCurrencies?: { ticker: string; logo?: string; feeRate?: string }[];
  businessDepId?: string;
};

export type MiningPoolAccount = {
  /**
   * Acts as the identifier: request paths, query keys and cache updates all find the account by
   * it.
   */
  name: string;
  note: string;
  payoutScheme: MiningPoolPayoutScheme;
  isFppsAllowed?: boolean;
  workersCount: number;
  /** In hashes a second, as are all hashrates. */
  hashrate: string;
  rewardCurrency: { ticker: string; logo?: string };
};

export type MiningPoolStratum = { url: string; workers: number };

export type MiningPoolPayout = {
  payoutDestination: MiningPoolPayoutDestination;
  externalAddress?: string;
};

type Named = { accountName: string };

/**
 * Makes poolQuery keep a read disabled while nobody is logged in.
 */
const FOR_USERS = { isForUsers: true };

/**
 * Not limited to users, so it can also load before login.
 */
export function miningPoolSettingsQuery() {
  return poolQuery<MiningPoolSettings>(queryKeyMake(miningPoolSettingsQuery), {
    path: miningPoolPath('/settings'),
  });
}

export function miningPoolAccountsQuery() {
  return poolQuery<MiningPoolAccount[]>(
    queryKeyMake(miningPoolAccountsQuery),
    { path: miningPoolPath('/accounts') },
    {
      ...FOR_USERS,
      // Runs inside the query function, so the cache holds the records as recordsWhole returns
      // them and not the raw answer.
      read: (accounts) =>
        recordsWhole(accounts, ['name', 'payoutScheme', 'rewardCurrency'], () => ({ note: '' })),
    },
  );
}

export function useMiningPoolAccounts(options?: { enabled?: boolean }) {
  return useQuery(miningPoolAccountsQuery(), options);
}

export function miningPoolAccountSettingsQuery({ accountName }: Named) {
  // The account name in the key gives each account its own entry and lets miningPoolAccountForget
  // find it later.
  const queryKey = queryKeyMake(miningPoolAccountSettingsQuery, { accountName });
  return poolQuery<MiningPoolStratum[]>(
    queryKey,
    { path: accountPath(accountName, '/settings') },
    { ...FOR_USERS, read: (servers) => recordsWhole(servers, ['url']) },
  );
}

export function miningPoolPayoutDestinationQuery({ accountName }: Named) {
  const queryKey = queryKeyMake(miningPoolPayoutDestinationQuery, { accountName });
  return poolQuery<MiningPoolPayout>(
    queryKey,
    { path: accountPath(accountName, '/payout-destination') },
    FOR_USERS,
  );
}

/** Whatever shows an account's terms. */
const ACCOUNTS = [miningPoolAccountsQuery, miningPoolPayoutDestinationQuery];

export function miningPoolAccountCreateMutation() {
  return mutationConfigMake({
    mutationKey: queryKeyMake(miningPoolAccountCreateMutation),
    mutationFn: (body: { name: string; referralCode?: string }) =>
      httpPost<MiningPoolAccount>(miningPoolPath('/accounts'), body),
    changes: ACCOUNTS,
    // Its dashboard comes next.
    changesAwaited: true,
    // A deletion whose answer was lost has left its account in the cache.
    onSuccess: (_, { name }) => miningPoolAccountForget(name),
  });
}

/** The exchange may answer a change with the account as it now is. */
async function accountChange<Body extends Named>(rest: string, { accountName, ...body }: Body) {
  // The name goes into the path alone and the other fields form the body: { accountName: 'a',
  // note: 'x' } posts { note: 'x' }.
  const changed = await httpPost<MiningPoolAccount>(accountPath(accountName, rest), body);
  // Fields of the answer replace the cached ones and the rest stay. If the answer is undefined the
  // spread adds nothing, and the account keeps its old values until the list is read again.
  queryUpdate(miningPoolAccountsQuery(), (accounts) =>
    accounts.map((each) => (each.name === accountName ? { ...each, ...changed } : each)),
  );
}

export function miningPoolAccountNoteUpdateMutation() {
  return mutationConfigMake({
    mutationKey: queryKeyMake(miningPoolAccountNoteUpdateMutation),
    mutationFn: (input: Named & { note: string }) => accountChange('/note', input),
    changes: ACCOUNTS,
  });
}

export function miningPoolAccountUpdateRewardCurrencyMutation() {
  return mutationConfigMake({
    mutationKey: queryKeyMake(miningPoolAccountUpdateRewardCurrencyMutation),
    // Reward totals are stated in the account's reward currency, so they change along with it and
    // are listed below too.
    mutationFn: (input: Named & { currency: string }) => accountChange('/reward-currency', input),
    changes: [...ACCOUNTS, miningPoolRewardsQuery],
  });
}

export function miningPoolAccountSchemeUpdateMutation() {
  return mutationConfigMake({
    mutationKey: queryKeyMake(miningPoolAccountSchemeUpdateMutation),
    mutationFn: (input: Named & { payoutScheme: MiningPoolPayoutScheme }) =>
      accountChange('/scheme', input),
    changes: ACCOUNTS,
  });
}

/** A new account may take the name: nothing of the former one may show in it. */
function miningPoolAccountForget(name: string): void {
  // Removes the entries outright instead of marking them stale, since a stale entry would still be
  // shown while its replacement loads.
  queryClient.removeQueries({
    predicate: ({ queryKey: [kind, parameters] }) => {
      // Keys carry the account either directly or inside `by`: { accountName: 'a' } and { by: {
      // accountName: 'a' } } both match 'a'. The account list has no parameters, so its name is
      // undefined and it survives. A new query that stores the name under another field would be
      // missed here.
      const { accountName, by } = (parameters ?? {}) as Partial<Named> & { by?: Named };
      return String(kind).startsWith('miningPool') && (by?.accountName ?? accountName) === name;
    },
  });
}

export function miningPoolAccountDeleteMutation() {
  return mutationConfigMake({
    mutationKey: queryKeyMake(miningPoolAccountDeleteMutation),
    mutationFn: ({ accountName }: Named) =>
      httpExecute({ method: 'DELETE', url: { path: accountPath(accountName) } }),
    changes: [miningPoolAccountsQuery, miningPoolLinksQuery],
    // The list is edited separately because the clearing below does not reach it. Filtering it
    // makes the account disappear at once, without waiting for the next read.
    onSuccess: (_, { accountName }) => {
      queryUpdate(miningPoolAccountsQuery(), (accounts) =>
        accounts.filter(({ name }) => name !== accountName),
      );
      miningPoolAccountForget(accountName);
    },
  });
}

type PayoutChange = Named & {
  destination: MiningPoolPayoutDestination;
  address?: string;
  twoFa: TwoFaPayload;
};

export function miningPoolPayoutDestinationEditMutation() {
  return mutationConfigMake({
    mutationKey: queryKeyMake(miningPoolPayoutDestinationEditMutation),
    // The fields of twoFa are spread into the top level of the body beside destination and
    // address, and would win over a field of the same name. The account name is used just for the
    // path.
    mutationFn: ({ accountName, twoFa, ...change }: PayoutChange) =>
      httpPost<MiningPoolPayout>(accountPath(accountName, '/payout-destination'), {
        ...change,
        ...twoFa,
      }),
    changes: ACCOUNTS,
    // The answer is laid over the cached payout, so a field it leaves out keeps its cached value.
    onSuccess: (payout, { accountName }) =>
      queryUpdate(miningPoolPayoutDestinationQuery({ accountName }), (known) => ({
        ...known,
        ...payout,
      })),
  });
}
