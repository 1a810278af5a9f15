// From a basket to a plan: the amount, the schedule, the result.

import { InvestAbsent } from '#/features/autoInvest/components/InvestFigures';
import { scheduleStartDate } from '#/features/autoInvest/core/autoInvestSchedule';
import { balancePopTo } from '#/features/balance/utils/balanceNavigation';
import { useAction } from '#/shared/action/useAction';
import { mutationExecute } from '#/shared/api/core/query/mutationExecute';
import { useIsLoggedIn } from '#/shared/api/core/query/useIsLoggedIn';
import { useQuery } from '#/shared/api/core/query/useQuery';
import { captureErrorMake } from '#/shared/capture/core/captureErrorMake';
import { CURRENCY_STABLE } from '#/shared/currency/core/currencyConstants';
import {
  ButtonSecondary,
  ButtonSimple,
  modalPresent,
  ResultSuccess,
  ScreenStateNotAuthorized,
  ScreenStateResult,
} from '#/shared/designSystem';
import { t } from '#/shared/localization/t';
import { useFlowStart } from '#/shared/navigation/core/useFlowTyped';
import { useNavigation } from '#/shared/navigation/core/useNavigation';
import { useRoute } from '#/shared/navigation/core/useRoute';
import { navigationWithReset } from '#/shared/navigation/utils/navigationWithReset';
import { dateToSeconds } from '#/shared/time/date';
import { dateNow } from '#/shared/time/dateNow';
import { BundlesAmountStep } from '../components/steps/BundlesAmountStep';
import { type BundleSchedule, BundlesScheduleStep } from '../components/steps/BundlesScheduleStep';
import { BundlesConfirmModal, BundlesTermsModal } from '../components/steps/stepModals';
import { bundlesCreateMutation, bundlesTermsQuery } from '../core/api/bundlePlans';
import { type BundlePreset, bundlesPresetDetailQuery } from '../core/api/bundlePresets';
import { BundleStatus } from '../core/bundlesEnums';
import {
  bundlesCaptureCreatePlanClick,
  bundlesCaptureCreatePlanConfirm,
  bundlesCaptureFrequency,
} from '../utils/bundlesCapture';
import { bundlesTickers } from '../utils/bundlesFormat';

/**
 * Passes on only the amount and the preset's id, not the preset itself; the second step reads that
 * again through the same query. The hooks stand above the returns for guests and for missing data,
 * so that their order doesn't change between renders.
 */
export function BundlesCreateStep1Screen() {
  useFlowStart();
  const navigation = useNavigation();
  const isLoggedIn = useIsLoggedIn();
  const { presetId } = useRoute<'BundlesCreateStep1'>().params;
  const query = useQuery(bundlesPresetDetailQuery({ id: presetId }));
  if (!isLoggedIn) return <ScreenStateNotAuthorized />;
  if (!query.data) return <InvestAbsent failedTitle={t('bundles.preset.failed')} query={query} />;
  return (
    <BundlesAmountStep
      currency={CURRENCY_STABLE}
      onContinue={(amount) => navigation.navigate('BundlesCreateStep2', { amount, presetId })}
      preset={query.data}
    />
  );
}

/**
 * The amount is a string from the route param to the mutation, so it isn't rounded on the way by a
 * floating-point number.
 */
type Draft = { amount: string; isApproved: boolean; preset: BundlePreset };

/**
 * Runs in a fixed order: the click event, the terms if they aren't approved yet, the confirmation,
 * the request, and the event with its outcome. Both modals are awaited outside the `try`, so if
 * one rejects, no plan is requested and no outcome is captured.
 */
async function planCreate({ amount, isApproved, preset }: Draft, schedule: BundleSchedule) {
  const { interval } = schedule;
  // `frequency` is null for intervals that analytics has no word for. Both events share this
  // object, so a click and its outcome carry the same choice.
  const choice = { amount, frequency: bundlesCaptureFrequency(interval), presetId: preset.id };
  bundlesCaptureCreatePlanClick({ ...choice, error: null, step: 'frequency' });
  if (!isApproved) await modalPresent(BundlesTermsModal);
  await modalPresent(BundlesConfirmModal, {
    amount,
    interval,
    presetTitle: preset.title,
    quoteCurrency: CURRENCY_STABLE,
    tickers: bundlesTickers(preset),
  });
  // The preset's id goes in twice, as `bundleId` here and as `presetId` from `choice`. The id of
  // the new plan travels apart from them, as `planId`.
  const event = { ...choice, bundleId: preset.id };
  try {
    // The start date is worked out here, after the modals, and so counts from the moment of the
    // request, however long the user spent reading.
    const plan = await mutationExecute(bundlesCreateMutation(), {
      amount,
      bundleId: preset.id,
      interval,
      name: preset.title,
      startDate: dateToSeconds(scheduleStartDate(schedule, dateNow())),
    });
    // The answer may lack an id; null then keeps the field in the event.
    bundlesCaptureCreatePlanConfirm({ ...event, error: null, planId: plan.id ?? null });
    return plan;
  } catch (error) {
    bundlesCaptureCreatePlanConfirm({ ...event, error: captureErrorMake(error), planId: null });
    // Without this the promise would resolve to undefined, and the action couldn't tell a failure
    // from a plan that was made.
    throw error;
  }
}

/**
 * Apart from the screen because its hooks need a loaded preset, and the screen returns early
 * without one.
 */
function CreateSchedule({ amount, preset }: Omit<Draft, 'isApproved'>) {
  const navigation = useNavigation();
  // Counts as not approved until the terms query has answered, and also if it fails. In doubt the
  // user is asked once more, and the terms aren't skipped.
  const isApproved = useQuery(bundlesTermsQuery()).data?.approved ?? false;
  const create = useAction(
    (schedule: BundleSchedule) => planCreate({ amount, isApproved, preset }, schedule),
    {
      whereToLook: t('autoInvest.whereToLook'),
      doneText: () => t('bundles.success.title'),
      leadsTo: ['BundlesSuccess', 'BundlesPlanDetail'],
      // An answer with an id and a status other than active goes to the plan's own screen. An
      // active one goes to the success screen, and so does one that lacks the id or the status;
      // there `bundleId` may be undefined. Both targets are listed in `leadsTo`, so a third would
      // belong there too.
      onDone: ({ id: bundleId, status }) => {
        const from = 'BundlesCreateStep1';
        // One that doesn't run tells why itself.
        if (bundleId && status && status !== BundleStatus.Active) {
          const to = 'BundlesPlanDetail';
          return navigationWithReset(navigation, { from, to, params: { bundleId } });
        }
        navigationWithReset(navigation, { from, to: 'BundlesSuccess', params: { bundleId } });
      },
      // The plan may exist: the list shows that, and the steps wait beneath it.
      onUnknown: () => navigation.push('BundlesHome', { initialTab: 'myPlans' }),
    },
  );
  return (
    <BundlesScheduleStep
      action={create}
      amount={amount}
      currency={CURRENCY_STABLE}
      presetTitle={preset.title}
    />
  );
}

/**
 * The amount comes from the first step through the route. The preset is queried again by id, so
 * this step can load, fail or meet a logged-out user by itself.
 */
export function BundlesCreateStep2Screen() {
  const isLoggedIn = useIsLoggedIn();
  const { amount, presetId } = useRoute<'BundlesCreateStep2'>().params;
  const query = useQuery(bundlesPresetDetailQuery({ id: presetId }));
  if (!isLoggedIn) return <ScreenStateNotAuthorized />;
  if (!query.data) return <InvestAbsent failedTitle={t('bundles.preset.failed')} query={query} />;
  return <CreateSchedule amount={amount} preset={query.data} />;
}

export function BundlesSuccessScreen() {
  const navigation = useNavigation();
  const {
    name,
    params: { bundleId },
  } = useRoute<'BundlesSuccess'>();
  // `bundleId` is the id of the new plan here, and may be missing; the list of the user's plans
  // then stands in for the plan's screen. `replace` takes the success screen off the stack, so
  // going back from the plan doesn't show it again.
  const planOpen = () =>
    bundleId
      ? navigation.replace('BundlesPlanDetail', { bundleId })
      : navigation.replace('BundlesHome', { initialTab: 'myPlans' });
  return (
    <ScreenStateResult
      Result={ResultSuccess}
      testID={name}
      text={t('bundles.success.description')}
      title={t('bundles.success.title')}
    >
      <ButtonSimple
        onPress={planOpen}
        testID="BundlesSuccessViewPlan"
        text={t('bundles.success.button.viewPlan')}
      />
      <ButtonSimple
        Button={ButtonSecondary}
        onPress={() => balancePopTo(navigation, { type: 'main' })}
        testID="BundlesSuccessBalance"
        text={t('bundles.success.button.goToBalance')}
      />
    </ScreenStateResult>
  );
}
