import { authSetPinCountMutation } from '#/features/security/core/pin/authSetPinCountMutation';
import { authSetPinMutation } from '#/features/security/core/pin/authSetPinMutation';
import { mutationExecute } from '#/shared/api/core/query/mutationExecute';
import type { ApiSessionNotice } from '#/shared/api/core/session/apiSessionTypes';
import { captureException } from '#/shared/capture/core/captureRuntime';

/** Forgets the PIN when the user signed out. */
export function authNotifySessionEnd({ isSwitch }: ApiSessionNotice): void {
  if (isSwitch) return;
  mutationExecute(authSetPinMutation(), undefined).catch(captureException);
  mutationExecute(authSetPinCountMutation(), undefined).catch(captureException);
}
