import { useState } from 'react';
import { mutationExecute } from '#/shared/api/core/query/mutationExecute';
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
import { useTranslation } from '#/shared/localization/useTranslation';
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
import { autoInvestAction } from '../utils/autoInvestAction';
import {
  autoInvestCaptureEditError,
  autoInvestCaptureEditSubmit,
  autoInvestCaptureEditSuccess,
} from '../utils/autoInvestCapture';

async function planUpdate(plan: AutoInvestPlan, params: AutoInvestParams, start: () => Date) {
  try {
    await modalPresent(AutoInvestCreateConfirmModal, { params });
    autoInvestCaptureEditSubmit();
    await mutationExecute(autoInvestUpdateMutation(), {
      id: plan.externalId,
      params: { name: '', ...params, startDate: dateToSeconds(start()), status: plan.status },
    });
    autoInvestCaptureEditSuccess();
  } catch (error) {
    autoInvestCaptureEditError(error);
    throw error;
  }
}

function EditForm({ plan, settings }: { plan: AutoInvestPlan; settings: AutoInvestParams }) {
  const { t } = useTranslation();
  const navigation = useNavigation();
  const { name } = useRoute();
  const fiatToFiatRefuse = useFiatToFiatRefuse();
  // A plan that is read anew meanwhile leaves what the user has entered alone.
  const [schedule] = useState(() => scheduleOfPlan(settings.interval, plan));
  const [defaultValues] = useState(() =>
    autoInvestFormValues({ ...settings, name: plan.name }, schedule),
  );

  const form = useForm({
    defaultValues,
    validators: { onSubmit: autoInvestCreateSchema },
    onSubmit: async ({ value }) => {
      fiatToFiatRefuse(value);
      await planUpdate(plan, autoInvestFormParams(value, settings.direction), () =>
        scheduleStartDate(autoInvestFormSchedule(value), dateNow(), schedule),
      );
      toastSuccessShow(t('autoInvest.toast.changed'));
    },
    action: { ...autoInvestAction(), onDone: navigation.goBack },
  });

  return (
    <Screen testID={name}>
      <AutoInvestForm
        direction={settings.direction}
        form={form}
        saved={{
          isPaused: plan.status === AutoInvestPlanStatus.Paused,
          schedule,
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
  const { t } = useTranslation();
  const { params } = useRoute<'AutoInvestPlanEdit'>();
  const isLoggedIn = useIsLoggedIn();
  const features = useAppFeatures();
  const query = useQuery(autoInvestPlanDetailsQuery(params));

  if (!isLoggedIn) return <ScreenStateNotAuthorized Screen={Screen} />;
  if (featureIsDisabled(features.autoInvest)) {
    return <ScreenStateNotAvailable feature="autoInvest" Screen={Screen} />;
  }
  if (!query.data) {
    return <InvestAbsent failedTitle={t('autoInvest.planDetails.failed')} query={query} />;
  }
  const settings = autoInvestPlanParams(query.data);
  if (!settings) return <ScreenStateNotFound Screen={Screen} title={t('autoInvest.notFound')} />;
  return <EditForm plan={query.data} settings={settings} />;
}
