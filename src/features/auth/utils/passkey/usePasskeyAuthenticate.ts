import type { PasskeyAssertion, PasskeyChallenge } from '#/features/auth/core/api/authContract';
import { PasskeyError } from '#/features/twoFa/utils/passkey/PasskeyError';
import { passkeyAuthenticate } from '#/features/twoFa/utils/passkey/passkeyAuthenticate';
import { twoFaPerformWithPasskey } from '#/features/twoFa/utils/perform/twoFaPerformWithPasskey';
import { actionErrorReport } from '#/shared/action/actionErrorReport';
import { isApiError } from '#/shared/api/core/error/apiError';
import { toastErrorShow } from '#/shared/designSystem';
import type { Translator } from '#/shared/localization/t';
import { t } from '#/shared/localization/t';

/** Tells the user what went wrong; the caller only learns that there is no answer. */
function failureShow(error: unknown, t: Translator): never {
  if (isApiError(error)) {
    actionErrorReport(error);
  } else if (error instanceof PasskeyError && !error.isUserCancelled()) {
    toastErrorShow(t(error.message));
  }
  throw new Error('', { cause: error });
}

/** Has a passkey answer for the user. */
export function usePasskeyAuthenticate() {
  return {
    /** Signs the challenge that a sign-in was answered with. */
    handleLoginPasskeyAuthenticate: (challenge: PasskeyChallenge): Promise<PasskeyAssertion> =>
      passkeyAuthenticate(challenge).catch((error) => failureShow(error, t)),

    /** Signs a new challenge. */
    handlePasskeyAuthenticate: (): Promise<PasskeyAssertion> =>
      twoFaPerformWithPasskey(async ({ passkey }) => passkey as PasskeyAssertion).catch((error) =>
        failureShow(error, t),
      ),
  };
}
