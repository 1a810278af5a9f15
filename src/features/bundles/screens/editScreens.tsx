// A plan is changed in the same two steps in which it was made.

import type { ReactNode } from 'react';
import { InvestAbsent } from '#/features/autoInvest/components/InvestFigures';
import { scheduleStartDate } from '#/features/autoInvest/core/autoInvestSchedule';
import { useAction } from '#/shared/action/useAction';
import { mutationExecute } from '#/shared/api/core/query/mutationExecute';
import { recordRead } from '#/shared/api/core/query/recordRead';
import { useIsLoggedIn } from '#/shared/api/core/query/useIsLoggedIn';
import { useQuery } from '#/shared/api/core/query/useQuery';
import { captureErrorMake } from '#/shared/capture/core/captureErrorMake';
import {
  modalPresent,
  recordFollow,
  ScreenStateNotAuthorized,
  toastSuccessShow,
} from '#/shared/designSystem';
import { t } from '#/shared/localization/t';
import { useFlowStart } from '#/shared/navigation/core/useFlowTyped';
import { useNavigation } from '#/shared/navigation/core/useNavigation';
import { useRoute } from '#/shared/navigation/core/useRoute';
import { dateToSeconds } from '#/shared/time/date';
import { dateNow } from '#/shared/time/dateNow';
import { BundlesAmountStep } from '../components/steps/BundlesAmountStep';
import { type BundleSchedule, BundlesScheduleStep } from '../components/steps/BundlesScheduleStep';
import { BundlesConfirmModal, type BundlesOrder } from '../components/steps/stepModals';
import {
  type BundlePlan,
  bundlesEditMutation,
  bundlesPlanDetailQuery,
} from '../core/api/bundlePlans';
import { bundlesPresetDetailQuery } from '../core/api/bundlePresets';
import { BundleStatus } from '../core/bundlesEnums';
import { bundlesScheduleOfPlan } from '../core/bundlesRules';
import {
  bundlesCaptureFrequency,
  bundlesCapturePlan,
  bundlesCapturePlanDetailsUpdate,
} from '../utils/bundlesCapture';
import { bundlesTickers } from '../utils/bundlesFormat';

/**
 * `children` is a function so that it runs only once there is a plan to give it.
 */
type PlanGateProps = { children: (plan: BundlePlan) => ReactNode; id: string };

/**
 * Both edit steps pass through here, so neither has to handle guests or a missing plan. Data that
 * is already there wins over a failed refresh. The function is called within this component's
 * render, after early returns, so it mustn't use hooks itself; it returns a component that does.
 */
function PlanGate({ children, id }: PlanGateProps) {
  const isLoggedIn = useIsLoggedIn();
  const query = useQuery(bundlesPlanDetailQuery({ id }));
  if (!isLoggedIn) return <ScreenStateNotAuthorized />;
  if (query.data) return children(query.data);
  return <InvestAbsent failedTitle={t('autoInvest.planDetails.failed')} query={query} />;
}

/**
 * An amount left as it was is passed on as undefined, and the second step then falls back to the
 * plan's. With a plan of '50', '50' gives undefined and '75' gives '75'. The comparison is of
 * strings, so '50.0' would count as a change.
 */
function BundlesEditStep1Content({ plan }: { plan: BundlePlan }) {
  const navigation = useNavigation();
  const preset = useQuery(bundlesPresetDetailQuery({ id: plan.bundleId })).data;
  return (
    <BundlesAmountStep
      currency={plan.quoteCurrency}
      initialAmount={plan.amount}
      onContinue={(amount) =>
        navigation.navigate('BundlesEditStep2', {
          amount: amount === plan.amount ? undefined : amount,
          bundleId: plan.id,
        })
      }
      preset={preset}
    />
  );
}

export function BundlesEditStep1Screen() {
  useFlowStart();
  const { bundleId } = useRoute<'BundlesEditStep1'>().params;
  return <PlanGate id={bundleId}>{(plan) => <BundlesEditStep1Content plan={plan} />}</PlanGate>;
}

/**
 * Asks for confirmation, sends the edit and captures how it ended. `start` is a function and not a
 * date, so that it is worked out after the modal closes, by the clock of that moment. If the modal
 * rejects, nothing is sent or captured.
 */
async function planSave(plan: BundlePlan, order: BundlesOrder, start: () => Date): Promise<void> {
  const { amount, interval } = order;
  await modalPresent(BundlesConfirmModal, order);
  // The `From` values are read from the plan handed in, so the caller has to pass it as it stood
  // before the edit.
  const event = {
    ...bundlesCapturePlan(plan),
    amountFrom: plan.amount,
    amountTo: amount,
    frequencyFrom: bundlesCaptureFrequency(plan.interval),
    frequencyTo: bundlesCaptureFrequency(interval),
  };
  try {
    const params = { amount, interval, startDate: dateToSeconds(start()) };
    await mutationExecute(bundlesEditMutation(), { id: plan.id, params });
  } catch (error) {
    bundlesCapturePlanDetailsUpdate({ ...event, error: captureErrorMake(error) });
    // Passed on so that the caller stops here: its success toast comes after this call and mustn't
    // follow a failed save.
    throw error;
  }
  bundlesCapturePlanDetailsUpdate({ ...event, error: null });
}

/**
 * The part of a plan that these steps can change. The opened plan and the newly read one both go
 * through this function, and `typed` below has the same two keys, so the three can be set side by
 * side. A new editable setting has to be added in both places.
 */
const settingsOf = (plan: BundlePlan) => ({
  amount: plan.amount,
  schedule: bundlesScheduleOfPlan(plan),
});

function BundlesEditStep2Content({ amount, plan }: { amount?: string; plan: BundlePlan }) {
  const navigation = useNavigation();
  const preset = useQuery(bundlesPresetDetailQuery({ id: plan.bundleId })).data;
  const saved = settingsOf(plan);
  const { bundle, id, quoteCurrency } = plan;
  // The title comes from the plan, so it is there even before the preset has loaded. The tickers
  // come from the preset, and the list is empty until then.
  const order = { presetTitle: bundle.title, quoteCurrency, tickers: bundlesTickers(preset) };
  const save = useAction(
    async (chosen: BundleSchedule) => {
      // `amount` is undefined if the first step left it alone, so the saved one takes its place.
      const typed = { amount: amount ?? saved.amount, schedule: chosen };
      const read = recordRead(bundlesPlanDetailQuery({ id }));
      const edited = { read, values: settingsOf };
      // What the user opened and what they typed are handed over with a way to read the plan
      // again. From here on `values` is what gets saved, not `chosen`, and `now` is a plan record,
      // not a time.
      const { record: now, values } = await recordFollow(edited, { opened: saved, typed });
      const { schedule } = values;
      const { interval } = schedule;
      // Events and the start date are based on `now` and not on the `plan` of this render. The
      // schedule it holds goes in as the third argument, beside the one to be saved.
      await planSave(now, { ...order, amount: values.amount, interval }, () =>
        scheduleStartDate(schedule, dateNow(), settingsOf(now).schedule),
      );
      toastSuccessShow(t('bundles.edit.success'));
    },
    {
      whereToLook: t('autoInvest.whereToLook'),
      // Goes back to the plan's screen and takes both steps off the stack, so that the back button
      // doesn't lead into an edit that is already done.
      onDone: () => navigation.popTo('BundlesPlanDetail', { bundleId: id }),
    },
  );
  return (
    <BundlesScheduleStep
      action={save}
      amount={amount ?? saved.amount}
      currency={quoteCurrency}
      presetTitle={bundle.title}
      saved={{ isPaused: plan.status === BundleStatus.Pause, schedule: saved.schedule }}
    />
  );
}

/**
 * `amount` is absent from the params when the first step didn't change it, and is passed on like
 * that; the content component fills it in.
 */
export function BundlesEditStep2Screen() {
  const { amount, bundleId } = useRoute<'BundlesEditStep2'>().params;
  return (
    <PlanGate id={bundleId}>
      {(plan) => <BundlesEditStep2Content amount={amount} plan={plan} />}
    </PlanGate>
  );
}
