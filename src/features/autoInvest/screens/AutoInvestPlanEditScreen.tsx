/*
 * Lets a user change a saved plan and sends the result after a confirmation. The screen loads the
 * plan and turns it into settings; EditForm fills the form from them and, on submit, measures the
 * edited schedule against the one in the record. An untouched schedule thereby keeps its rhythm,
 * while a changed one gets a new start. planUpdate confirms, sends and captures the outcome.
 */
import { mutationExecute } from '#/shared/api/core/query/mutationExecute';
import { recordRead } from '#/shared/api/core/query/recordRead';
import { useIsLoggedIn } from '#/shared/api/core/query/useIsLoggedIn';
import { useQuery } from '#/shared/api/core/query/useQuery';
import {
  FormSubmitButton,
  modalPresent,
  Screen,
  ScreenStateNotAuthorized,
  ScreenStateNotAvailable,
  ScreenStateNotFound,
  toastSuccessShow,
  useForm,
} from '#/shared/designSystem';
import { t } from '#/shared/localization/t';
import { useNavigation } from '#/shared/navigation/core/useNavigation';
import { useRoute } from '#/shared/navigation/core/useRoute';
import { featureIsDisabled } from '#/shared/other/features/featureStatus';
import { useAppFeatures } from '#/shared/other/features/useAppFeatures';
import { dateToSeconds } from '#/shared/time/date';
import { dateNow } from '#/shared/time/dateNow';
import { AutoInvestForm } from '../components/form/AutoInvestForm';
import { useFiatToFiatRefuse } from '../components/form/currencyFields';
import { AutoInvestCreateConfirmModal } from '../components/form/planModals';
import { InvestAbsent } from '../components/InvestFigures';
import {
  type AutoInvestParams,
  type AutoInvestPlan,
  autoInvestPlanDetailsQuery,
  autoInvestUpdateMutation,
} from '../core/api/autoInvestPlans';
import { AutoInvestPlanStatus } from '../core/autoInvestEnums';
import {
  autoInvestCreateSchema,
  autoInvestFormParams,
  autoInvestFormSchedule,
  autoInvestFormValues,
} from '../core/autoInvestForm';
import { autoInvestPlanParams } from '../core/autoInvestPlanParams';
import { scheduleOfPlan, scheduleStartDate } from '../core/autoInvestSchedule';
import {
  autoInvestCaptureEditError,
  autoInvestCaptureEditSubmit,
  autoInvestCaptureEditSuccess,
} from '../utils/autoInvestCapture';

/**
 * `start` is a function so that the date is worked out after the modal is confirmed. A date taken
 * before it could have passed by then.
 */
async function planUpdate(plan: AutoInvestPlan, params: AutoInvestParams, start: () => Date) {
  try {
    await modalPresent(AutoInvestCreateConfirmModal, { params });
    autoInvestCaptureEditSubmit();
    // The order of the spread matters: a name in `params` replaces the empty one, while the start
    // date and status come last and can't be replaced. The status is the record's own, so saving a
    // paused plan doesn't resume it.
    await mutationExecute(autoInvestUpdateMutation(), {
      id: plan.externalId,
      params: { name: '', ...params, startDate: dateToSeconds(start()), status: plan.status },
    });
    autoInvestCaptureEditSuccess();
  } catch (error) {
    autoInvestCaptureEditError(error);
    // Passed on so that the form doesn't show the toast or leave the screen after a failure.
    throw error;
  }
}

function EditForm({ plan, settings }: { plan: AutoInvestPlan; settings: AutoInvestParams }) {
  const navigation = useNavigation();
  const { name } = useRoute();
  const fiatToFiatRefuse = useFiatToFiatRefuse();
  // The form may work with a newer record than the one it opened with. If that record yields no
  // params, the settings from the opening stand in, so the helpers here have settings to work
  // with.
  const settingsOf = (now: AutoInvestPlan) => autoInvestPlanParams(now) ?? settings;
  // Reads the next purchase first, then the start or creation date, which gives the time and days
  // that the form shows.
  const scheduleOf = (now: AutoInvestPlan) => scheduleOfPlan(settingsOf(now).interval, now);

  const form = useForm({
    edits: {
      record: plan,
      read: recordRead(autoInvestPlanDetailsQuery(plan)),
      // The name is taken from the plan itself and laid over the settings.
      values: (now) =>
        autoInvestFormValues({ ...settingsOf(now), name: now.name }, scheduleOf(now)),
      setting: ['interval', 'time', 'dayOfWeek', 'dayOfMonth'],
      numbers: {
        names: ['amount', 'lowerPrice', 'upperPrice'],
        unit: (now) => {
          const { direction, giveCurrency, receiveCurrency } = settingsOf(now);
          return [direction, giveCurrency, receiveCurrency];
        },
      },
    },
    validators: { onSubmit: autoInvestCreateSchema },
    // `now` is the record that the form hands over at submit, and not a time. Direction, status
    // and saved schedule are all taken from it.
    onSubmit: async ({ record: now, value }) => {
      fiatToFiatRefuse(value);
      // Say an hourly plan was due at 10:00:45 and is confirmed at 10:05. With interval, hour and
      // minute untouched it goes on at 11:00:45; with the interval set to four hours it starts at
      // 10:00 tomorrow.
      await planUpdate(now, autoInvestFormParams(value, settingsOf(now).direction), () =>
        scheduleStartDate(autoInvestFormSchedule(value), dateNow(), scheduleOf(now)),
      );
      toastSuccessShow(t('autoInvest.toast.changed'));
    },
    action: { whereToLook: t('autoInvest.whereToLook'), onDone: navigation.goBack },
  });

  return (
    <Screen testID={name}>
      <AutoInvestForm
        direction={settings.direction}
        form={form}
        saved={{
          isPaused: plan.status === AutoInvestPlanStatus.Paused,
          schedule: scheduleOf(plan),
          source: plan.investPlans[0]?.balanceSource,
        }}
      />
      <Screen.ButtonContainer>
        <FormSubmitButton form={form} testID="Save" text={t('global.action.save')} />
      </Screen.ButtonContainer>
    </Screen>
  );
}

/** Changes a plan's amount, schedule, limits and name. */
export function AutoInvestPlanEditScreen() {
  const { params } = useRoute<'AutoInvestPlanEdit'>();
  const isLoggedIn = useIsLoggedIn();
  const features = useAppFeatures();
  const query = useQuery(autoInvestPlanDetailsQuery(params));

  if (!isLoggedIn) return <ScreenStateNotAuthorized />;
  if (featureIsDisabled(features.autoInvest)) {
    return <ScreenStateNotAvailable feature="autoInvest" />;
  }
  if (!query.data) {
    return <InvestAbsent failedTitle={t('autoInvest.planDetails.failed')} query={query} />;
  }
  // Settled before EditForm is mounted, because its fallback relies on settings that exist. A plan
  // that can't be expressed as params is shown as not found.
  const settings = autoInvestPlanParams(query.data);
  if (!settings) return <ScreenStateNotFound title={t('autoInvest.notFound')} />;
  return <EditForm plan={query.data} settings={settings} />;
}
