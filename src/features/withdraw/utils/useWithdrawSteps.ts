import { balancePopTo } from '#/features/balance/utils/balanceNavigation';
import type { EnrolledUser } from '#/features/twoFa/core/twoFaIsEnrolled';
import { twoFaPerformWithEmailStrict } from '#/features/twoFa/utils/perform/twoFaPerformWithEmailStrict';
import { twoFaEmailSend } from '#/features/twoFa/utils/twoFaEmailSend';
import { twoFaSubmit } from '#/features/twoFa/utils/twoFaSubmit';
import type { Action } from '#/shared/action/actionRun';
import { useIsInFrontGet } from '#/shared/action/useAction';
import { mutationExecute } from '#/shared/api/core/query/mutationExecute';
import { ModalClosedError, modalPresent } from '#/shared/designSystem';
import { t } from '#/shared/localization/t';
import type { Routes } from '#/shared/navigation/core/routes';
import { useNavigation } from '#/shared/navigation/core/useNavigation';
import { navigationWithReset } from '#/shared/navigation/utils/navigationWithReset';
import { WithdrawReviewModal, type WithdrawSummary } from '../components/WithdrawReviewModal';
import { type WithdrawDraft, withdrawConfirmMutation } from '../core/api/withdrawals';
import { useWithdrawBefore } from './useWithdrawBefore';

/** The steps of every withdrawal: `withdraw` is the work of a form or button, with its `action`. */
export function useWithdrawSteps(user: EnrolledUser) {
  const navigation = useNavigation();
  const isInFront = useIsInFrontGet();
  const { onBeforeWithdraw } = useWithdrawBefore();

  const withdraw = async (summary: WithdrawSummary, create: () => Promise<WithdrawDraft>) => {
    const draft = await onBeforeWithdraw(summary).then(create);
    if (!isInFront()) throw new ModalClosedError();
    await modalPresent(WithdrawReviewModal, { ...summary, ...draft });

    const { id, receive, type } = draft;
    await twoFaSubmit(() =>
      twoFaPerformWithEmailStrict(
        (twoFa) => mutationExecute(withdrawConfirmMutation(), { id, twoFa }),
        { user, shouldSendInitially: true, onResend: () => twoFaEmailSend({ type, typeId: id }) },
      ),
    );
    return { id, receive, ticker: summary.ticker };
  };

  const action: Action<Routes['WithdrawSuccess']> = {
    whereToLook: t('withdraw.whereToLook'),
    leadsTo: 'WithdrawSuccess',
    onDone: (params) =>
      navigationWithReset(navigation, { from: 'WithdrawalSelect', to: 'WithdrawSuccess', params }),
    // A form that stayed would invite a second withdrawal.
    onUnknown: () => balancePopTo(navigation, { type: 'main' }),
  };
  return { action, withdraw };
}
