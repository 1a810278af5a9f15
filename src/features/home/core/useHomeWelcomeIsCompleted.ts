import { subAccountIsSwitched } from '#/features/account/core/subAccount/subAccountIsSwitched';
import { historyHasDepositQuery } from '#/features/history/core/api/historyHasDeposit';
import { useQuery } from '#/shared/api/core/query/useQuery';
import { useUser } from '#/shared/api/core/session/useUser';
import { featureIsHidden } from '#/shared/other/features/featureStatus';
import { useAppFeatures } from '#/shared/other/features/useAppFeatures';

/** Whether a new user's first steps are done. Until that is known, nobody is asked to take them. */
export function useHomeWelcomeIsCompleted(enabled = true): boolean {
  const features = useAppFeatures();
  const user = useUser({ enabled }).data;
  const hasDeposit = useQuery(historyHasDepositQuery(), { enabled }).data;
  return subAccountIsSwitched(user) || featureIsHidden(features.kyc) || (hasDeposit ?? true);
}
