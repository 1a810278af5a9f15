// Pausing, resuming and deactivating a plan.

import { InvestDeactivateSheet } from '#/features/autoInvest/components/investSheets';
import { useAction } from '#/shared/action/useAction';
import { mutationExecute } from '#/shared/api/core/query/mutationExecute';
import { recordRead } from '#/shared/api/core/query/recordRead';
import { captureErrorMake } from '#/shared/capture/core/captureErrorMake';
import {
  ButtonDeletePlain,
  ButtonPrimary,
  ButtonSecondary,
  ButtonSimple,
  confirmedCheck,
  Modal,
  ModalConfirm,
  type ModalProps,
  modalPresent,
  SPACE,
  toastSuccessShow,
} from '#/shared/designSystem';
import { t } from '#/shared/localization/t';
import {
  type BundlePlan,
  bundlesPlanDetailQuery,
  bundlesStatusChangeMutation,
} from '../../core/api/bundlePlans';
import type { BundlePreset } from '../../core/api/bundlePresets';
import { BundleStatus } from '../../core/bundlesEnums';
import {
  bundlesCapturePlan,
  bundlesCapturePlanStatusUpdate,
  bundlesCaptureStatus,
} from '../../utils/bundlesCapture';
import { bundlesTickers } from '../../utils/bundlesFormat';
import { BundlesConfirmModal } from '../steps/stepModals';
import { BundlesPlanSummary } from './planRows';

type OfPlan = { plan: BundlePlan };

/**
 * Confirming resolves the modal and closing it rejects, which is how statusChange tells the two
 * apart. The arrow around onResolve keeps whatever the confirm handler is given out of the result.
 */
function BundlesPausePlanModal({ onReject, onResolve, payload }: ModalProps<OfPlan>) {
  return (
    <ModalConfirm
      closeTestID="BundlesPauseCancel"
      closeText={t('bundles.pause.cancel')}
      confirmTestID="BundlesPauseConfirm"
      confirmText={t('bundles.pause.button')}
      onClose={onReject}
      onConfirm={() => onResolve()}
      testID="BundlesPausePlanModal"
    >
      <Modal.Title>{t('bundles.pause.title')}</Modal.Title>
      <Modal.Text style={{ marginBottom: SPACE.l }}>{t('bundles.pause.description')}</Modal.Text>
      <BundlesPlanSummary plan={payload.plan} />
    </ModalConfirm>
  );
}

/**
 * Only `payload` is used here; the remaining modal props, among them the handlers that settle the
 * promise, pass straight on to the shared sheet.
 */
function BundlesDeactivatePlanModal({ payload, ...sheet }: ModalProps<OfPlan>) {
  return (
    <InvestDeactivateSheet {...sheet} testID="BundlesDeactivatePlanModal">
      <BundlesPlanSummary plan={payload.plan} />
    </InvestDeactivateSheet>
  );
}

/**
 * What differs between the three changes. `confirm` has to reject in order to stop a change, and
 * `toast` is a translation key, not a finished text.
 */
type Change = { confirm: () => Promise<void>; status: BundleStatus; toast: string };

/**
 * The one path for pausing, resuming and deactivating: confirm, send, capture, then toast. If
 * confirming or sending rejects, the failure is captured with its error and no success toast
 * appears.
 */
async function statusChange(plan: BundlePlan, { confirm, status, toast }: Change): Promise<void> {
  // Built before anything is awaited, so statusFrom is taken from the plan as it was at the press.
  // Both outcomes spread this event and differ just in `error`.
  const event = {
    ...bundlesCapturePlan(plan),
    eventType: 'manual',
    statusFrom: bundlesCaptureStatus(plan.status),
    statusTo: bundlesCaptureStatus(status),
  } as const;
  try {
    // Has to come before the mutation: a rejection here jumps to the catch, and no status is sent.
    await confirm();
    await mutationExecute(bundlesStatusChangeMutation(), { id: plan.id, status });
  } catch (error) {
    bundlesCapturePlanStatusUpdate({ ...event, error: captureErrorMake(error) });
    // Thrown on so that useAction, which runs this function, learns of the failure; swallowed
    // here, the run would look like a success.
    throw error;
  }
  bundlesCapturePlanStatusUpdate({ ...event, error: null });
  toastSuccessShow(t(toast));
}

/**
 * `preset` serves just to name the tickers in the modal for resuming, and may be absent.
 */
type StatusButtonProps = OfPlan & { preset?: BundlePreset; resumes?: boolean };

/** Pauses a plan, or `resumes` it. */
export function BundlesStatusButton({ plan, preset, resumes }: StatusButtonProps) {
  const { isPending, run } = useAction(statusChange, { whereToLook: t('autoInvest.whereToLook') });
  const { amount, bundle, interval, quoteCurrency } = plan;
  const resume = {
    confirm: async () => {
      await modalPresent(BundlesConfirmModal, {
        amount,
        interval,
        presetTitle: bundle.title,
        quoteCurrency,
        tickers: bundlesTickers(preset),
      });
      // The plan is read anew once the user has agreed, since its amount or interval may have
      // changed in the meantime. The values from the modal are then set against the current ones:
      // had the user agreed to 50 while the plan now says 80, the check would get 50 and 80 as its
      // first pair. A throw in either step keeps the status change from being sent.
      const now = await recordRead(bundlesPlanDetailQuery(plan))();
      confirmedCheck([amount, interval], [now.amount, now.interval]);
    },
    status: BundleStatus.Active,
    toast: 'autoInvest.planDetails.toast.activated',
  };
  // Pausing reads nothing again: the modal's own promise is the whole confirmation.
  const pause = {
    confirm: () => modalPresent(BundlesPausePlanModal, { plan }),
    status: BundleStatus.Pause,
    toast: 'autoInvest.planDetails.toast.paused',
  };
  return (
    <ButtonSimple
      Button={resumes ? ButtonPrimary : ButtonSecondary}
      loading={isPending}
      onPress={() => run(plan, resumes ? resume : pause)}
      testID={resumes ? 'Resume' : 'Pause'}
      text={t(resumes ? 'autoInvest.planDetails.resume' : 'bundles.pause.button')}
    />
  );
}

/**
 * Runs the same statusChange through a useAction of its own, apart from the one in the status
 * button.
 */
export function BundlesDeactivateButton({ plan }: OfPlan) {
  const { isPending, run } = useAction(statusChange, { whereToLook: t('autoInvest.whereToLook') });
  const deactivate = {
    confirm: () => modalPresent(BundlesDeactivatePlanModal, { plan }),
    status: BundleStatus.Inactive,
    toast: 'bundles.toast.deactivated',
  };
  return (
    <ButtonSimple
      Button={ButtonDeletePlain}
      loading={isPending}
      onPress={() => run(plan, deactivate)}
      style={{ alignSelf: 'center' }}
      testID="Deactivate"
      text={t('autoInvest.planDetails.deactivate')}
    />
  );
}
