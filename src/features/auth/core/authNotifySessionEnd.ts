import { authPinForget } from '#/features/security/core/pin/authPinForget';
import { authPinQuery } from '#/features/security/core/pin/authPinQuery';
import { pinIsKnownAbsent } from '#/features/security/core/pin/pinLock';
import { apiLogoutOwe } from '#/shared/api/core/http/apiLogoutOwed';
import { queryGet } from '#/shared/api/core/query/queryGet';
import { isLoggedIn } from '#/shared/api/core/session/apiSession';
import type { ApiSessionNotice } from '#/shared/api/core/session/apiSessionTypes';

/** Forgets the PIN when the user signed out. */
export async function authNotifySessionEnd({ isSwitch }: ApiSessionNotice): Promise<void> {
  if (isSwitch) return;
  // An answer for a guest doesn't prove that the session is over, and it must not outlive its PIN.
  if (!isLoggedIn() && !pinIsKnownAbsent(queryGet(authPinQuery()))) apiLogoutOwe();
  await authPinForget();
}
