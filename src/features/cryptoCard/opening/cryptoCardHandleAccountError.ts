/*
 * Sorts a failed account application by its error and starts what can resolve it: the terms modal,
 * the identity check, the account's dashboard or an explanation. The failure is reported first,
 * and errors that didn't come from the API, or have no remedy here, are only told. A failure
 * inside the terms modal comes back through the same function, so one application can pass through
 * several remedies in turn.
 */
import type { CryptoCardAccountProvider } from '#/shared/api/core/enums/cryptoCardEnums';
import { apiOutcomeIsUnknown, isApiError } from '#/shared/api/core/error/apiError';
import { ModalClosedError, modalPresent } from '#/shared/designSystem';
import type { StackNavigation } from '#/shared/navigation/core/StackScreenOptions';
import {
  CryptoCardCaptureAccountCreateLocation,
  cryptoCardCaptureGetCardClick,
} from '../core/cryptoCardCapture';
import {
  type CryptoCardAccountAttempt,
  cryptoCardAttemptFailureTell,
  cryptoCardAttemptReport,
} from './accountAttempt';
import { CryptoCardKycErrorModal, CryptoCardTermsModal } from './openingModals';
import { cryptoCardAccountShow } from './openingNavigation';
import {
  cryptoCardAccountCreateErrorMake,
  cryptoCardCaptureGetClickActionFromError,
  CryptoCardAccountCreateError as Kind,
} from './openingRules';

const { WaitList } = CryptoCardCaptureAccountCreateLocation;

export type CryptoCardFailedAttempt = CryptoCardAccountAttempt & {
  error: unknown;
  /** How the verification screen is opened. */
  kycAction: 'navigate' | 'replace';
  navigation: StackNavigation;
  /** Goes on once the terms modal has opened the account. */
  onSuccess: () => void;
  provider: CryptoCardAccountProvider | undefined;
};

/** Every failed application ends here, and is led to its remedy. A user who has left is only told. */
export async function cryptoCardHandleAccountError(
  attempt: CryptoCardFailedAttempt,
): Promise<void> {
  const { error, kycAction, location, navigation, provider } = attempt;
  if (!provider) return;
  // Reported before the early returns below, so a wait-list request whose outcome is unknown is
  // still captured although the user hears nothing of it.
  cryptoCardAttemptReport(attempt, { error });
  // The wait list asks by itself, and nobody wonders what came of that.
  if (location === WaitList && apiOutcomeIsUnknown(error)) return;
  if (!isApiError(error)) return cryptoCardAttemptFailureTell(error);

  const kind = cryptoCardAccountCreateErrorMake(error.data);
  const action = cryptoCardCaptureGetClickActionFromError(kind);
  cryptoCardCaptureGetCardClick({ action, location });
  // The focus is read only now, after the request has ended, because the user may have moved on in
  // the meantime; opening a modal or screen would then interrupt something else.
  if (kind === Kind.Other || !navigation.isFocused()) return cryptoCardAttemptFailureTell(error);

  switch (kind) {
    case Kind.AcceptTerms:
      return termsAsk(attempt, provider);
    case Kind.KycTierUpdate:
      cryptoCardAttemptFailureTell(error);
      return navigation[kycAction]('Kyc', { targetFeature: 'cryptoCard' });
    case Kind.OnboardingRejected:
      return cryptoCardAccountShow(navigation, provider);
    default:
      // Reached by KycPass, KycInvalid and KycProofOfAddress. The modal isn't awaited, so the
      // caller's action ends while it is still open.
      void modalPresent(CryptoCardKycErrorModal, { kycError: error.data });
  }
}

function termsAsk(
  attempt: CryptoCardFailedAttempt,
  provider: CryptoCardAccountProvider,
): Promise<void> {
  // The two handlers stand side by side, so an error thrown by onSuccess isn't taken for a refusal
  // of the terms. Other failures need nothing more here, as the modal has already told them.
  return modalPresent(CryptoCardTermsModal, { provider, shouldCreate: true }).then(
    attempt.onSuccess,
    async (error) => {
      if (isApiError(error)) {
        // The rest of the attempt is kept, its location included, but the check is now opened with
        // navigate even if the first caller asked for replace.
        await cryptoCardHandleAccountError({ ...attempt, error, kycAction: 'navigate' });
      } else if (error instanceof ModalClosedError) {
        cryptoCardAttemptReport(attempt, { error: new Error('Terms not accepted') });
      }
    },
  );
}
