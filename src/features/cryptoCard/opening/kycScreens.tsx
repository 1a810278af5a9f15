/*
 * Holds two screens that share one verification flow: one completes the identity check and then
 * opens the account, the other repeats the check for accounts that already exist. Both complete
 * the check through checkComplete and start over when the service has rejected it. The first
 * passes its other failures to remedy, which ends in the general account error handler. The second
 * creates nothing and chooses its view from the account statuses.
 */
import {
  CryptoCardAccountCreateErrorCode as Code,
  CryptoCardAccountProvider,
  CryptoCardAccountStatus,
} from '#/shared/api/core/enums/cryptoCardEnums';
import { isApiError } from '#/shared/api/core/error/apiError';
import { mutationExecute } from '#/shared/api/core/query/mutationExecute';
import { queryInvalidate } from '#/shared/api/core/query/queryInvalidate';
import { useIsLoggedIn } from '#/shared/api/core/query/useIsLoggedIn';
import { cryptoCardPopToDashboard } from '#/shared/appMode/cryptoCardNavigation';
import { CURRENCY_USD } from '#/shared/currency/core/currencyConstants';
import {
  ButtonSimple,
  modalPresent,
  ResultPending,
  ResultSuccess,
  ScreenStateNotAuthorized,
  ScreenStateResult,
} from '#/shared/designSystem';
import { t } from '#/shared/localization/t';
import { useNavigation } from '#/shared/navigation/core/useNavigation';
import { CryptoCardMaintenanceScreen } from '../components/cryptoCardStates';
import { cryptoCardAccountCreateMutation } from '../core/api/cryptoCardAccounts';
import {
  cryptoCardKycOnboardingCompleteMutation,
  cryptoCardKycSessionQuery,
} from '../core/api/cryptoCardOnboarding';
import { cryptoCardAccountStatusIsReverification } from '../core/cryptoCardAccountRules';
import { CryptoCardCaptureAccountCreateLocation } from '../core/cryptoCardCapture';
import {
  useCryptoCardAccount,
  useCryptoCardAccounts,
  useCryptoCardIsMaintenance,
} from '../core/useCryptoCardAccount';
import { CryptoCardServiceGate } from '../dashboard/CryptoCardGate';
import { cryptoCardAttemptFailureTell, cryptoCardAttemptReport } from './accountAttempt';
import { CryptoCardVerification } from './CryptoCardVerification';
import {
  type CryptoCardFailedAttempt,
  cryptoCardHandleAccountError,
} from './cryptoCardHandleAccountError';
import { CryptoCardTermsModal } from './openingModals';
import { cryptoCardAccountShow } from './openingNavigation';

const provider = CryptoCardAccountProvider.Brenholt;

function checkComplete() {
  return mutationExecute(cryptoCardKycOnboardingCompleteMutation(), undefined);
}

/**
 * Errors that didn't come from the API give undefined, which matches none of the codes below; in
 * remedy they fall through to the general handler.
 */
function codeOf(error: unknown) {
  return isApiError(error) ? error.data.code : undefined;
}

/** A check that the service has turned down is made again from its beginning. */
function checkRepeatIfRefused(error: unknown, restart: () => void): boolean {
  const code = codeOf(error);
  if (code !== Code.OnboardingRejected && code !== Code.OnboardingRejectedAlt) return false;
  // The session is invalidated before restart shows the verifier's page again, so the new check
  // doesn't rest on the session that was turned down.
  void queryInvalidate(cryptoCardKycSessionQuery());
  restart();
  return true;
}

type Onboarding = Omit<CryptoCardFailedAttempt, 'error' | 'kycAction'>;

/**
 * Chooses the next step for a failure of either the completion or the creation. Order matters: a
 * rejected check is caught first, since it needs a new check and not the general handler's answer,
 * which would lead to the dashboard.
 */
async function remedy(attempt: Onboarding, error: unknown, restart: () => void): Promise<void> {
  const { navigation, onSuccess } = attempt;
  const code = codeOf(error);
  if (checkRepeatIfRefused(error, restart)) {
    cryptoCardAttemptFailureTell(error);
  } else if (code === Code.OnboardingAutoRejected) {
    cryptoCardAttemptFailureTell(error);
    cryptoCardAccountShow(navigation, provider);
  } else if (code === Code.TermsNotAccepted && navigation.isFocused()) {
    // The refusal may have come from the completion itself, before any account was requested. The
    // modal therefore completes the check again between accepting the terms and creating the
    // account.
    const terms = { provider, shouldCreate: true, onBeforeCreate: checkComplete } as const;
    await modalPresent(CryptoCardTermsModal, terms).then(onSuccess, async (failure) => {
      // A failure in the modal can call for any of these remedies, so it goes through the same
      // choice again: a rejected check restarts, an existing account is shown. Closing the modal
      // does nothing more and leaves the completion button for another try.
      if (isApiError(failure)) await remedy(attempt, failure, restart);
    });
  } else if (code === Code.AccountAlreadyExists) {
    // An earlier press has opened it, and its answer was lost.
    cryptoCardAccountShow(navigation, provider);
  } else {
    await cryptoCardHandleAccountError({ ...attempt, error, kycAction: 'replace' });
  }
}

/** The identity check of the dollar account, which is then opened. */
export function CryptoCardKycOnboardingScreen() {
  const navigation = useNavigation();
  const isLoggedIn = useIsLoggedIn();
  const isMaintenance = useCryptoCardIsMaintenance();
  const { account } = useCryptoCardAccount(CURRENCY_USD);
  const location = CryptoCardCaptureAccountCreateLocation.KycOnboarding;
  const onSuccess = () => cryptoCardAccountShow(navigation, provider, { didJustCreate: true });
  const attempt = { account, location, navigation, onSuccess, provider };

  // If the completion fails, the creation is skipped and the error goes straight to remedy; a
  // failed creation arrives there too. The success handler is a sibling of remedy, so an error
  // thrown while showing the account isn't treated as a failed application.
  const complete = (restart: () => void) =>
    checkComplete()
      .then(() => mutationExecute(cryptoCardAccountCreateMutation(), { provider }))
      .then(
        (created) => {
          cryptoCardAttemptReport(attempt, { created });
          onSuccess();
        },
        (error) => remedy(attempt, error, restart),
      );

  if (!isLoggedIn) return <ScreenStateNotAuthorized />;
  if (isMaintenance) return <CryptoCardMaintenanceScreen />;
  return <CryptoCardVerification onComplete={complete} />;
}

/**
 * Every failure of the completion is told and caught here. Unless the check was rejected, the page
 * isn't restarted, so the user can press Continue and send the same check again.
 */
async function reverificationComplete(restart: () => void): Promise<void> {
  await checkComplete().catch((error) => {
    cryptoCardAttemptFailureTell(error, t('cryptoCard.opening.whereToLook'));
    checkRepeatIfRefused(error, restart);
  });
}

function Reverification() {
  const navigation = useNavigation();
  const statuses = (useCryptoCardAccounts().data ?? [])
    .map(({ status }) => status)
    .filter(cryptoCardAccountStatusIsReverification);
  // One account that still needs the check is enough to show it. With one pending and one not yet
  // pending the verifier appears; with only pending ones the waiting result does; with no
  // reverification status left, the success result.
  if (statuses.some((status) => status !== CryptoCardAccountStatus.KycReverificationPending))
    return <CryptoCardVerification onComplete={reverificationComplete} />;

  // The word is also part of the translation keys and the testID, so renaming a state means
  // changing those along with it.
  const state = statuses.length > 0 ? 'pending' : 'done';
  return (
    <ScreenStateResult
      Result={state === 'pending' ? ResultPending : ResultSuccess}
      testID={`CryptoCardKycReverification/${state}`}
      text={t(`cryptoCard.kyc.again.${state}.text`)}
      title={t(`cryptoCard.kyc.again.${state}.title`)}
    >
      <ButtonSimple
        onPress={() => cryptoCardPopToDashboard(navigation)}
        testID="GoToCard"
        text={t('cryptoCard.kyc.again.button')}
      />
    </ScreenStateResult>
  );
}

/** The same check with a new document; one serves all of the user's accounts. */
export function CryptoCardKycReverificationScreen() {
  // Passed as a function, so Reverification and its hooks start only when the gate calls it.
  return <CryptoCardServiceGate>{() => <Reverification />}</CryptoCardServiceGate>;
}
