/*
 * Lets a logged-in user take part of a flexible position back. The form checks the typed amount
 * against the loaded plan and hands it to `withdraw`, which sends the request, reports the outcome
 * and may turn the withdrawal into a close of the whole position. Whatever amount `withdraw`
 * returns feeds both the done text and the success screen. The validator, the rows and the field's
 * maximum all take the position from the same plan, so they agree with each other.
 */
import { useIsInFrontGet } from '#/shared/action/useAction';
import { apiErrorHasField, isApiError } from '#/shared/api/core/error/apiError';
import { mutationExecute } from '#/shared/api/core/query/mutationExecute';
import { useIsLoggedIn } from '#/shared/api/core/query/useIsLoggedIn';
import { useQuery } from '#/shared/api/core/query/useQuery';
import { balanceHide, useBalanceHidden } from '#/shared/currency/balance/useBalanceHidden';
import {
  FormFieldAmount,
  type FormHandle,
  FormSubmitButton,
  ModalClosedError,
  modalPresent,
  Row,
  RowSimple,
  Screen,
  ScreenStateNotAuthorized,
  SPACE,
  Text,
  useForm,
  useFormValue,
} from '#/shared/designSystem';
import { formatMoney } from '#/shared/localization/formatAmount';
import { t } from '#/shared/localization/t';
import { useNavigation } from '#/shared/navigation/core/useNavigation';
import { useRoute } from '#/shared/navigation/core/useRoute';
import { navigationWithReset } from '#/shared/navigation/utils/navigationWithReset';
import { Decimal } from '#/shared/other/decimal';
import { EarnPlanAbsent } from '../components/EarnPlanHead';
import { EarnFlexClosePlanSimpleModal } from '../components/flex/flexModals';
import {
  earnFlexActiveRead,
  earnFlexCloseInvestmentMutation,
  earnFlexWithdrawMutation,
} from '../core/api/earnFlexInvestments';
import { type EarnFlexPlan, earnFlexPlanQuery } from '../core/api/earnFlexPlans';
import { EarnFilterTabs } from '../core/EarnFilterTabs';
import { earnAmountRead } from '../core/earnOpenRules';
import { earnCaptureOutcome, earnCapturePlanUpdate } from '../utils/earnCapture';

const AMOUNT_DECIMALS = 8;

type Values = { amount: string; ticker: string };

/**
 * A plan that hasn't loaded and an empty amount both count as zero, so the position can be
 * computed before the query has answered.
 */
const positionOf = (plan: EarnFlexPlan | undefined) => new Decimal(plan?.amount || 0);

/** Gives what has come back: the whole position when the user has closed it instead. */
async function withdraw(plan: EarnFlexPlan, amount: string, isInFront: () => boolean) {
  const { ticker } = plan;
  const old = positionOf(plan);
  try {
    const request = mutationExecute(earnFlexWithdrawMutation(), { amount, ticker });
    // The new amount is worked out here, not read back: a position of 5 less a withdrawal of 2 is
    // reported as 3. A failure is thrown on after the report, so the catch below still gets the
    // original error.
    await earnCaptureOutcome(request, (error) =>
      earnCapturePlanUpdate({
        apr: plan.maxRate,
        autoSavings: plan.isAutoReinvest,
        autoSavingsUpdated: false,
        error,
        fundsAdded: false,
        fundsNewAmount: old.minus(amount).toFixed(),
        fundsOldAmount: old.toFixed(),
        fundsRedeemed: true,
        planId: plan.id,
        ticker,
      }),
    );
    return amount;
  } catch (error) {
    // The close is offered only for an exchange error that has the `minAmountLeft` field, and only
    // while the screen is in front. `isInFront` is a function because the answer is needed now,
    // after the request, and not as it was at submit. Any other error goes on to the form.
    if (!isApiError(error) || !apiErrorHasField(error, 'minAmountLeft') || !isInFront())
      throw error;
    // If this promise rejects, the function ends here and no close is sent.
    await modalPresent(EarnFlexClosePlanSimpleModal, { source: 'redeem' });
    // Asked before the close is sent, while there is still a position to read. This figure can be
    // newer than the plan passed in, which serves only when no amount comes back.
    const position = await earnFlexActiveRead(ticker)();
    await mutationExecute(earnFlexCloseInvestmentMutation(), { ticker });
    return position?.investedAmount ?? old.toFixed();
  }
}

function Remainder({ form, plan }: { form: FormHandle<Values>; plan: EarnFlexPlan }) {
  const { maybeHide } = useBalanceHidden();
  const typed = useFormValue(form, ({ values }) => earnAmountRead(values.amount));
  const position = positionOf(plan);
  // With a position of 10, typing 4 leaves 6. Typing 12 would give -2, so the result is held at 0
  // while the validator deals with the excess at submit.
  const left = Decimal.max(position.minus(typed || 0), 0);
  return (
    <Row.Container>
      <RowSimple
        text={maybeHide(formatMoney(position, plan.ticker))}
        title={t('earn.flex.withdrawal.position')}
      />
      <RowSimple
        text={maybeHide(formatMoney(left, plan.ticker))}
        title={t('earn.flex.withdrawal.left')}
      />
    </Row.Container>
  );
}

/** Takes a part of a flexible position back to the main balance. */
export function EarnFlexWithdrawalScreen() {
  const navigation = useNavigation();
  const isInFront = useIsInFrontGet();
  const isLoggedIn = useIsLoggedIn();
  const { name, params } = useRoute<'EarnFlexWithdrawal'>();
  const { ticker } = params;
  const query = useQuery(earnFlexPlanQuery({ ticker }));
  const plan = query.data;
  const position = positionOf(plan);

  // Gives a message, or undefined when the amount may be sent. The comparison is strict, so the
  // whole position passes: with 5 held, 5 is accepted and 5.1 is too much.
  const problemOf = (amount: string) => {
    if (!amount) return t('earn.flex.withdrawal.required');
    return position.lt(amount) ? t('earn.flex.withdrawal.tooMuch') : undefined;
  };

  const form = useForm({
    defaultValues: { amount: '', ticker },
    validators: {
      // Reads the amount with `earnAmountRead`, as the submit and the remainder do, so the value
      // checked is the value sent.
      onSubmit: ({ value }) => {
        const amount = problemOf(earnAmountRead(value.amount));
        return amount ? { fields: { amount } } : undefined;
      },
    },
    onSubmit: ({ value }) => {
      // The form is drawn only when there is a plan; this check also narrows the type for
      // `withdraw`.
      if (!plan) throw new ModalClosedError();
      return withdraw(plan, earnAmountRead(value.amount), isInFront);
    },
    action: {
      whereToLook: t('earn.whereToLook'),
      doneText: (amount) =>
        t('earn.closeSuccess.title', { amount: balanceHide(formatMoney(amount, ticker)) }),
      // The details go too: the plan may be gone.
      leadsTo: 'EarnClosePlanSuccess',
      // `amount` is what `withdraw` returned, not what was typed, so after a close it is the whole
      // position.
      onDone: (amount) =>
        navigationWithReset(navigation, {
          from: 'EarnPlanDetails',
          to: 'EarnClosePlanSuccess',
          params: { amount, ticker, type: EarnFilterTabs.Flex },
        }),
      onUnknown: navigation.goBack,
    },
  });
  // A close empties the position a moment before the screen is replaced.
  const isTouched = useFormValue(form, ({ values }) => Boolean(values.amount));

  // All hooks have run by this point. A return moved above one of them would change the order of
  // hooks between renders.
  if (!isLoggedIn) return <ScreenStateNotAuthorized />;
  // With a zero position, an empty field gives the absent state, while a typed 3 keeps the form
  // mounted so that its submit can finish.
  if (!plan || (position.isZero() && !isTouched)) {
    return <EarnPlanAbsent query={query} />;
  }
  return (
    <Screen testID={name}>
      <Screen.Content contentContainerStyle={{ gap: SPACE.m, paddingTop: SPACE.l }}>
        <FormFieldAmount
          form={form}
          label={t('earn.flex.withdrawal.amount', { ticker })}
          max={position}
          maxPrec={AMOUNT_DECIMALS}
          name="amount"
          testID="Earn/withdrawal/amount"
        />
        <Remainder form={form} plan={plan} />
        <Text color="textHint" variant="body-s">
          {t('earn.flex.withdrawal.hint', { min: formatMoney(plan.minInvestment, ticker) })}
        </Text>
      </Screen.Content>
      <Screen.ButtonContainer>
        <FormSubmitButton form={form} testID="Submit" text={t('earn.flex.withdraw')} />
      </Screen.ButtonContainer>
    </Screen>
  );
}
