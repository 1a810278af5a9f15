import { authPinQuery } from '#/features/security/core/pin/authPinQuery';
import { authSetPinCountMutation } from '#/features/security/core/pin/authSetPinCountMutation';
import { authSetPinMutation } from '#/features/security/core/pin/authSetPinMutation';
import { pinIsKnownAbsent } from '#/features/security/core/pin/pinLock';
import { apiLogoutOwe } from '#/shared/api/core/http/apiLogoutOwed';
import { mutationExecute } from '#/shared/api/core/query/mutationExecute';
import { queryGet } from '#/shared/api/core/query/queryGet';
import { isLoggedIn } from '#/shared/api/core/session/apiSession';
import type { ApiSessionNotice } from '#/shared/api/core/session/apiSessionTypes';
import { captureException } from '#/shared/capture/core/captureRuntime';

/** Forgets the PIN when the user signed out. */
export function authNotifySessionEnd({ isSwitch }: ApiSessionNotice): void {
  if (isSwitch) return;
  // An answer for a guest doesn't prove that the session is over, and it must not outlive its PIN.
  if (!isLoggedIn() && !pinIsKnownAbsent(queryGet(authPinQuery()))) apiLogoutOwe();
  mutationExecute(authSetPinMutation(), undefined).catch(captureException);
  mutationExecute(authSetPinCountMutation(), undefined).catch(captureException);
}
