import { actionErrorMarkShown, actionErrorReport } from '#/shared/action/actionErrorReport';
import { apiAnswerIsLost } from '#/shared/api/core/error/apiError';
import { mutationExecute } from '#/shared/api/core/query/mutationExecute';
import type { VerificationBody } from '../core/api/twoFaContract';
import { twoFaEmailResendMutation } from '../core/api/twoFaEmailResendMutation';
import { twoFaErrorIsPurpose } from './perform/twoFaErrors';
import type { TwoFaEmailOptions } from './perform/twoFaPerformTypes';

/**
 * For `onResend` of the flows: sends the code by e-mail. That none is on its way is said by the sheet
 * that asks for it, and that there is nothing to confirm by the form or action, whose flow ends.
 */
export function twoFaEmailSend(purpose: VerificationBody): Promise<void> {
  const sending = mutationExecute(twoFaEmailResendMutation(), purpose);
  sending.catch((error) => {
    if (twoFaErrorIsPurpose(error)) return;
    if (!apiAnswerIsLost(error)) actionErrorReport(error);
    actionErrorMarkShown(error);
  });
  return sending;
}

/** For the flows: the code by e-mail that confirms one operation on one object. */
export function twoFaEmailFor(purpose: VerificationBody): TwoFaEmailOptions {
  return { onResend: () => twoFaEmailSend(purpose), shouldSendInitially: true };
}
