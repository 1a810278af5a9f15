/*
 * Joins the parts of a withdrawal: the bonus check, the creation of a draft, the user's review,
 * and the confirmation with two-factor codes. `withdraw` hands these to `twoFaPay` as callbacks,
 * and the draft made by `create` feeds both review and confirmation. The confirmation's result has
 * the shape of the success screen's params, which `action` passes on when it navigates there.
 */
import { balancePopTo } from '#/features/balance/utils/balanceNavigation';
import type { EnrolledUser } from '#/features/twoFa/core/twoFaIsEnrolled';
import { twoFaPerformWithEmailStrict } from '#/features/twoFa/utils/perform/twoFaPerformWithEmailStrict';
import { twoFaEmailFor } from '#/features/twoFa/utils/twoFaEmailSend';
import { twoFaPay } from '#/features/twoFa/utils/twoFaPay';
import type { Action } from '#/shared/action/actionRun';
import { mutationExecute } from '#/shared/api/core/query/mutationExecute';
import { modalPresent } from '#/shared/designSystem';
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
  const { onBeforeWithdraw } = useWithdrawBefore();

  const withdraw = (summary: WithdrawSummary, create: () => Promise<WithdrawDraft>) =>
    twoFaPay({
      ask: () => onBeforeWithdraw(summary),
      prepare: create,
      // The draft's `fee` and `receive` come after the spread, so they win over any values of the
      // same name in the summary.
      review: ({ fee, receive }) => modalPresent(WithdrawReviewModal, { ...summary, fee, receive }),
      confirm: async ({ id, receive, type }) => {
        // The draft's `id` serves twice: the mutation confirms that withdrawal, and together with
        // `type` it tells which email belongs to it. Both must come from the same draft.
        await twoFaPerformWithEmailStrict(
          (twoFa) => mutationExecute(withdrawConfirmMutation(), { id, twoFa }),
          { user, ...twoFaEmailFor({ type, typeId: id }) },
        );
        // These are the params of `WithdrawSuccess`. The ticker is taken from the summary, the
        // rest from the draft.
        return { id, receive, ticker: summary.ticker };
      },
    });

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
