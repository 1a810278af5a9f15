import { useEffect } from 'react';
import { subAccountListQuery } from '#/features/account/core/api/subAccount/subAccountListQuery';
import { SubAccountStatus } from '#/features/account/core/subAccount/SubAccount';
import { pagesFlat } from '#/shared/api/core/query/pagesEntry';
import { useQueryInfinite } from '#/shared/api/core/query/useQueryInfinite';
import { PageFooter, pageNextAsk } from '#/shared/designSystem';
import { TabBarSubAccountPopover } from './TabBarSubAccountPopover';

/** Offers the sub-accounts that the user can go on as. */
export function TabBarSubAccountMenu({ onClose }: { onClose: () => void }) {
  const list = useQueryInfinite(subAccountListQuery());
  const { data, isFetching } = list;
  const subAccounts = data ? pagesFlat(data) : [];

  // biome-ignore lint/correctness/useExhaustiveDependencies: each page that has come asks for the next
  useEffect(() => {
    if (!isFetching) pageNextAsk(list);
  }, [data, isFetching]);

  return (
    <TabBarSubAccountPopover
      footer={list.hasNextPage && <PageFooter list={list} />}
      onPress={onClose}
      subAccounts={subAccounts.filter(({ status }) => status === SubAccountStatus.Active)}
    />
  );
}
