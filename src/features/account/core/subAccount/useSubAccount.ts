import { useEffect } from 'react';
import { useAction } from '#/shared/action/useAction';
import { pagesFlat } from '#/shared/api/core/query/pagesEntry';
import { useQueryInfinite } from '#/shared/api/core/query/useQueryInfinite';
import { apiAccountSwitch } from '#/shared/api/core/session/apiAccountSwitch';
import { subAccountListQuery } from '../api/subAccount/subAccountListQuery';
import { subAccountSwitch, subAccountSwitchToMain } from '../api/subAccount/subAccountSwitch';
import type { SubAccount } from './SubAccount';

/**
 * The sub-accounts, of which pages are loaded until the wanted one is among them: a search may have
 * found it far down. Without `isWanted`, all are loaded.
 */
export function useSubAccountFind(isWanted?: (account: SubAccount) => boolean) {
  const list = useQueryInfinite(subAccountListQuery(), { select: pagesFlat });
  const { data: accounts, fetchNextPage, hasNextPage, isError, isFetching, refetch } = list;
  const isOld = isFetching && !list.isFetchedAfterMount;
  const account = isWanted && accounts?.find(isWanted);
  const isMoreDue = !account && hasNextPage && !isFetching && !isError;

  // biome-ignore lint/correctness/useExhaustiveDependencies: a page may come within one render
  useEffect(() => {
    if (isMoreDue) void fetchNextPage();
  }, [isMoreDue, fetchNextPage, accounts]);

  const isLoading = !account && (isOld || (!isError && (!accounts || hasNextPage)));
  return { account, accounts, isError, isLoading, refetch };
}

export function useSubAccount(id: string) {
  return useSubAccountFind((account) => account.id === id);
}

/** A failure has been told to the user; `onSuccess` runs while the caller is still in front. */
type SwitchOptions = { onSuccess?: () => void };

export function useSwitchToSubAccount({ onSuccess }: SwitchOptions = {}) {
  return useAction((account: { id: string }) => apiAccountSwitch(subAccountSwitch(account)), {
    onDone: (isSwitched) => isSwitched && onSuccess?.(),
  });
}

export function useSwitchToMainAccount({ onSuccess }: SwitchOptions = {}) {
  return useAction(() => apiAccountSwitch(subAccountSwitchToMain()), {
    onDone: (isSwitched) => isSwitched && onSuccess?.(),
  });
}
