/*
 * Works out the card page's state from the account, its cards, the maintenance flag and the
 * feature switch, and bridges loading with the state stored last. The live account, or else the
 * persisted one, goes with the cards into `liteCryptoCardResolveState`; an effect stores the
 * outcome if it is stable. Only `Loading` is ever replaced by the stored state, and only if
 * nothing has failed, so that the page can offer the retry.
 */
import { useEffect, useEffectEvent } from 'react';
import { cryptoCardsQuery } from '#/features/cryptoCard/core/api/cryptoCards';
import { cryptoCardAccountIsOpened } from '#/features/cryptoCard/core/cryptoCardAccountRules';
import {
  useCryptoCardAccount,
  useCryptoCardAccountPersisted,
  useCryptoCardIsMaintenance,
} from '#/features/cryptoCard/core/useCryptoCardAccount';
import { useCryptoCardsQuery } from '#/features/cryptoCard/core/useCryptoCardCards';
import { CryptoCardAccountStatus } from '#/shared/api/core/enums/cryptoCardEnums';
import { queryConfigMake } from '#/shared/api/core/query/queryConfigMake';
import { queryConfigSkip } from '#/shared/api/core/query/queryConfigSkip';
import { queryKeyMake } from '#/shared/api/core/query/queryKeyMake';
import { queryUpdate } from '#/shared/api/core/query/queryUpdate';
import { useQuery } from '#/shared/api/core/query/useQuery';
import { featureIsDisabled } from '#/shared/other/features/featureStatus';
import { useAppFeatures } from '#/shared/other/features/useAppFeatures';
import { DURATION_INFINITY } from '#/shared/time/duration';
import {
  LiteCryptoCardState,
  liteCryptoCardResolveState,
  liteCryptoCardStateIsStable,
} from './liteCryptoCardState';

/** The last settled state: a start shows its layout before the card's data is there. */
export function liteCryptoCardStatePersistedQuery() {
  // Filled by `queryUpdate` alone: being disabled, the query doesn't fetch on mount, and the
  // infinite stale time keeps a stored value from ageing.
  return queryConfigMake<LiteCryptoCardState>({
    queryKey: queryKeyMake(liteCryptoCardStatePersistedQuery),
    queryFn: () => {
      throw new Error('liteCryptoCardStatePersistedQuery is populated locally');
    },
    enabled: false,
    staleTime: DURATION_INFINITY,
    meta: { persist: true },
  });
}

/** Asks again for what the state hangs on; there only while that has failed to load. */
export function useLiteCryptoCardRetry(): (() => Promise<unknown>) | undefined {
  // The account comes first, as the cards are asked for by its id. Cards that failed to refresh
  // but still have data need no retry, since the page can go on with the old ones.
  const accounts = useCryptoCardAccount();
  const cards = useCryptoCardsQuery();
  if (!accounts.account) return accounts.isError ? accounts.refetch : undefined;
  return cards.isError && !cards.data ? () => cards.refetch() : undefined;
}

/** Whether what the state hangs on failed to load, also while it is asked for again. */
function useLiteCryptoCardHasFailed(): boolean {
  const { account, isError, isFetched, isPending } = useCryptoCardAccount();
  const cards = useCryptoCardsQuery();
  // `isError` drops when a request without data is repeated, but `isFetched` stays true, so
  // fetched and pending together mean a retry after a failure. On a first load `isFetched` is
  // false and this returns false.
  return account ? cards.isFetched && !cards.data : isError || (isFetched && isPending);
}

/** After a request has failed, `Loading` stays: see `useLiteCryptoCardRetry`. */
export function useLiteCryptoCardState(): LiteCryptoCardState {
  const serviceInMaintenance = useCryptoCardIsMaintenance();
  const { account: live, isError, isPending } = useCryptoCardAccount();
  const persisted = useCryptoCardAccountPersisted();
  // The request is over and there is no account. The persisted one is then dropped, or an account
  // that no longer exists would go on deciding the state.
  const hasNone = !live && !isPending && !isError;
  const account = hasNone ? undefined : (live ?? persisted);
  const accountId = account?.accountId;
  // A failed request leaves no cards either, so only an answer counts.
  const { data: cards } = useQuery(accountId ? cryptoCardsQuery({ accountId }) : queryConfigSkip());
  const { cryptoCard } = useAppFeatures();
  const { data: last } = useQuery(liteCryptoCardStatePersistedQuery());
  const hasFailed = useLiteCryptoCardHasFailed();

  const known = liteCryptoCardResolveState({
    serviceInMaintenance,
    cryptoCardDisabled: featureIsDisabled(cryptoCard),
    hasAccount: account !== undefined,
    hasLiveAccount: live !== undefined,
    isOpened: account !== undefined && cryptoCardAccountIsOpened(account),
    status: account?.status,
    isCardsFetched: cards !== undefined,
    cardCount: cards?.length ?? 0,
    firstCardType: cards?.[0]?.type,
    cardIsInactive: account?.status === CryptoCardAccountStatus.Closed,
  });

  // Without an account the resolver answers `Loading`, as it can't tell "none" from "not known
  // yet". Here that is known, so the page becomes the landing; maintenance is left as it is.
  const resolved =
    hasNone && known === LiteCryptoCardState.Loading ? LiteCryptoCardState.Landing : known;

  // An effect event sees the current `last` without making it a dependency, so a write to the
  // cache doesn't run the effect again.
  const remember = useEffectEvent(() => {
    if (resolved !== last) queryUpdate(liteCryptoCardStatePersistedQuery(), resolved);
  });
  // Passing states such as `Pending` are not written, so the last stable one outlives them.
  useEffect(() => {
    if (liteCryptoCardStateIsStable(resolved)) remember();
  }, [resolved]);

  // With `dashboard` stored, a start that resolves to `Loading` shows `dashboard`; if the request
  // then fails, this returns `Loading` again.
  return resolved === LiteCryptoCardState.Loading && !hasFailed && last ? last : resolved;
}
