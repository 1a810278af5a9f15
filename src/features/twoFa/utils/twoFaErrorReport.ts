import { actionErrorReport, type OutcomeUnknownWords } from '#/shared/action/actionErrorReport';
import { toastErrorShow } from '#/shared/designSystem';
import { t } from '#/shared/localization/t';
import { PasskeyError } from './passkey/PasskeyError';
import { twoFaErrorIsCancelled } from './perform/twoFaErrorIsCancelled';

/** Tells the user why a protected operation failed; what they cancelled themselves needs no words. */
export function twoFaErrorReport(error: unknown, words?: OutcomeUnknownWords): void {
  if (twoFaErrorIsCancelled(error)) return;
  if (error instanceof PasskeyError) toastErrorShow(t(error.message));
  else actionErrorReport(error, words);
}
