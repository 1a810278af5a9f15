import { apiErrorShowToast } from '#/shared/api/core/error/apiErrorShowToast';
import { toastErrorShow } from '#/shared/designSystem';
import { t } from '#/shared/localization/t';
import { PasskeyError } from '../passkey/PasskeyError';
import { twoFaErrorIsPasskey, twoFaErrorIsTotp } from './twoFaErrors';

/** Shows an error of the factor itself. True when the user may try again. */
export function twoFaErrorShowToast(error: unknown): boolean {
  if (error instanceof PasskeyError) {
    if (!error.isUserCancelled()) toastErrorShow(t(error.message));
    return true;
  }
  if (!twoFaErrorIsPasskey(error) && !twoFaErrorIsTotp(error)) return false;
  apiErrorShowToast(error);
  return true;
}
