/*
 * Answers a press for a crypto card with one of three routes: the full KYC, the KYC onboarding of
 * one provider, or creating the account at once. The first two are early returns that capture
 * their click before they navigate. Creation gathers its context in one object, which the success
 * and the failure branch both use. useAction wraps the whole and supplies the pending state.
 */
import { useAction } from '#/shared/action/useAction';
import {
  CryptoCardAccountProvider,
  CryptoCardAccountStatus,
} from '#/shared/api/core/enums/cryptoCardEnums';
import { mutationExecute } from '#/shared/api/core/query/mutationExecute';
import { useNavigation } from '#/shared/navigation/core/useNavigation';
import { featureIsEnabled } from '#/shared/other/features/featureStatus';
import { useAppFeatures } from '#/shared/other/features/useAppFeatures';
import { cryptoCardAccountCreateMutation } from '../core/api/cryptoCardAccounts';
import {
  type CryptoCardCaptureAccountCreateLocation,
  CryptoCardCaptureGetCardClickAction,
  cryptoCardCaptureGetCardClick,
} from '../core/cryptoCardCapture';
import { useCryptoCardAccount } from '../core/useCryptoCardAccount';
import { cryptoCardAttemptReport } from './accountAttempt';
import { cryptoCardHandleAccountError } from './cryptoCardHandleAccountError';
import { cryptoCardAccountShow } from './openingNavigation';

const { AccountCreation, FullKyc, NewKyc } = CryptoCardCaptureGetCardClickAction;

/** Applies for the account of `currency`, or the current one. It tells its failures and never rejects. */
export function useCryptoCardGetAccount(
  location: CryptoCardCaptureAccountCreateLocation,
  currency?: string,
) {
  const navigation = useNavigation();
  const isVerified = featureIsEnabled(useAppFeatures().cryptoCard);
  const { account, provider } = useCryptoCardAccount(currency);
  const isWaiting = account?.status === CryptoCardAccountStatus.WaitList;
  const onSuccess = () => cryptoCardAccountShow(navigation, provider, { didJustCreate: true });

  const { isPending, run } = useAction(async () => {
    // An account on the waiting list skips both KYC branches and goes straight to creation.
    if (!isVerified && !isWaiting) {
      cryptoCardCaptureGetCardClick({ action: FullKyc, location });
      return navigation.navigate('CryptoCardKyc');
    }
    if (provider === CryptoCardAccountProvider.Brenholt && !isWaiting) {
      cryptoCardCaptureGetCardClick({ action: NewKyc, location });
      return navigation.navigate('CryptoCardKycOnboarding');
    }
    const attempt = { account, location, navigation, onSuccess, provider };
    // The error handler is the second argument of then, so it hears of a failed request but not of
    // something thrown in the success branch, when the account already exists.
    await mutationExecute(cryptoCardAccountCreateMutation(), { provider }).then(
      (created) => {
        cryptoCardCaptureGetCardClick({ action: AccountCreation, location });
        cryptoCardAttemptReport(attempt, { created });
        onSuccess();
      },
      (error) => cryptoCardHandleAccountError({ ...attempt, error, kycAction: 'navigate' }),
    );
  });
  // The wrapper drops the press event, so run gets no arguments.
  return { isPending, onPress: () => run() };
}
