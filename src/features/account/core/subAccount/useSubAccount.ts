import { useAction } from '#/shared/action/useAction';
import { pagesFlat } from '#/shared/api/core/query/pagesEntry';
import { useQueryInfinite } from '#/shared/api/core/query/useQueryInfinite';
import { apiAccountSwitch } from '#/shared/api/core/session/apiAccountSwitch';
import { usePagesSeek } from '#/shared/designSystem';
import { subAccountListQuery } from '../api/subAccount/subAccountListQuery';
import { subAccountSwitch, subAccountSwitchToMain } from '../api/subAccount/subAccountSwitch';
import type { SubAccount } from './SubAccount';

/**
 * The sub-accounts, of which pages are loaded until the wanted one is among them: a search may have
 * found it far down. Without `isWanted`, all are loaded.
 */
export function useSubAccountFind(isWanted?: (account: SubAccount) => boolean) {
  const list = useQueryInfinite(subAccountListQuery(), { select: pagesFlat });
  const { data: accounts, hasNextPage, isError, isFetching, refetch } = list;
  const isOld = isFetching && !list.isFetchedAfterMount;
  const account = isWanted && accounts?.find(isWanted);
  usePagesSeek(list, !account);

  const isLoading = !account && (isOld || (!isError && (!accounts || hasNextPage)));
  return { account, accounts, isError, isLoading, refetch };
}

export function useSubAccount(id: string) {
  return useSubAccountFind((account) => account.id === id);
}

export function useSwitchToSubAccount() {
  return useAction((account: { id: string }) => apiAccountSwitch(subAccountSwitch(account)));
}

/** All screens leave with the account. `onSwitched` may open one again. */
export function useSwitchToMainAccount(onSwitched?: () => void) {
  return useAction(async () => {
    if (await apiAccountSwitch(subAccountSwitchToMain())) onSwitched?.();
  });
}
