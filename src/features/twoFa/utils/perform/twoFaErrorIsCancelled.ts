import { ModalClosedError } from '#/shared/designSystem';
import { PasskeyError } from '../passkey/PasskeyError';

/** Whether the user ended a second-factor flow, which is neither shown nor reported as a failure. */
export function twoFaErrorIsCancelled(error: unknown): boolean {
  if (!error || error instanceof ModalClosedError) return true;
  return error instanceof PasskeyError && error.isUserCancelled();
}
