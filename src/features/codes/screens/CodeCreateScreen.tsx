/*
 * Creates a code for one currency, from the ticker in the route to the screen that shows the
 * result. The currency and the spendable balance are loaded first, and the form appears only if
 * this user may create codes in that currency. Submitting asks the checks before a withdrawal,
 * sends the creation and confirms it with the second factor. The answer is then completed with
 * what the form knows. If it holds the code, that code is shown, and otherwise the user is led to
 * the list.
 */
import { View } from 'react-native';
import { z } from 'zod';
import { InfoView } from '#/features/balance/components/transfer/transferControls';
import { codeCanBeCreatedWithCurrency } from '#/features/balance/core/codeCreation';
import { RateUsFlow } from '#/features/rateUs/core/rateUsFlow';
import { rateUsSuccessReport } from '#/features/rateUs/utils/rateUsPrompt';
import { twoFaPerformWithEmailLax } from '#/features/twoFa/utils/perform/twoFaPerformWithEmailLax';
import { twoFaEmailFor } from '#/features/twoFa/utils/twoFaEmailSend';
import { twoFaPay } from '#/features/twoFa/utils/twoFaPay';
import {
  useWithdrawBlock,
  WithdrawCryptoBlockAlert,
} from '#/features/withdraw/components/withdrawObstacles';
import { useWithdrawBefore } from '#/features/withdraw/utils/useWithdrawBefore';
import { keyboardDismiss } from '#/platform/keyboard';
import { recordFill } from '#/shared/api/core/answers/recordsWhole';
import { mutationExecute } from '#/shared/api/core/query/mutationExecute';
import type { ApiUser } from '#/shared/api/core/session/apiSettingsTypes';
import { FormBalanceGapAlert } from '#/shared/currency/balance/BalanceGapAlert';
import { BALANCE_PAYERS } from '#/shared/currency/balance/balancePayer';
import { useBalanceHidden } from '#/shared/currency/balance/useBalanceHidden';
import { useBalanceSpendable } from '#/shared/currency/balance/useBalanceSpendable';
import type { CurrencyMeta } from '#/shared/currency/core/currencyMeta';
import { useCurrencyMeta } from '#/shared/currency/core/useCurrencyMeta';
import { TransactionDescriptionTextAreaField } from '#/shared/currency/description/TransactionDescriptionTextAreaField';
import { transactionDescriptionValidate } from '#/shared/currency/description/transactionDescription';
import {
  ButtonInfo,
  ButtonPlainPrimary,
  ButtonSimple,
  CurrencyIcon,
  FormFieldAmount,
  FormFieldInputArea,
  FormFieldInputPassword,
  FormSubmitButton,
  MODAL_CLOSE_DURATION,
  modalPresent,
  ResultInfo,
  Row,
  RowToggle,
  Screen,
  ScreenStateFailed,
  ScreenStateLoading,
  ScreenStateResult,
  SPACE,
  toastSuccessShow,
  useForm,
  useFormField,
} from '#/shared/designSystem';
import { transactionDescriptionIsRequired } from '#/shared/env/utils/envRegion';
import { t } from '#/shared/localization/t';
import { NavigationHeader } from '#/shared/navigation/components/NavigationHeader';
import { useNavigation } from '#/shared/navigation/core/useNavigation';
import { useRoute } from '#/shared/navigation/core/useRoute';
import { navigationWithReset } from '#/shared/navigation/utils/navigationWithReset';
import { InfoModal } from '#/shared/other/components/modal/InfoModal';
import { convertDecimal } from '#/shared/other/core/convertDecimal';
import { sleep } from '#/shared/other/core/sleep';
import { Decimal } from '#/shared/other/decimal';
import { dateToSeconds } from '#/shared/time/date';
import { dateNow } from '#/shared/time/dateNow';
import { CodesGate } from '../components/CodesGate';
import {
  type CodeCreateRequest,
  type CodeRecord,
  codeCreateConfirmMutation,
  codeCreateMutation,
} from '../core/api/codes';
import { CodeStatus } from '../core/codesEnums';
import { codeAmountFormat, codesListShowAll } from '../utils/codesAction';

const DESCRIPTION_LENGTH_MAX = 200;
/**
 * The two ends are kept in different places: the schema refuses a password that is too short,
 * while the input itself stops at the maximum.
 */
const PASSWORD_LENGTH = { min: 6, max: 64 };

function codeCreateHandlePress() {
  return modalPresent(InfoModal, {
    title: t('codes.info.title'),
    description: t('codes.info.text'),
  });
}

function InfoButton() {
  return (
    <ButtonInfo
      Button={ButtonPlainPrimary}
      onPress={codeCreateHandlePress}
      testID="CodeCurrency/header/Info"
    />
  );
}

/**
 * Built anew for the balance it is given, as the upper limit is part of the rules. With '10'
 * spendable, '10' passes, '10.01' is refused for lack of balance, and '0' is refused as missing.
 */
function schemaMake(spendable: string) {
  return z
    .object({
      amount: z.string(),
      hasPassword: z.boolean(),
      password: z.string(),
      hasDescription: z.boolean(),
      description: z.string().superRefine(transactionDescriptionValidate),
    })
    .superRefine(({ amount: text, hasPassword, password }, context) => {
      // The path ties a message to one input, so that errors of amount and password can show at
      // the same time, each in its place.
      const refuse = (field: string, message: string) =>
        context.addIssue({ code: 'custom', message, path: [field] });
      const amount = convertDecimal(text);
      // Text that converts to no number fails this test too, because a missing value isn't greater
      // than 0. The next branch can therefore count on a number.
      if (!amount?.gt(0)) refuse('amount', 'validation.required');
      else if (amount.gt(spendable)) refuse('amount', 'validation.notEnoughBalance');
      // A password behind a toggle that is off isn't measured. With the toggle on, five characters
      // are refused and six pass. This message is translated here because it carries the number.
      if (hasPassword && password.length < PASSWORD_LENGTH.min)
        refuse('password', t('validation.lengthMin', { value: PASSWORD_LENGTH.min }));
    });
}

type CodeFormProps = { currency: CurrencyMeta; spendable: string; user: ApiUser };

function CodeForm({ currency, spendable, user }: CodeFormProps) {
  const { decimal, image, name, ticker } = currency;
  const navigation = useNavigation();
  const { maybeHide } = useBalanceHidden();
  const { onBeforeWithdraw } = useWithdrawBefore();
  // When set, this both shows the alert and disables the submit button; the fields stay open for
  // editing.
  const block = useWithdrawBlock(currency);
  // Decides the starting value of hasDescription, whether its toggle is shown, and which of the
  // two inputs edits the text.
  const isDescriptionRequired = transactionDescriptionIsRequired();

  const create = (request: CodeCreateRequest) =>
    twoFaPay({
      // The checks get the whole request, so they see the same amount and ticker that are sent
      // afterwards.
      ask: () => onBeforeWithdraw(request),
      prepare: () => mutationExecute(codeCreateMutation(), request),
      confirm: ({ id, type }) => {
        // One pair serves both the confirmation and the e-mail of the second factor, so the two
        // refer to the same creation. The id of the first answer is renamed to typeId on the way.
        const purpose = { type, typeId: id };
        // The second factor arrives as an argument of the callback, so the confirmation is sent
        // with the factor obtained for that attempt.
        return twoFaPerformWithEmailLax(
          (twoFa) => mutationExecute(codeCreateConfirmMutation(), { ...purpose, twoFa }),
          { user, ...twoFaEmailFor(purpose) },
        );
      },
    });

  // Where a description is required, hasDescription starts as true and no toggle is drawn that
  // could turn it off, so the description goes into each request.
  const form = useForm({
    defaultValues: {
      amount: '',
      hasPassword: false,
      password: '',
      hasDescription: isDescriptionRequired,
      description: '',
    },
    validators: { onSubmit: schemaMake(spendable) },
    onSubmit: async ({ value }) => {
      keyboardDismiss();
      const { amount, hasPassword } = value;
      // With the toggle off, undefined keeps the key out of the request, even if text was typed
      // before. With it on, the text is trimmed: '  rent ' is sent as 'rent'.
      const description = value.hasDescription ? value.description.trim() : undefined;
      // The amount goes out as the text in the form, without a detour through a number. Optional
      // keys are spread in, so that an unused one is absent and not sent as empty.
      const created = await create({
        amount,
        ticker,
        ...(hasPassword && { password: value.password }),
        ...(description !== undefined && { description }),
      });
      // The sheet of the second factor leaves first.
      await sleep(2 * MODAL_CLOSE_DURATION);
      // Completes the answer with values known from the form, so that the result can be shown even
      // if some are lacking. The id and the code aren't among them, as these can only come from
      // the server. The date is the device's present time in seconds, the unit of CodeRecord.
      return recordFill<CodeRecord>(created, {
        amount,
        date: dateToSeconds(dateNow()),
        description,
        hasPassword,
        status: CodeStatus.Active,
        ticker,
      });
    },
    action: {
      whereToLook: t('codes.whereToLook'),
      leadsTo: ['CodeCreated', 'Codes'],
      onDone: (params: CodeRecord) => {
        // The code may be lacking even in a completed record, and a screen made to show it would
        // then have nothing to show. A short success message and the list take its place.
        if (params.code) {
          navigationWithReset(navigation, { from: 'CodeCurrency', to: 'CodeCreated', params });
        } else {
          toastSuccessShow(t('codes.created.title'));
          codesListShowAll(navigation);
        }
        // Reported on both branches, since the code was created whether or not its text came back.
        rateUsSuccessReport(RateUsFlow.CodeCreate);
      },
      // A form that stayed would invite a second code.
      onUnknown: () => codesListShowAll(navigation),
    },
  });
  // Reading the two toggles as form fields renders this component again when they change, which is
  // what makes the inputs below appear and vanish.
  const hasPassword = useFormField({ form, name: 'hasPassword' });
  const hasDescription = useFormField({ form, name: 'hasDescription' });
  // Shared by the required and the optional input, so that both edit the same field with the same
  // label and limit. The const assertion keeps the name a literal type, which typed form fields
  // need.
  const description = {
    form,
    label: t('codes.description'),
    maxLength: DESCRIPTION_LENGTH_MAX,
    name: 'description',
    placeholder: t('codes.create.descriptionPlaceholder'),
    testID: 'CodeDescription',
  } as const;

  // The balance is used twice: as the maximum of the amount field, and as a line of text that
  // passes through maybeHide, so it stays concealed for users who hide their balances.
  return (
    <Screen testID="CodeCreate">
      <NavigationHeader right={<InfoButton />} title={t('codes.create.title')} />
      <Screen.Content contentContainerStyle={{ gap: SPACE.s }}>
        <Row>
          <CurrencyIcon size={40} url={image} />
          <Row.TextBlock subTitle={name} title={ticker} />
        </Row>
        {block && <WithdrawCryptoBlockAlert {...block} />}
        <View>
          <FormFieldAmount
            form={form}
            max={new Decimal(spendable)}
            maxPrec={decimal}
            name="amount"
            testID="CodeAmount"
          />
          <InfoView
            name={t('balanceSelect.main.title')}
            value={maybeHide(codeAmountFormat({ amount: spendable, ticker }))}
          />
        </View>
        <FormBalanceGapAlert
          balance={BALANCE_PAYERS.code}
          form={form}
          name="amount"
          ticker={ticker}
        />
        <RowToggle
          onValueChange={hasPassword.handleChange}
          testID="CodePasswordToggle"
          title={t('codes.create.withPassword')}
          value={hasPassword.value}
        />
        {hasPassword.value && (
          <FormFieldInputPassword
            autoComplete="new-password"
            form={form}
            label={t('codes.password')}
            maxLength={PASSWORD_LENGTH.max}
            name="password"
            size="l"
            testID="CodePassword"
          />
        )}
        {isDescriptionRequired ? (
          <TransactionDescriptionTextAreaField {...description} />
        ) : (
          <>
            <RowToggle
              onValueChange={hasDescription.handleChange}
              testID="CodeDescriptionToggle"
              title={t('codes.create.withDescription')}
              value={hasDescription.value}
            />
            {hasDescription.value && <FormFieldInputArea {...description} size="l" />}
          </>
        )}
      </Screen.Content>
      <Screen.ButtonContainer>
        <FormSubmitButton
          disabled={!!block}
          form={form}
          testID="Submit"
          text={t('codes.create.action')}
        />
      </Screen.ButtonContainer>
    </Screen>
  );
}

/** A link can name any ticker. */
function CodeCreation({ ticker, user }: { ticker: string; user: ApiUser }) {
  const navigation = useNavigation();
  const currency = useCurrencyMeta(ticker);
  const spendable = useBalanceSpendable(ticker);

  // A query counts as failed only when it has an error and no data, so a failed refresh doesn't
  // take away a form that is already usable. The retry below asks again just for those that
  // failed.
  const failed = [currency, spendable].filter(({ data, isError }) => isError && !data);
  if (failed.length > 0)
    return (
      <ScreenStateFailed
        onRetry={() => Promise.all(failed.map((query) => query.refetch()))}
        title={t('codes.create.failed')}
      />
    );
  // The two tests differ on purpose: a currency may finish loading without data, which has to
  // reach the refusal below, while the form can't do without a balance. A balance of '0' is
  // non-empty text, so it counts as loaded.
  if (currency.isPending || !spendable.data) return <ScreenStateLoading />;
  if (currency.data && codeCanBeCreatedWithCurrency(currency.data, user)) {
    // The key makes React build a new form when the ticker changes, so an amount, a password or a
    // description entered for one currency isn't carried over to another.
    return (
      <CodeForm key={ticker} currency={currency.data} spendable={spendable.data} user={user} />
    );
  }
  // Reached by a ticker that has no currency as well as by a currency in which this user can't
  // create codes. The button leads back to the choice of currency instead of leaving a dead end.
  return (
    <ScreenStateResult
      Result={ResultInfo}
      testID="CodeCurrencyRefused"
      title={t('codes.create.noCurrency')}
    >
      <ButtonSimple
        onPress={() => navigation.popTo('CodeCurrency')}
        text={t('currencySelect.title')}
      />
    </ScreenStateResult>
  );
}

export function CodeCreateScreen() {
  // Both look-ups and the form's key use the upper-case ticker, so 'btc' and 'BTC' in a route mean
  // the same currency.
  const { ticker } = useRoute<'CodeCreate'>().params;
  return (
    <CodesGate purpose="create">
      {(user) => <CodeCreation ticker={ticker.toUpperCase()} user={user} />}
    </CodesGate>
  );
}
