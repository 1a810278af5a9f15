/*
 * Reads the paged list of sub-accounts, joins the pages that have come and hands the active ones
 * to the popover. While more pages remain, a footer stands below the rows.
 */
import { subAccountListQuery } from '#/features/account/core/api/subAccount/subAccountListQuery';
import { SubAccountStatus } from '#/features/account/core/subAccount/SubAccount';
import { pagesFlat } from '#/shared/api/core/query/pagesEntry';
import { useQueryInfinite } from '#/shared/api/core/query/useQueryInfinite';
import { PageFooter, usePagesSeek } from '#/shared/designSystem';
import { TabBarSubAccountPopover } from './TabBarSubAccountPopover';

/** Offers the sub-accounts that the user can go on as. */
export function TabBarSubAccountMenu({ onClose }: { onClose: () => void }) {
  const list = useQueryInfinite(subAccountListQuery());
  const subAccounts = list.data ? pagesFlat(list.data) : [];
  // Without this the menu would show only the pages loaded so far.
  usePagesSeek(list, true);

  // The footer depends on the pages, not on the filtered rows, so it can show while no active
  // account has come yet.
  return (
    <TabBarSubAccountPopover
      footer={list.hasNextPage && <PageFooter list={list} />}
      onPress={onClose}
      subAccounts={subAccounts.filter(({ status }) => status === SubAccountStatus.Active)}
    />
  );
}
