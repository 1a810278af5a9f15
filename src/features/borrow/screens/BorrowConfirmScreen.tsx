/*
 * Takes a loan by moving money out of the collateral balance with borrowing allowed, after showing
 * how much of the amount is the user's own and how much is borrowed. The route's params carry the
 * amount, the ticker and the target balance. Submitting the form checks the terms box first and
 * then runs the action of `useBorrowTake`, which sends the transfer, reports the outcome on the
 * event bus and leaves the screen. Where it leaves to depends on `fromTransfer`: back to the form
 * it came from, or to the list of active loans.
 */
import { balanceTransferMutation } from '#/features/balance/core/api/balanceTransfer';
import { KycDisabledModal } from '#/features/kyc/components/KycDisabledModal';
import { useTradePositionsCount } from '#/features/trade/core/position/useTradePositionsCount';
import { useAction } from '#/shared/action/useAction';
import { apiOutcomeIsUnknown } from '#/shared/api/core/error/apiError';
import { mutationExecute } from '#/shared/api/core/query/mutationExecute';
import { useIsLoggedIn } from '#/shared/api/core/query/useIsLoggedIn';
import { useQueryRealtime } from '#/shared/api/core/query/useQueryRealtime';
import { balanceCollateralQuery } from '#/shared/currency/balance/balanceCollateralQuery';
import { balanceHide } from '#/shared/currency/balance/useBalanceHidden';
import {
  AlertWarning,
  FormCheckbox,
  FormSubmitButton,
  ModalClosedError,
  modalPresent,
  Row,
  RowSimple,
  Screen,
  ScreenStateAbsent,
  ScreenStateNotAuthorized,
  SPACE,
  Text,
  TextVirtual,
  toastErrorShow,
  toastSuccessShow,
  useForm,
} from '#/shared/designSystem';
import { eventBusEmit } from '#/shared/eventbus/eventBus';
import { BaseTrans } from '#/shared/localization/BaseTrans';
import { formatMoney } from '#/shared/localization/formatAmount';
import { t } from '#/shared/localization/t';
import { useNavigation } from '#/shared/navigation/core/useNavigation';
import { useRoute } from '#/shared/navigation/core/useRoute';
import { BalanceType } from '#/shared/other/core/constants/appConstants';
import { featureIsDisabled } from '#/shared/other/features/featureStatus';
import { useAppFeatures } from '#/shared/other/features/useAppFeatures';
import { BorrowAgreementRow } from '../components/BorrowAgreementRow';
import { BorrowFees, BorrowPeriod } from '../components/feeRows';
import { AmountRow } from '../components/loan/loanRows';
import { borrowAgreementPreviewDownloadMutation } from '../core/api/borrowAgreement';
import { BorrowTab } from '../core/borrowEnums';
import { borrowShares } from '../core/borrowFigures';
import {
  borrowCaptureConfirmationConfirmClicked,
  borrowCaptureConfirmationConfirmError,
  borrowCaptureConfirmationConfirmSuccess,
  borrowCaptureConfirmationTermsOpened,
} from '../utils/borrowCapture';

/** Until the transfer form is back in view. */
const TOAST_DELAY = 500;

/**
 * A link inside a sentence: BaseTrans puts it where the translated text has its `Terms` component,
 * so the words around it can change order by language.
 */
function TermsText() {
  const navigation = useNavigation();
  const open = () => {
    borrowCaptureConfirmationTermsOpened();
    navigation.navigate('WebView', {
      path: '/terms/crypto-borrow',
      titleKey: 'screen.crypto-borrow-terms.title',
    });
  };
  return (
    <TextVirtual
      accessibilityRole="link"
      color="link"
      onPress={open}
      style={{ textDecorationLine: 'underline' }}
    >
      {t('borrow.confirm.terms')}
    </TextVirtual>
  );
}

/**
 * The loan prop goes to the mutation unchanged, so its two fields are also the request for the
 * preview.
 */
function BorrowConfirmAgreementRow(loan: { amount: string; ticker: string }) {
  const download = useAction(async () => {
    const isSaved = await mutationExecute(borrowAgreementPreviewDownloadMutation(), loan);
    // A file that wasn't saved comes back as a false result and not as an error, so it needs a
    // message of its own. A thrown error skips this line and is left to `useAction`.
    if (!isSaved) toastErrorShow(t('export.load.error'));
  });
  return (
    <Row.Container>
      <BorrowAgreementRow
        loading={download.isPending}
        onDownload={download.run}
        testID="BorrowConfirmAgreement"
      />
    </Row.Container>
  );
}

/**
 * Whatever the outcome, the screen leaves: after a refusal another attempt starts from the form,
 * and a loan that was taken, or may have been, shows in the list.
 */
function useBorrowTake() {
  const navigation = useNavigation();
  const features = useAppFeatures();
  const { params } = useRoute<'BorrowConfirm'>();
  // The default has to match the one in BorrowConfirmScreen. If they differed, the screen would
  // name one target balance and the transfer would pay into another.
  const { amount, balanceType: to = BalanceType.Main, fromTransfer, ticker } = params;
  // Serves both a finished and an unknown outcome. The `tab` param is what makes the Borrow screen
  // open on the running loans.
  const outcomeShow = () =>
    fromTransfer ? navigation.goBack() : navigation.popTo('Borrow', { tab: BorrowTab.Active });
  return useAction(
    async () => {
      // Checked at the press, before the click is captured and before any money moves. The throw
      // ends the action even when the user has simply read and closed the modal.
      if (featureIsDisabled(features.borrow)) {
        await modalPresent(KycDisabledModal, { feature: 'borrow' });
        throw new ModalClosedError();
      }
      borrowCaptureConfirmationConfirmClicked(ticker);
      // `withBorrow` sets this apart from a plain transfer: the collateral may give more than the
      // user owns there, and the rest becomes debt. `as const` keeps the literal types of the
      // fields.
      const body = { amount, from: BalanceType.Collateral, ticker, to, withBorrow: 1 } as const;
      await mutationExecute(balanceTransferMutation(), body).catch((error: unknown) => {
        borrowCaptureConfirmationConfirmError(error, ticker);
        // With an unknown outcome the loan may exist, so listeners are told and the leaving is
        // left to `onUnknown`. A plain refusal has no such handler below, so it goes back from
        // here.
        if (apiOutcomeIsUnknown(error)) eventBusEmit('borrow', 'unknown');
        else navigation.goBack();
        // Without this the success event, capture and toast below would follow a failed transfer.
        throw error;
      });
      eventBusEmit('borrow', 'success');
      borrowCaptureConfirmationConfirmSuccess(ticker);
      if (fromTransfer) {
        setTimeout(() => toastSuccessShow(t('transfer.successful.toast.message')), TOAST_DELAY);
      } else {
        // The screen that comes next is not a form, so this toast needs no delay. The amount
        // passes through `balanceHide` because the toast would otherwise show a figure the user
        // may have chosen to mask.
        toastSuccessShow(
          t('borrow.confirm.done', { amount: balanceHide(formatMoney(amount, ticker)) }),
        );
      }
    },
    {
      whereToLook: t('borrow.whereToLook'),
      onDone: outcomeShow,
      onUnknown: outcomeShow,
    },
  );
}

/** Shows what a loan is made of and costs, and takes it. */
export function BorrowConfirmScreen() {
  const { amount, balanceType = BalanceType.Main, ticker } = useRoute<'BorrowConfirm'>().params;
  const isLoggedIn = useIsLoggedIn();
  const collateral = useQueryRealtime(balanceCollateralQuery());
  // A count that is still loading gives false, as 0 does, so the warning about open positions
  // appears once a count above 0 arrives.
  const hasPositions = Boolean(useTradePositionsCount().data);
  const take = useBorrowTake();
  const form = useForm({
    defaultValues: { terms: false },
    validators: {
      // An unticked box puts the error on the `terms` field, and the loan isn't requested.
      onSubmit: ({ value }) =>
        value.terms ? undefined : { fields: { terms: t('validation.required') } },
    },
    onSubmit: () => take.run(),
  });

  // Comes before the collateral check, so that a logged-out user is asked to log in instead of
  // being told that the collateral failed to load.
  if (!isLoggedIn) return <ScreenStateNotAuthorized />;
  if (!collateral.data) {
    return (
      <ScreenStateAbsent
        queries={[collateral]}
        text={t('borrow.collateralFailedText')}
        title={t('borrow.collateralFailed')}
      />
    );
  }
  // The split follows the collateral query as it updates, so the two figures can change while the
  // screen is open. Once `borrowed` is 0, the agreement row goes and the text below says there is
  // nothing to borrow. An `own` of 0 removes its row.
  const { borrowed, own } = borrowShares(amount, collateral.data[ticker]);
  return (
    <Screen testID="BorrowConfirm">
      <Screen.Content contentContainerStyle={{ gap: SPACE.m }}>
        <AmountRow label={t('borrow.confirm.amount')} ticker={ticker} value={amount} />
        <Row.Container>
          {own.gt(0) && (
            <RowSimple
              testID="BorrowConfirm/own"
              text={formatMoney(own, ticker)}
              title={t('borrow.confirm.own')}
            />
          )}
          <RowSimple
            testID="BorrowConfirm/borrowed"
            text={formatMoney(borrowed, ticker)}
            title={t('borrow.confirm.borrowed')}
          />
          <RowSimple
            text={t(`balanceSelect.${balanceType}.title`)}
            title={t('borrow.confirm.to')}
          />
          <BorrowFees ticker={ticker} />
          <BorrowPeriod />
        </Row.Container>
        {borrowed.gt(0) && <BorrowConfirmAgreementRow amount={amount} ticker={ticker} />}
        {hasPositions && (
          <AlertWarning testID="BorrowConfirm/positions">
            <AlertWarning.Text>{t('borrow.confirm.positions')}</AlertWarning.Text>
          </AlertWarning>
        )}
        <Text variant="body-s">
          {t(borrowed.gt(0) ? 'borrow.confirm.description' : 'borrow.confirm.nothing')}
        </Text>
      </Screen.Content>
      <Screen.ButtonContainer isConfirmation question={borrowed.toFixed()}>
        <FormCheckbox.Container size="l">
          <FormCheckbox form={form} name="terms" testID="BorrowConfirm/terms" />
          <FormCheckbox.Content>
            <BaseTrans
              components={{ Terms: <TermsText /> }}
              i18nKey="borrow.confirm.accept"
              parent={FormCheckbox.Text}
            />
          </FormCheckbox.Content>
        </FormCheckbox.Container>
        <FormSubmitButton
          form={form}
          testID="BorrowConfirm/submit"
          text={t('global.action.confirm')}
        />
      </Screen.ButtonContainer>
    </Screen>
  );
}
