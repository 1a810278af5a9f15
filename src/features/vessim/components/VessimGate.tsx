import { useIsFocused } from '@react-navigation/native';
import { type ReactNode, useEffect } from 'react';
import { useQuery } from '#/shared/api/core/query/useQuery';
import type { ApiUser } from '#/shared/api/core/session/apiSettingsTypes';
import { ScreenStateFailed, ScreenStateLoading } from '#/shared/designSystem';
import { t } from '#/shared/localization/t';
import { AccountGate } from '#/shared/navigation/components/AccountGate';
import { useNavigation } from '#/shared/navigation/core/useNavigation';
import { vessimDashboardQuery } from '../core/vessimDashboardQuery';
import type { Vessim } from '../core/vessimRecords';

/** Puts another screen in the place of the calling one, as soon as that is in front. */
export function VessimRedirect({
  to,
}: {
  to: 'VessimCreate' | 'VessimDashboard' | 'VessimLeaderboard';
}) {
  const navigation = useNavigation();
  const isFocused = useIsFocused();
  useEffect(() => {
    if (isFocused) navigation.replace(to);
  }, [isFocused, navigation, to]);
  return <ScreenStateLoading />;
}

type VessimGateProps = { children: (vessim: Vessim | null, user: ApiUser) => ReactNode };

/** Stands in for a screen until it is known who the user is, and whether they have a Vessim. */
export function VessimGate({ children }: VessimGateProps) {
  const { data, isError, refetch } = useQuery(vessimDashboardQuery());
  const failed = <ScreenStateFailed onRetry={refetch} title={t('vessim.failed')} />;
  const withoutData = isError ? failed : <ScreenStateLoading />;
  return <AccountGate>{(user) => (data ? children(data.vessim, user) : withoutData)}</AccountGate>;
}
