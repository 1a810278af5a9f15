// What comes before a screen of the checks.

import type { ReactNode } from 'react';
import { VerificationGate } from '#/features/kyc/components/VerificationGate';
import { TwoFaRequiredScreen } from '#/features/twoFa/components/TwoFaRequired';
import type { EnrolledUser } from '#/features/twoFa/core/twoFaIsEnrolled';
import { twoFaIsEnrolled } from '#/features/twoFa/core/twoFaIsEnrolled';
import { apiErrorIsNotFound } from '#/shared/api/core/error/apiError';
import { useIsLoggedIn } from '#/shared/api/core/query/useIsLoggedIn';
import { useQuery } from '#/shared/api/core/query/useQuery';
import {
  ScreenStateFailed,
  ScreenStateLoading,
  ScreenStateNotAuthorized,
  ScreenStateNotAvailable,
} from '#/shared/designSystem';
import { t } from '#/shared/localization/t';
import { AccountGate } from '#/shared/navigation/components/AccountGate';
import { NavigationHeader } from '#/shared/navigation/components/NavigationHeader';
import { featureIsEnabled } from '#/shared/other/features/featureStatus';
import { useAppFeatures } from '#/shared/other/features/useAppFeatures';
import { type CheckDetails, checkDetailsQuery } from '../core/api/checks';
import { isCheckActive } from '../core/checksEnums';
import { ChecksNotFoundResult } from './checkResults';

/** Lets a signed-in user through to whom checks are open. */
export function ChecksGate({ children }: { children: ReactNode }) {
  const isOffered = featureIsEnabled(useAppFeatures().checks);
  const isLoggedIn = useIsLoggedIn();
  // The feature outranks the login: where checks are off, a signed-out user is told that they
  // aren't available rather than asked to sign in.
  if (isOffered && isLoggedIn) return children;
  return (
    <>
      <NavigationHeader />
      {isOffered ? (
        <ScreenStateNotAuthorized
          text={t('checks.dashboard.unauthorized.text')}
          title={t('checks.dashboard.unauthorized.title')}
        />
      ) : (
        <ScreenStateNotAvailable feature="checks" />
      )}
    </>
  );
}

/** The same, if they may send money, with the second factor that writing ends on. */
export function ChecksWriteGate({ children }: { children: (user: EnrolledUser) => ReactNode }) {
  // The gates go from the outside in: feature and login, the account, verification for
  // withdrawals, then the second factor. `AccountGate` supplies the user, and `twoFaIsEnrolled`
  // narrows it to the `EnrolledUser` that the children require, so its test must stay around the
  // call.
  return (
    <ChecksGate>
      <AccountGate>
        {(user) => (
          <VerificationGate direction="withdraw">
            {twoFaIsEnrolled(user) ? (
              children(user)
            ) : (
              <TwoFaRequiredScreen text={t('checks.write.twoFa')} />
            )}
          </VerificationGate>
        )}
      </AccountGate>
    </ChecksGate>
  );
}

/** Others claim checks, and nothing tells the app. */
export const CHECK_POLL = 5000;

/** Gives the check as it is now, to anybody, and follows it until it has ended. */
export function CheckGate({
  checkId,
  children,
}: {
  checkId: string;
  children: (check: CheckDetails) => ReactNode;
}) {
  // The interval is worked out from the latest data: 5000 ms while the check is active, `false`
  // once it isn't. Nothing is polled before the first data either. With a `staleTime` of 0 a
  // cached check counts as old at once, so opening the screen fetches it again.
  const { data, error, refetch } = useQuery(checkDetailsQuery(checkId), {
    refetchInterval: ({ state }) =>
      state.data && isCheckActive(state.data.status) ? CHECK_POLL : false,
    staleTime: 0,
  });
  // Data is tested before the error, so a poll that fails leaves the last known check on the
  // screen. The states below appear only while there is no data.
  if (data) return children(data);
  if (!error) return <ScreenStateLoading />;
  // Asking again wouldn't bring back a check that isn't there, so this case offers no retry,
  // unlike other errors.
  if (apiErrorIsNotFound(error)) return <ChecksNotFoundResult />;
  return <ScreenStateFailed onRetry={refetch} title={t('checks.details.failed')} />;
}
