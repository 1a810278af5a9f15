import type { ReactNode } from 'react';
import { useIsLoggedIn } from '#/shared/api/core/query/useIsLoggedIn';
import type { ApiUser } from '#/shared/api/core/session/apiSettingsTypes';
import { useUser, useUserFollowed } from '#/shared/api/core/session/useUser';
import { ScreenStateAbsent, ScreenStateNotAuthorized } from '#/shared/designSystem';
import { t } from '#/shared/localization/t';

/** Stands for a screen while its user's settings load, and when they couldn't be read. */
export function AccountPending() {
  const { isError, refetch } = useUser();
  return <ScreenStateAbsent queries={[{ isError, refetch }]} title={t('account.failed')} />;
}

/** Stands for a screen of the account until its user is known. */
export function AccountGate({ children }: { children: (user: ApiUser) => ReactNode }) {
  const isLoggedIn = useIsLoggedIn();
  const user = useUserFollowed().data;
  if (!isLoggedIn) return <ScreenStateNotAuthorized />;
  return user ? children(user) : <AccountPending />;
}
