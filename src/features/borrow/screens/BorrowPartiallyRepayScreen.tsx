/*
 * Repays a chosen part of a debt by a transfer from the main or the spot balance into the
 * collateral. The form holds the amount and the source, and `amountError` checks both twice: on
 * submit against the debt on screen, then against the loan that was read anew. What follows
 * depends on the size of the payment: one that covers the debt opens the success screen, a smaller
 * one shows a toast and returns to the list. Changing the source also changes the available sum,
 * the maximum and the balance alert.
 */
import { View } from 'react-native';
import { InfoView, TransferSelect } from '#/features/balance/components/transfer/transferControls';
import { BalanceOption } from '#/features/balance/components/transfer/transferModals';
import { balanceTransferMutation } from '#/features/balance/core/api/balanceTransfer';
import { mutationExecute } from '#/shared/api/core/query/mutationExecute';
import { useQueryRealtime } from '#/shared/api/core/query/useQueryRealtime';
import { FormBalanceGapAlert } from '#/shared/currency/balance/BalanceGapAlert';
import { balanceMainSpendable } from '#/shared/currency/balance/balanceMain';
import { balanceMainQuery } from '#/shared/currency/balance/balanceMainQuery';
import { balanceSpotQuery } from '#/shared/currency/balance/balanceSpotQuery';
import { useBalanceHidden } from '#/shared/currency/balance/useBalanceHidden';
import {
  FieldLabelMax,
  FormFieldInputSimple,
  FormSubmitButton,
  formSubmitErrorsReplace,
  ModalClosedError,
  ModalInfo,
  type ModalProps,
  modalPresent,
  Screen,
  SPACE,
  Text,
  toastInfoShow,
  toastSuccessShow,
  useForm,
  useFormValue,
} from '#/shared/designSystem';
import { formatMoney } from '#/shared/localization/formatAmount';
import { formatNumber } from '#/shared/localization/formatNumber';
import { t } from '#/shared/localization/t';
import { useNavigation } from '#/shared/navigation/core/useNavigation';
import { useRoute } from '#/shared/navigation/core/useRoute';
import { BalanceType } from '#/shared/other/core/constants/appConstants';
import { convertDecimal } from '#/shared/other/core/convertDecimal';
import { Decimal } from '#/shared/other/decimal';
import { useAppFeatures } from '#/shared/other/features/useAppFeatures';
import { BorrowLoanAbsent } from '../components/loan/BorrowLoanAbsent';
import { AmountRow } from '../components/loan/loanRows';
import { borrowActiveRead, useBorrowActive } from '../core/api/borrowActive';
import { BorrowTab } from '../core/borrowEnums';
import { BORROW_DECIMALS, borrowDebt, borrowDebtKnown } from '../core/borrowFigures';
import { borrowNavigateToList, borrowSuccessOpen } from '../utils/borrowActions';
import {
  borrowRepayCaptureBalanceTypeChanged,
  borrowRepayCaptureChangeBalanceTypeModalShown,
  borrowRepayCaptureContinueClicked,
  borrowRepayCaptureError,
  borrowRepayCaptureSuccess,
} from '../utils/borrowCapture';

/**
 * The order here is the order of the options in the modal. Another source also needs a branch in
 * `useAvailableOf`, which treats whatever isn't Main as spot.
 */
const SOURCES = [BalanceType.Main, BalanceType.Spot];

/**
 * The payload is the source in use, which marks the selected option. Pressing an option resolves
 * with its type at once, without a confirm button.
 */
function RepayTransferTypeModal({
  onReject,
  onResolve,
  payload,
}: ModalProps<BalanceType, BalanceType>) {
  return (
    <ModalInfo onClose={onReject} testID="RepayTransferTypeModal" title={t('borrow.repay.from')}>
      <View role="radiogroup" style={{ gap: SPACE.s }}>
        {SOURCES.map((type) => (
          <BalanceOption key={type} isSelected={type === payload} onPress={onResolve} type={type} />
        ))}
      </View>
    </ModalInfo>
  );
}

/** What a balance can pay; nothing while that isn't known, and then the exchange checks it. */
function useAvailableOf(ticker: string) {
  const main = useQueryRealtime(balanceMainQuery()).data;
  const spot = useQueryRealtime(balanceSpotQuery()).data;
  // Returns a function and not a figure, because the validator asks about the source in the
  // submitted values while the screen asks about the one now selected. Undefined stands for a
  // balance that hasn't loaded, and '0' for a loaded spot balance without this ticker.
  return (from: BalanceType) =>
    from === BalanceType.Main
      ? main && balanceMainSpendable(main[ticker])
      : spot && (spot[ticker]?.available ?? '0');
}

/** Pays any part of a debt: money that enters the collateral repays what is owed there. */
export function BorrowPartiallyRepayScreen() {
  const navigation = useNavigation();
  const features = useAppFeatures();
  const { ticker } = useRoute<'BorrowPartiallyRepay'>().params;
  const loan = useBorrowActive(ticker);
  const debt = loan && borrowDebt(loan);
  const availableOf = useAvailableOf(ticker);
  const { isBalanceHidden, maybeHide } = useBalanceHidden();

  // The order of the checks decides which message wins. With 10 owed and 5 available, 12 gives the
  // maximum of 10, 8 gives the lack of balance and 4 passes. Text that isn't a number, 0 and
  // negative amounts all count as missing. An unknown balance falls back to the amount itself,
  // which is never greater than itself, so that check passes.
  const amountError = (text: string, from: BalanceType, owed = debt) => {
    const amount = convertDecimal(text);
    if (!amount?.gt(0)) return t('borrow.amountRequired');
    if (owed?.lt(amount)) return t('validation.maxAmount', { ticker, value: formatNumber(owed) });
    return amount.gt(availableOf(from) ?? amount) ? t('validation.notEnoughBalance') : undefined;
  };
  const form = useForm({
    edits: {
      record: loan,
      read: borrowActiveRead(ticker),
      // Doesn't depend on the loan: the amount starts empty, so the user has to choose it. The
      // cast widens the literal, as `from` can later be Spot.
      values: () => ({ amount: '', from: BalanceType.Main as BalanceType }),
    },
    validators: {
      onSubmit: ({ value }) => {
        const amount = amountError(value.amount, value.from);
        return amount && { fields: { amount } };
      },
    },
    onSubmit: async ({ formApi, record: now, value }) => {
      // No record means the loan ended while the form was open. Sent anyway, the transfer would
      // simply move money into the collateral.
      if (!now) {
        toastInfoShow(t('borrow.gone.title', { ticker }));
        throw new ModalClosedError();
      }
      const owed = borrowDebt(now);
      // Passes the fresh debt in place of the default, which is the one last rendered. If 10 was
      // owed on screen and 6 is left now, an amount of 8 passes the validator and is stopped here,
      // with the error put on the field.
      const error = amountError(value.amount, value.from, owed);
      if (error) {
        formSubmitErrorsReplace(formApi, { amount: [error] });
        throw new ModalClosedError();
      }
      borrowRepayCaptureContinueClicked(ticker);
      // Larger amounts were turned down above, so this is true just when the amount equals the
      // debt: with 10 owed, 10 is all and 9.99 is a part.
      const isAll = owed.lte(value.amount);
      // `value` brings the amount and the source. Unlike the transfer that takes a loan, this one
      // has no `withBorrow`.
      const body = { ...value, ticker, to: BalanceType.Collateral };
      await mutationExecute(balanceTransferMutation(), body).catch((error: unknown) => {
        borrowRepayCaptureError(error, ticker);
        throw error;
      });
      borrowRepayCaptureSuccess(ticker);
      const amount = formatMoney(value.amount, ticker);
      return { isAll, text: t('borrow.repay.done', { amount }) };
    },
    action: {
      whereToLook: t('borrow.whereToLook'),
      doneText: ({ text }) => text,
      leadsTo: 'BorrowSuccess',
      onDone: ({ isAll, text }) => {
        if (isAll) return borrowSuccessOpen(navigation);
        toastSuccessShow(text);
        return borrowNavigateToList(navigation, features, BorrowTab.Active);
      },
      // A form that stayed would invite a second repayment.
      onUnknown: () => borrowNavigateToList(navigation, features, BorrowTab.Active),
    },
  });
  const from = useFormValue(form, ({ values }) => values.from);
  const isSubmitting = useFormValue(form, (state) => state.isSubmitting);
  const available = availableOf(from);

  // A new source is stored first, and then the submit errors are cleared, since a complaint about
  // the old balance says nothing about the new one. If the modal is dismissed, the source and the
  // errors stay as they were.
  const sourceChange = () => {
    borrowRepayCaptureChangeBalanceTypeModalShown(from, ticker);
    return modalPresent(RepayTransferTypeModal, from).then((type) => {
      borrowRepayCaptureBalanceTypeChanged(type, ticker);
      form.setFieldValue('from', type);
      formSubmitErrorsReplace(form, {});
    });
  };

  // Uses the form's own submitting state, as the repayment runs inside `onSubmit` and there is no
  // separate action to ask.
  if (!loan) return <BorrowLoanAbsent isEnding={isSubmitting} ticker={ticker} />;
  const known = borrowDebtKnown(loan);
  // The smaller of debt and balance: 10 owed with 4 available gives 4. While the balance is
  // unknown, the debt alone is the limit. The decimals match `maxPrec` of the field, so the
  // filled-in maximum is a value the field accepts.
  const max = Decimal.min(known.value, available ?? known.value).toDecimalPlaces(BORROW_DECIMALS);
  return (
    <Screen testID="BorrowPartiallyRepay">
      <Screen.Content contentContainerStyle={{ gap: SPACE.l }}>
        <AmountRow isMaskable ticker={ticker} {...known} />
        <TransferSelect
          label={t(`balanceSelect.${from}.title`)}
          onPress={sourceChange}
          testID="BorrowPartiallyRepay/from"
          title={t('borrow.repay.from')}
        />
        <View>
          <FormFieldInputSimple
            filter="decimal"
            form={form}
            label={
              <FieldLabelMax
                isHidden={isBalanceHidden}
                label={t('borrow.amount')}
                max={max.toFixed()}
              />
            }
            maxPrec={BORROW_DECIMALS}
            name="amount"
            placeholder="0"
            size="l"
            testID="BorrowPartiallyRepay/amount"
          />
          <InfoView
            name={t('borrow.repay.available')}
            value={maybeHide(formatMoney(available, ticker))}
          />
        </View>
        <FormBalanceGapAlert balance={from} form={form} name="amount" ticker={ticker} />
        <Text variant="body-s">{t('borrow.repay.order')}</Text>
      </Screen.Content>
      <Screen.ButtonContainer>
        <FormSubmitButton
          form={form}
          testID="BorrowPartiallyRepay/submit"
          text={t('borrow.active.repay')}
        />
      </Screen.ButtonContainer>
    </Screen>
  );
}
