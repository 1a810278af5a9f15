/*
 * Carries a drafted check through review and two-factor confirmation, then takes the user to the
 * result. `write` does the work and resolves with the new check's token, which `action` receives
 * in `onDone` to choose the next screen. Forms and buttons need both halves together, because
 * `write` itself never navigates. A second hook reports when the user steps back while writing.
 */
import { useEffect } from 'react';
import type { EnrolledUser } from '#/features/twoFa/core/twoFaIsEnrolled';
import { twoFaPerformWithEmailStrict } from '#/features/twoFa/utils/perform/twoFaPerformWithEmailStrict';
import { twoFaEmailFor } from '#/features/twoFa/utils/twoFaEmailSend';
import { twoFaPay } from '#/features/twoFa/utils/twoFaPay';
import { useWithdrawBefore } from '#/features/withdraw/utils/useWithdrawBefore';
import type { Action } from '#/shared/action/actionRun';
import { mutationExecute } from '#/shared/api/core/query/mutationExecute';
import { modalPresent, toastSuccessShow } from '#/shared/designSystem';
import { t } from '#/shared/localization/t';
import { useNavigation } from '#/shared/navigation/core/useNavigation';
import { useRoute } from '#/shared/navigation/core/useRoute';
import { navigationResetAbove } from '#/shared/navigation/utils/navigationWithReset';
import { type CheckReview, ChecksReviewConfirmModal } from '../components/ChecksReviewConfirmModal';
import { checkCreateConfirmMutation } from '../core/api/checks';
import {
  checksCaptureCreateFlowConfirm,
  checksCaptureCreateStepBackClick,
  checksCaptureFailure,
  checksCaptureType,
} from './checksCapture';

/** The end of writing a check: `write` is the work of a form or button, with its `action`. */
export function useCheckWrite(user: EnrolledUser) {
  const navigation = useNavigation();
  const { onBeforeWithdraw } = useWithdrawBefore();

  const write = async (review: CheckReview): Promise<string | undefined> => {
    const { amount, currency: ticker, isMaxAmount } = review;
    // Built once, so the success and failure events describe the check in the same way and differ
    // only in the id and the error.
    const event = { amount, isMaxAmount, ticker, type: checksCaptureType(review.type) };
    const { checkToken } = await twoFaPay({
      ask: () => onBeforeWithdraw({ amount, ticker }),
      prepare: () => modalPresent(ChecksReviewConfirmModal, review),
      // The same transaction id and type go into both the email request and the confirming
      // mutation, so the emailed code and the confirmation refer to one transaction.
      confirm: ({ transactionId: id, type }) => {
        const purpose = { type, typeId: id };
        return twoFaPerformWithEmailStrict(
          ({ code, passkey, totp }) =>
            mutationExecute(checkCreateConfirmMutation(), { ...purpose, code, id, passkey, totp }),
          { user, ...twoFaEmailFor(purpose) },
        );
      },
    }).catch(checksCaptureFailure(checksCaptureCreateFlowConfirm, { ...event, checkId: null }));
    // Reached only on success, since the failure handler above always throws. The raw token may be
    // passed here because the sender digests it.
    checksCaptureCreateFlowConfirm({ ...event, checkId: checkToken ?? null });
    return checkToken;
  };

  const listOpen = () =>
    navigationResetAbove(navigation, { anchors: ['Tabs'], to: 'ChecksDashboard' });
  const action: Action<string | undefined> = {
    whereToLook: t('checks.write.whereToLook'),
    leadsTo: ['ChecksOwnDetails', 'ChecksDashboard'],
    // The token can be missing even though the check was made. There is then no details screen to
    // open, so a toast reports the success and the list is shown.
    onDone: (checkId) => {
      if (checkId) {
        return navigationResetAbove(navigation, {
          anchors: ['ChecksDashboard', 'Tabs'],
          to: 'ChecksOwnDetails',
          params: { checkId },
        });
      }
      toastSuccessShow(t('checks.write.done'));
      listOpen();
    },
    // A form that stayed would invite a second check.
    onUnknown: listOpen,
  };

  return { action, write };
}

/** Reports the user's going back from a step of writing. */
export function useCheckStepBackCapture(): void {
  const navigation = useNavigation();
  const step = useRoute().name;
  // `addListener` returns its unsubscribe function, which the effect passes on as its cleanup.
  useEffect(
    () =>
      navigation.addListener('beforeRemove', ({ data: { action } }) => {
        // `beforeRemove` also fires when a stack reset removes the screen, as may happen once a
        // check is written. Without this test, finishing the flow could count as going back.
        if (action.type !== 'RESET') checksCaptureCreateStepBackClick({ step });
      }),
    [navigation, step],
  );
}
