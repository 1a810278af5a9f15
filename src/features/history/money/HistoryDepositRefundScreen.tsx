/*
 * Lets the user ask for a deposit to be sent back to an address of their choice. The screen first
 * settles login, loading and whether a refund can be requested, then AssetGate supplies the
 * currency and user, and a user without 2FA gets a notice in place of the form. On submit the form
 * checks address and memo, presents the review modal, and only then runs the request through the
 * 2FA steps. Both a finished request and one of unknown outcome lead back to the previous screen.
 */
import type { ReactNode } from 'react';
import { View } from 'react-native';
import { AssetGate } from '#/features/deposit/components/fundsGates';
import { TwoFaRequiredScreen } from '#/features/twoFa/components/TwoFaRequired';
import type { TwoFaPayload } from '#/features/twoFa/core/TwoFaPayload';
import type { EnrolledUser } from '#/features/twoFa/core/twoFaIsEnrolled';
import { twoFaIsEnrolled } from '#/features/twoFa/core/twoFaIsEnrolled';
import { twoFaPerformWithEmailStrict } from '#/features/twoFa/utils/perform/twoFaPerformWithEmailStrict';
import { twoFaEmailFor } from '#/features/twoFa/utils/twoFaEmailSend';
import { twoFaJudge } from '#/features/twoFa/utils/twoFaJudge';
import { twoFaSubmit } from '#/features/twoFa/utils/twoFaSubmit';
import { withdrawAddressIssue } from '#/features/withdraw/core/withdrawForm';
import { historyIsNotFound } from '#/shared/api/core/query/historyPaging';
import { mutationExecute } from '#/shared/api/core/query/mutationExecute';
import { useIsLoggedIn } from '#/shared/api/core/query/useIsLoggedIn';
import { useQuery } from '#/shared/api/core/query/useQuery';
import type { CurrencyMeta } from '#/shared/currency/core/currencyMeta';
import {
  AlertSimple,
  ButtonPlainLink,
  ButtonSimple,
  FieldBody,
  FieldButtonPaste,
  FieldContainer,
  FieldError,
  FieldHeading,
  FieldInput,
  type FormHandle,
  FormSubmitButton,
  formErrorForField,
  Modal,
  type ModalProps,
  modalPresent,
  Row,
  Screen,
  ScreenStateFailed,
  ScreenStateLoading,
  ScreenStateNotAuthorized,
  ScreenStateNotFound,
  SPACE,
  SvgAlertFilled,
  Text,
  toastSuccessShow,
  useForm,
  useFormField,
} from '#/shared/designSystem';
import { envHelpCenter } from '#/shared/env/utils/envRegion';
import { formatMoney } from '#/shared/localization/formatAmount';
import { t } from '#/shared/localization/t';
import { useTranslation } from '#/shared/localization/useTranslation';
import { useNavigation } from '#/shared/navigation/core/useNavigation';
import { useRoute } from '#/shared/navigation/core/useRoute';
import { linkingOpenExternalUrl } from '#/shared/navigation/links/linkingOpenExternalUrl';
import { withHelpCenterLocale } from '#/shared/navigation/utils/withHelpCenterLocale';
import { copiedCodeRead } from '#/shared/other/core/copiedCodeRead';
import {
  type HistoryDeposit,
  historyDepositMemoInfo,
  historyDepositQuery,
  historyDepositRefundCanRequest,
  historyDepositRefundMutation,
} from './core/historyDeposits';

/**
 * A path without host or language: the link's press handler puts envHelpCenter() before it and has
 * withHelpCenterLocale apply the current language.
 */
const MEMO_ARTICLE = '/articles/9789730136221-Memo-Destination-tag';

type Values = { address: string; memo: string };

/**
 * `name` is limited to the keys of Values, so a field can't be bound to a value that the form
 * doesn't hold. `label` may be a node for a heading that needs more than text.
 */
type RefundFieldProps = {
  form: FormHandle<Values>;
  name: keyof Values;
  label: ReactNode;
  placeholder: string;
  note?: string;
  testID: string;
};

function HistoryDepositRefundField(props: RefundFieldProps) {
  const { form, label, name, note, placeholder, testID } = props;
  // Ties the field to the shared form handle, so the errors that the submit validator returns
  // under this name show up here. Only the address gets copiedCodeRead as its text reader; a memo
  // is left without one.
  const { errors, handleBlur, handleChange, value } = useFormField({ form, name });
  return (
    <FieldContainer error={formErrorForField(errors)} size="l">
      {typeof label === 'string' ? <FieldHeading label={label} /> : label}
      <FieldBody>
        <FieldInput
          autoCapitalize="none"
          onBlur={handleBlur}
          onChangeText={handleChange}
          placeholder={placeholder}
          testID={testID}
          textRead={name === 'address' ? copiedCodeRead : undefined}
          value={value}
        />
        <FieldButtonPaste />
      </FieldBody>
      <FieldError testID={`${testID}/error`} />
      {note && <Text variant="body-s">{note}</Text>}
    </FieldContainer>
  );
}

/** Money that goes back without its memo is lost once more. */
function HistoryDepositRefundMemoLabel() {
  const { language } = useTranslation();
  return (
    <View style={{ gap: SPACE.s }}>
      <View style={{ alignItems: 'center', flexDirection: 'row', justifyContent: 'space-between' }}>
        <Text color="textHead">{t('history.depositRefund.memoTag')}</Text>
        <ButtonSimple
          Button={ButtonPlainLink}
          onPress={() =>
            linkingOpenExternalUrl(envHelpCenter() + withHelpCenterLocale(MEMO_ARTICLE, language))
          }
          size="s"
          testID="MemoHowToKnow"
          text={t('history.depositRefund.memoHowToKnow')}
        />
      </View>
      <AlertSimple Icon={SvgAlertFilled} title={t('history.depositRefund.memoAlertRequired')} />
    </View>
  );
}

/**
 * Address and memo are optional here because a refund may go without a memo. Amount and network
 * arrive as texts ready for display, not as raw values.
 */
type Review = Partial<Values> & { amount: string; network: string };

/** The last look before the codes. */
function HistoryDepositRefundReviewModal({
  onReject,
  onResolve,
  payload: { address, amount, memo, network },
}: ModalProps<Review>) {
  // Rows without text are skipped below, so a refund without a memo shows three rows instead of
  // four. The title serves as the React key, so two rows mustn't share one.
  const rows = [
    [t('history.refund.amount'), amount],
    [t('history.network'), network],
    [t('history.movement.address'), address],
    [t('history.movement.memo'), memo],
  ];
  // Closing the modal rejects and the button resolves. onResolve is called without arguments, so
  // the press event isn't passed on as a result.
  return (
    <Modal isConfirmation onClose={onReject} testID="HistoryDepositRefundReviewModal">
      <Modal.Content>
        <Modal.Title>{t('history.depositRefund.review')}</Modal.Title>
        <Modal.Text>{t('history.depositRefund.reviewText')}</Modal.Text>
        <Row.Container borderColor="border" style={{ marginTop: SPACE.m }}>
          {rows.map(
            ([title, text]) =>
              text && (
                <Row key={title}>
                  <Row.TextBlock>
                    <Text color="textHint" variant="body-s">
                      {title}
                    </Text>
                    <Row.Label>{text}</Row.Label>
                  </Row.TextBlock>
                </Row>
              ),
          )}
        </Row.Container>
      </Modal.Content>
      <Modal.ButtonContainer>
        <ButtonSimple
          onPress={() => onResolve()}
          testID="Confirm"
          text={t('history.depositRefund.confirm')}
        />
      </Modal.ButtonContainer>
    </Modal>
  );
}

/**
 * The form demands an EnrolledUser, so the 2FA check has to come before it is rendered.
 */
type FormProps = { currency: CurrencyMeta; deposit: HistoryDeposit; user: EnrolledUser };

function HistoryDepositRefundForm({ currency, deposit, user }: FormProps) {
  const navigation = useNavigation();
  const { amount, id, ticker } = deposit;
  // Two separate answers: `exists` decides whether the memo field is drawn and its value sent,
  // `required` whether it may stay empty. `required` must imply `exists`, or the error would
  // belong to a field that isn't on the screen.
  const memoInfo = historyDepositMemoInfo(deposit, currency);
  const code = deposit.network ?? '';
  // Undefined when the currency has no networks or doesn't list this one; the texts then show the
  // raw network code instead of a name.
  const network = currency.networks?.[code];

  const form = useForm({
    defaultValues: { address: '', memo: '' },
    validators: {
      // Both checks run before returning, so the user sees a bad address and a missing memo at
      // once. Returning undefined means that the form is valid and onSubmit may run.
      onSubmit: ({ value }) => {
        // Borrows the address rules of the withdrawal form. An issue is a tuple of arguments for
        // `t`, hence the spread further down.
        const issue = withdrawAddressIssue(value.address, { currency, network, spendable: '0' });
        const isMemoMissing = memoInfo.required && !value.memo;
        if (!issue && !isMemoMissing) return undefined;
        // Only failing fields get a key: with a good address and a required memo left empty, the
        // result holds `memo` alone.
        return {
          fields: {
            ...(issue && { address: t(...issue) }),
            ...(isMemoMissing && { memo: t('validation.required') }),
          },
        };
      },
    },
    onSubmit: async ({ value }) => {
      const { address } = value;
      // An empty memo, or one where the deposit has no use for it, becomes undefined, so neither
      // the review nor the request carries an empty text.
      const memo = (memoInfo.exists && value.memo) || undefined;
      // Awaited before anything is sent, so the user confirms the same address and memo that go
      // into the request below. If the modal's promise rejects, the handler ends here and no
      // request is made.
      await modalPresent(HistoryDepositRefundReviewModal, {
        address,
        amount: formatMoney(amount, ticker),
        memo,
        network: network?.name ?? code,
      });
      // Ties the emailed code to this kind of operation and to this very deposit.
      const purpose = { type: 'deposit_refund', typeId: id };
      // A function and not a call, since the 2FA payload doesn't exist yet. Address, id and memo
      // are fixed by now; only the codes are still to come.
      const request = (twoFa: TwoFaPayload) =>
        mutationExecute(historyDepositRefundMutation(), { address, id, memo, twoFa });
      const email = twoFaEmailFor(purpose);
      // Read from the inside out: the request is wrapped by twoFaJudge, the wrapped version goes
      // to twoFaPerformWithEmailStrict with the user and email options, and twoFaSubmit runs the
      // whole. Passing `request` directly to the performer would bypass the judging.
      await twoFaSubmit(() =>
        twoFaJudge(request, (judged) => twoFaPerformWithEmailStrict(judged, { user, ...email })),
      );
      // Reached only if the submission above hasn't thrown, so a failed attempt doesn't announce
      // success.
      toastSuccessShow(t('history.depositRefund.done'));
    },
    action: {
      whereToLook: t('history.depositRefund.whereToLook'),
      onDone: navigation.goBack,
      // A form that stayed would invite a second request.
      onUnknown: navigation.goBack,
    },
  });

  return (
    <Screen testID="HistoryDepositRefund">
      <Screen.Content contentContainerStyle={{ gap: SPACE.l }}>
        <View style={{ gap: SPACE.xs }}>
          <Text variant="h2">
            {t('history.depositRefund.title', { amount: formatMoney(amount, ticker) })}
          </Text>
          <Text>{t('history.depositRefund.text', { network: network?.name ?? code })}</Text>
        </View>
        <HistoryDepositRefundField
          form={form}
          label={t('history.depositRefund.address')}
          name="address"
          note={t('history.depositRefund.addressNote', { network: network?.name ?? code })}
          placeholder={t('history.depositRefund.addressPlaceholder')}
          testID="DepositRefund/address"
        />
        {memoInfo.exists && (
          <HistoryDepositRefundField
            form={form}
            label={<HistoryDepositRefundMemoLabel />}
            name="memo"
            placeholder={t(
              memoInfo.required ? 'withdraw.form.memoRequired' : 'withdraw.form.memoOptional',
            )}
            testID="DepositRefund/memo"
          />
        )}
      </Screen.Content>
      <Screen.ButtonContainer>
        <FormSubmitButton form={form} testID="Submit" text={t('history.depositRefund.continue')} />
      </Screen.ButtonContainer>
    </Screen>
  );
}

/** Asks for an uncredited deposit back. */
export function HistoryDepositRefundScreen() {
  // The hooks stand above every early return, because React needs them to run in the same order on
  // each render.
  const isLoggedIn = useIsLoggedIn();
  const { id } = useRoute<'HistoryDepositRefund'>().params;
  // With a staleTime of 0 a cached deposit counts as stale at once, so opening the screen asks the
  // server again. Whether a refund is possible may have changed since the details were loaded.
  const { data: deposit, error, refetch } = useQuery(historyDepositQuery(id), { staleTime: 0 });
  if (!isLoggedIn) {
    return (
      <ScreenStateNotAuthorized
        Screen={Screen}
        text={t('screen.historyDetails.deposit.state.auth.text')}
        title={t('screen.historyDetails.deposit.state.auth.title')}
      />
    );
  }
  // Data is looked at before the error, so a failed reload doesn't take the form away while an
  // earlier deposit is still at hand. Without data, no error means that loading goes on.
  if (!deposit) {
    if (!error) return <ScreenStateLoading />;
    return historyIsNotFound(error) ? (
      <ScreenStateNotFound Screen={Screen} title={t('historyDetails.notFound.title')} />
    ) : (
      <ScreenStateFailed onRetry={refetch} title={t('historyDetails.failed')} />
    );
  }
  // Checked here too, not just where the details screen offers the button, since the fresh deposit
  // may no longer allow a request.
  if (!historyDepositRefundCanRequest(deposit)) {
    return (
      <ScreenStateNotFound
        Screen={Screen}
        text={t('history.depositRefund.impossible.text')}
        title={t('history.depositRefund.impossible.title')}
      />
    );
  }
  // Gated as a withdrawal although it starts from a deposit, because the money leaves for an
  // outside address. twoFaIsEnrolled also narrows the user's type to what the form accepts.
  return (
    <AssetGate ticker={deposit.ticker} type="withdrawal">
      {({ currency, user }) =>
        twoFaIsEnrolled(user) ? (
          <HistoryDepositRefundForm currency={currency} deposit={deposit} user={user} />
        ) : (
          <TwoFaRequiredScreen text={t('history.depositRefund.twoFa')} />
        )
      }
    </AssetGate>
  );
}
