import { mutationExecute } from '#/shared/api/core/query/mutationExecute';
import { formErrorMarkShown, formErrorReport } from '#/shared/designSystem';
import type { VerificationBody } from '../core/api/twoFaContract';
import { twoFaEmailResendMutation } from '../core/api/twoFaEmailResendMutation';

/**
 * For `onResend` of the flows: sends the code by e-mail and tells the user when that fails. Whoever
 * waits for it learns of the failure too; nobody needs to.
 */
export function twoFaEmailSend(purpose: VerificationBody): Promise<void> {
  const sending = mutationExecute(twoFaEmailResendMutation(), purpose);
  sending.catch((error) => {
    formErrorReport(error);
    formErrorMarkShown(error);
  });
  return sending;
}
