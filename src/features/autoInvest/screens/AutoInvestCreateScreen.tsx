/*
 * Collects a new plan's settings and creates the plan after the user confirms it. A press on the
 * button submits the form, which validates the values, refuses a fiat pair, offers the legal terms
 * if they aren't agreed, and hands params and schedule to planCreate. That asks for confirmation,
 * works out the first purchase and sends the request. An error thrown on the way is passed back to
 * the form, while a created plan replaces this screen with its success or details screen.
 */
import { useEffect, useEffectEvent, useState } from 'react';
import { useIsInFrontGet } from '#/shared/action/useAction';
import { ConvertDirection } from '#/shared/api/core/enums/marketEnums';
import { isApiError } from '#/shared/api/core/error/apiError';
import { mutationExecute } from '#/shared/api/core/query/mutationExecute';
import { useIsLoggedIn } from '#/shared/api/core/query/useIsLoggedIn';
import { useQuery } from '#/shared/api/core/query/useQuery';
import { CURRENCY_BTC, CURRENCY_STABLE } from '#/shared/currency/core/currencyConstants';
import { currencyListQuery } from '#/shared/currency/core/currencyListQuery';
import {
  type ButtonMember,
  ButtonPrimary,
  ButtonSimple,
  modalPresent,
  Screen,
  ScreenStateNotAvailable,
  useForm,
  useFormState,
} from '#/shared/designSystem';
import { t } from '#/shared/localization/t';
import { useNavigation } from '#/shared/navigation/core/useNavigation';
import { useRoute } from '#/shared/navigation/core/useRoute';
import { featureIsDisabled } from '#/shared/other/features/featureStatus';
import { useAppFeatures } from '#/shared/other/features/useAppFeatures';
import { dateToSeconds } from '#/shared/time/date';
import { dateNow } from '#/shared/time/dateNow';
import { AutoInvestForm } from '../components/form/AutoInvestForm';
import { useAutoInvestDelisting, useFiatToFiatRefuse } from '../components/form/currencyFields';
import {
  AutoInvestCreateConfirmModal,
  AutoInvestInsufficientFundsModal,
  AutoInvestLegalModal,
} from '../components/form/planModals';
import { autoInvestInfoQuery } from '../core/api/autoInvestOffer';
import { type AutoInvestParams, autoInvestCreatePlanMutation } from '../core/api/autoInvestPlans';
import { AutoInvestPlanCreateErrorCode, AutoInvestPlanStatus } from '../core/autoInvestEnums';
import {
  type AutoInvestFormValues,
  autoInvestFormParams,
  autoInvestFormSchedule,
  autoInvestFormValues,
  autoInvestNewSchema,
} from '../core/autoInvestForm';
import { type Schedule, scheduleOfNewPlan, scheduleStartDate } from '../core/autoInvestSchedule';
import {
  autoInvestCaptureConfirmPlan,
  autoInvestCaptureCreatePlanError,
  autoInvestCaptureCreatePlanSuccess,
  autoInvestCaptureInsufficientFundsError,
} from '../utils/autoInvestCapture';
import { useAutoInvestLogIn } from '../utils/autoInvestNavigation';

type AutoInvestCreateButtonProps = {
  Button?: ButtonMember;
  isPending: boolean;
  onPress: () => unknown;
};

/**
 * For a guest the press goes to the login instead of `onPress`, so the form isn't validated or
 * sent until someone is logged in. The test ID and text change with it.
 */
function AutoInvestCreateButton(props: AutoInvestCreateButtonProps) {
  const { Button = ButtonPrimary, isPending, onPress } = props;
  const isLoggedIn = useIsLoggedIn();
  const logIn = useAutoInvestLogIn();
  return (
    <ButtonSimple
      Button={Button}
      loading={isPending}
      onPress={isLoggedIn ? onPress : logIn}
      testID={isLoggedIn ? 'Create' : 'Login'}
      text={t(isLoggedIn ? 'autoInvest.create.button.create' : 'global.action.login')}
    />
  );
}

/**
 * The two currencies must differ, so a plan that buys CURRENCY_STABLE pays with CURRENCY_BTC and
 * others pay with CURRENCY_STABLE. Without a ticker in the route the plan buys CURRENCY_BTC.
 */
function valuesOfNewPlan(receiveCurrency = CURRENCY_BTC): AutoInvestFormValues {
  const giveCurrency = receiveCurrency === CURRENCY_STABLE ? CURRENCY_BTC : CURRENCY_STABLE;
  return autoInvestFormValues({ amount: '', giveCurrency, receiveCurrency }, scheduleOfNewPlan());
}

/**
 * Resolves to the created plan. `isInFront` is a function because the answer matters when the
 * request fails, not when it starts.
 */
async function planCreate(params: AutoInvestParams, schedule: Schedule, isInFront: () => boolean) {
  try {
    await modalPresent(AutoInvestCreateConfirmModal, { params });
    // The start is worked out after the confirmation, however long that stayed open. A daily plan
    // for 10:00 that is confirmed at 10:01 starts tomorrow, not a minute ago.
    const body = {
      ...params,
      startDate: dateToSeconds(scheduleStartDate(schedule, dateNow())),
    };
    autoInvestCaptureConfirmPlan(body);
    const plan = await mutationExecute(autoInvestCreatePlanMutation(), body);
    autoInvestCaptureCreatePlanSuccess(body);
    return plan;
  } catch (error) {
    // The `try` holds the modal too, so its rejection is captured here as well as a failed
    // request.
    autoInvestCaptureCreatePlanError(error);
    if (isApiError(error) && error.data.code === AutoInvestPlanCreateErrorCode.Balance) {
      autoInvestCaptureInsufficientFundsError();
      const ticker = params.giveCurrency;
      // Not awaited: the error below reaches the form without waiting for this modal to close. A
      // user who has moved to another screen isn't interrupted.
      if (isInFront()) void modalPresent(AutoInvestInsufficientFundsModal, { ticker });
    }
    // Without this the form would take the failure for a created plan and run `onDone` with
    // nothing.
    throw error;
  }
}

function CreateForm() {
  const navigation = useNavigation();
  const route = useRoute<'AutoInvestCreate'>();
  const info = useQuery(autoInvestInfoQuery());
  const isInFront = useIsInFrontGet();
  const fiatToFiatRefuse = useFiatToFiatRefuse();
  // Built once, on the first render. The suggested time is ten minutes from now, so building it
  // again would give other defaults on later renders.
  const [defaultValues] = useState(() => valuesOfNewPlan(route.params?.ticker));
  // Kept beside the form's values, not in them. The schema and autoInvestFormParams must both be
  // given the same direction, or an amount would be checked one way and sent another.
  const [direction, setDirection] = useState<ConvertDirection>(ConvertDirection.From);

  const form = useForm({
    defaultValues,
    validators: { onSubmit: autoInvestNewSchema(direction) },
    onSubmit: async ({ value }) => {
      fiatToFiatRefuse(value);
      // Should the exchange refuse for want of the terms, the next press can then offer them.
      if (info.isError) void info.refetch();
      // Compared with `false` on purpose: while the info is loading or has failed there is no
      // answer, and the plan goes on without the modal.
      if (info.data?.termsAgreed === false) await modalPresent(AutoInvestLegalModal);
      const params = autoInvestFormParams(value, direction);
      return planCreate(params, autoInvestFormSchedule(value), isInFront);
    },
    action: {
      whereToLook: t('autoInvest.whereToLook'),
      doneText: () => t('autoInvest.success.title'),
      leadsTo: ['AutoInvestSuccess', 'AutoInvestDetails'],
      // Both ways out use `replace`, so going back doesn't return to a filled form that could
      // create the plan twice. An answer without an ID or a status counts as a success.
      onDone: ({ externalId, status }) => {
        // One that doesn't run tells why itself.
        if (externalId && status && status !== AutoInvestPlanStatus.Active) {
          return navigation.replace('AutoInvestDetails', { externalId });
        }
        navigation.replace('AutoInvestSuccess', { externalId });
      },
      // The plan may exist: the list shows that, and the form waits beneath it.
      onUnknown: () => navigation.push('AutoInvestPlanList'),
    },
  });
  const { isSubmitting } = useFormState(form);

  // A boolean, so that a later refetch of the list with new data doesn't run the effect again.
  const hasCurrencies = useQuery(currencyListQuery()).data !== undefined;
  const delistingShow = useAutoInvestDelisting();
  // An effect event reads the latest `delistingShow` without being a dependency of the effect,
  // which therefore runs when the currencies arrive and not on each render.
  const openingDelistingShow = useEffectEvent(() =>
    delistingShow(defaultValues.receiveCurrency, defaultValues.giveCurrency),
  );
  useEffect(() => {
    if (hasCurrencies) void openingDelistingShow();
  }, [hasCurrencies]);

  return (
    <Screen testID={route.name}>
      <AutoInvestForm direction={direction} form={form} onDirectionChange={setDirection} />
      <Screen.ButtonContainer>
        <AutoInvestCreateButton isPending={isSubmitting} onPress={() => void form.handleSubmit()} />
      </Screen.ButtonContainer>
    </Screen>
  );
}

/** Sets up a plan. A guest may fill it in, and is asked to log in at the end. */
export function AutoInvestCreateScreen() {
  // Checked outside CreateForm, so that none of the form's hooks and queries start while the
  // feature is disabled.
  if (featureIsDisabled(useAppFeatures().autoInvest)) {
    return <ScreenStateNotAvailable feature="autoInvest" />;
  }
  return <CreateForm />;
}
