/*
 * Chooses between a screen's content, a guest's view and the notices that stand in for them.
 */
import type { ReactNode } from 'react';
import { useIsLoggedIn } from '#/shared/api/core/query/useIsLoggedIn';
import { ScreenStateNotAuthorized, ScreenStateNotAvailable } from '#/shared/designSystem';
import { featureIsDisabled } from '#/shared/other/features/featureStatus';
import { useAppFeatures } from '#/shared/other/features/useAppFeatures';

/** Shows its screen to a signed-in user while the programme is offered. */
export function ReferralGate({ children, guest }: { children: ReactNode; guest?: ReactNode }) {
  const isLoggedIn = useIsLoggedIn();
  // Comes before the sign-in check, so guests aren't asked to sign in for a programme that is
  // switched off.
  if (featureIsDisabled(useAppFeatures().referral))
    return <ScreenStateNotAvailable feature="referral" />;
  return isLoggedIn ? children : (guest ?? <ScreenStateNotAuthorized />);
}
