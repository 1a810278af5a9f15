import type { ReactNode } from 'react';
import { useIsLoggedIn } from '#/shared/api/core/query/useIsLoggedIn';
import type { ApiUser } from '#/shared/api/core/session/apiSettingsTypes';
import { useUser } from '#/shared/api/core/session/useUser';
import {
  Screen,
  ScreenStateFailed,
  ScreenStateLoading,
  ScreenStateNotAuthorized,
} from '#/shared/designSystem';
import { useTranslation } from '#/shared/localization/useTranslation';

/** Stands for a screen of the account until its user is known. */
export function AccountGate({ children }: { children: (user: ApiUser) => ReactNode }) {
  const { t } = useTranslation();
  const isLoggedIn = useIsLoggedIn();
  const { data: user, isError, refetch } = useUser();
  if (!isLoggedIn) return <ScreenStateNotAuthorized Screen={Screen} />;
  if (user) return children(user);
  if (isError) return <ScreenStateFailed onRetry={refetch} title={t('account.failed')} />;
  return <ScreenStateLoading />;
}
