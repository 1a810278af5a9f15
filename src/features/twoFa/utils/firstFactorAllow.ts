import { pinConfirm } from '#/features/security/utils/pin/pinConfirm';
import { ModalClosedError } from '#/shared/designSystem';
import { twoFaIsEnrolled } from '../core/twoFaIsEnrolled';

/**
 * The first second factor is added without another one, and confirms withdrawals from then on: the
 * app's PIN, where there is one, keeps it from whoever has found the phone unlocked.
 */
export async function firstFactorAllow(user: Parameters<typeof twoFaIsEnrolled>[0]): Promise<void> {
  if (!twoFaIsEnrolled(user) && !(await pinConfirm())) throw new ModalClosedError();
}
