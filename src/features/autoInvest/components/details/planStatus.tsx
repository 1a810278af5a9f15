// A plan's status, and the actions that change it.

import { useAction } from '#/shared/action/useAction';
import { mutationExecute } from '#/shared/api/core/query/mutationExecute';
import { queryInvalidateAll } from '#/shared/api/core/query/queryInvalidate';
import { recordRead } from '#/shared/api/core/query/recordRead';
import {
  BadgeDefault,
  type BadgeMember,
  BadgeSimple,
  BadgeSuccess,
  BadgeWarning,
  ButtonDeletePlain,
  type ButtonMember,
  ButtonPrimary,
  ButtonSecondary,
  ButtonSimple,
  type ButtonSize,
  confirmedCheck,
  ModalConfirm,
  type ModalProps,
  modalPresent,
  Row,
  RowSimple,
  toastSuccessShow,
} from '#/shared/designSystem';
import { t } from '#/shared/localization/t';
import { RunningTime } from '#/shared/time/RunningTime';
import {
  type AutoInvestPlan,
  autoInvestPlanDetailsQuery,
  autoInvestPlanStatusChangeMutation,
  autoInvestPlansQuery,
} from '../../core/api/autoInvestPlans';
import { AutoInvestPlanStatus } from '../../core/autoInvestEnums';
import { autoInvestPlanParams } from '../../core/autoInvestPlanParams';
import {
  autoInvestCaptureDetailsDeactivate,
  autoInvestCaptureDetailsPopupDeactivateError,
  autoInvestCaptureDetailsPopupDeactivateSuccess,
  autoInvestCaptureDetailsResumeError,
  autoInvestCaptureDetailsResumeSuccess,
} from '../../utils/autoInvestCapture';
import { AutoInvestCreateConfirmModal } from '../form/planModals';
import { InvestDeactivateSheet } from '../investSheets';

/**
 * Active and paused have looks of their own, and any other status falls back to the default badge.
 */
function getStatusBadge(status: AutoInvestPlanStatus): BadgeMember {
  if (status === AutoInvestPlanStatus.Active) return BadgeSuccess;
  return status === AutoInvestPlanStatus.Paused ? BadgeWarning : BadgeDefault;
}

export function AutoInvestStatusBadge({ status }: { status: AutoInvestPlanStatus }) {
  return <BadgeSimple Badge={getStatusBadge(status)} text={t(`autoInvest.status.${status}`)} />;
}

/**
 * Does no more than ask. The request is left to `planPause`, which waits for this sheet to
 * resolve.
 */
function AutoInvestPausePlanModal({ onReject, onResolve }: ModalProps) {
  return (
    <ModalConfirm
      confirmText={t('autoInvest.planDetails.pause')}
      onClose={onReject}
      onConfirm={() => onResolve()}
      testID="AutoInvestPausePlanModal"
      text={t('autoInvest.pause.text')}
      title={t('autoInvest.pause.title')}
    />
  );
}

/** `pnl` as it may be shown. */
type Figures = { plan: AutoInvestPlan; pnl: string };

/**
 * Shows the `pnl` of the payload and not `plan.pnl`, which would reveal a hidden balance. The
 * running time gets no end, as the plan is still going when this is asked.
 */
function AutoInvestDeactivatePlanModal({ payload, ...sheet }: ModalProps<Figures>) {
  return (
    <InvestDeactivateSheet {...sheet} testID="AutoInvestDeactivatePlanModal">
      <Row.Container backgroundColor="bgLayer2">
        <RowSimple text={payload.pnl} title={t('autoInvest.plans.pnl')} />
        <RowSimple
          text={<RunningTime start={payload.plan.createdAt} />}
          title={t('autoInvest.planDetails.runningTime')}
        />
      </Row.Container>
    </InvestDeactivateSheet>
  );
}

/**
 * All three actions write through here. Of the plan just its `externalId` is sent, along with the
 * status wanted.
 */
function statusChange({ externalId }: AutoInvestPlan, status: AutoInvestPlanStatus) {
  return mutationExecute(autoInvestPlanStatusChangeMutation(), { externalId, status });
}

/**
 * The user confirms the settings, the plan is read again, and the two are compared before it
 * becomes active. Reading it before the sheet opens would miss a change made while the sheet
 * stands open. A plan without params ends at once, with no sheet and no request.
 */
async function planResume(plan: AutoInvestPlan): Promise<void> {
  const params = autoInvestPlanParams(plan);
  if (!params) return;
  try {
    await modalPresent(AutoInvestCreateConfirmModal, { params });
    const now = await recordRead(autoInvestPlanDetailsQuery(plan))();
    // Its row in the list resumes it, too.
    void queryInvalidateAll(autoInvestPlansQuery);
    // Compares what the user has just confirmed with what the plan holds now, so it has to precede
    // the status change: if it throws, the plan isn't activated. The list is refreshed before
    // this, and so even when the comparison fails.
    confirmedCheck(params, autoInvestPlanParams(now));
    await statusChange(plan, AutoInvestPlanStatus.Active);
  } catch (error) {
    // Whatever rejects in the block is captured, the confirmation sheet included, then thrown on
    // so that `useAction` learns of it and the success toast is skipped.
    autoInvestCaptureDetailsResumeError(error);
    throw error;
  }
  toastSuccessShow(t('autoInvest.planDetails.toast.activated'));
  autoInvestCaptureDetailsResumeSuccess();
}

/**
 * A rejection of the sheet or the request goes straight to `useAction`, and the toast appears only
 * after both have succeeded.
 */
async function planPause(plan: AutoInvestPlan): Promise<void> {
  await modalPresent(AutoInvestPausePlanModal);
  await statusChange(plan, AutoInvestPlanStatus.Paused);
  toastSuccessShow(t('autoInvest.planDetails.toast.paused'));
}

/**
 * The intent is captured before the sheet opens, the outcome after the request. The sheet stands
 * outside the `try`, so turning it down isn't captured as a failed deactivation, whereas
 * `planResume` captures a rejection of its sheet.
 */
async function planDeactivate(figures: Figures): Promise<void> {
  const { plan } = figures;
  // These describe the plan as it was when the button was pressed, so the captures report the
  // status it had before and not `Inactive`.
  const { createdAt, pnl, status } = plan;
  autoInvestCaptureDetailsDeactivate({ status });
  await modalPresent(AutoInvestDeactivatePlanModal, figures);
  try {
    await statusChange(plan, AutoInvestPlanStatus.Inactive);
  } catch (error) {
    autoInvestCaptureDetailsPopupDeactivateError({ error, status });
    throw error;
  }
  toastSuccessShow(t('autoInvest.planDetails.toast.deactivated'));
  autoInvestCaptureDetailsPopupDeactivateSuccess({ pnl, status, time: String(createdAt) });
}

/**
 * `Button` replaces the default look, which is primary for resuming and secondary for pausing.
 */
type StatusButtonProps = {
  Button?: ButtonMember;
  plan: AutoInvestPlan;
  resumes?: boolean;
  size?: ButtonSize;
};

/** Pauses a plan, or `resumes` it. */
export function AutoInvestStatusButton({ Button, plan, resumes, size }: StatusButtonProps) {
  // `resumes` picks the action here and the look, test ID and text below, so they can't disagree.
  const { isPending, run } = useAction(resumes ? planResume : planPause, {
    whereToLook: t('autoInvest.whereToLook'),
  });
  return (
    <ButtonSimple
      Button={Button ?? (resumes ? ButtonPrimary : ButtonSecondary)}
      loading={isPending}
      onPress={() => run(plan)}
      size={size}
      testID={resumes ? 'Resume' : 'Pause'}
      text={t(resumes ? 'autoInvest.planDetails.resume' : 'autoInvest.planDetails.pause')}
    />
  );
}

/**
 * Takes the plan along with its `pnl` text, because the sheet shows that text as the caller
 * prepared it. Whether the plan can still be deactivated is for the caller to check before
 * rendering this.
 */
export function AutoInvestDeactivateButton(figures: Figures) {
  const { isPending, run } = useAction(planDeactivate, {
    whereToLook: t('autoInvest.whereToLook'),
  });
  return (
    <ButtonSimple
      Button={ButtonDeletePlain}
      loading={isPending}
      onPress={() => run(figures)}
      style={{ alignSelf: 'center' }}
      testID="Deactivate"
      text={t('autoInvest.planDetails.deactivate')}
    />
  );
}
