/*
 * Lets the user pick a target currency, shows what the sweep would bring, and confirms it once or
 * as a weekly conversion. The picked target drives the estimate query, and the estimate decides
 * between the empty notice, the receipt and whether the button can be pressed. Confirming and
 * switching the weekly conversion off are two separate actions that block each other through a
 * shared busy flag. A one-time success closes the flow and opens a result modal, while a weekly
 * one ends with a toast.
 */
import { useState } from 'react';
import { View } from 'react-native';
import { actionErrorMarkShown } from '#/shared/action/actionErrorReport';
import { useAction } from '#/shared/action/useAction';
import { apiOutcomeIsUnknown, isApiError } from '#/shared/api/core/error/apiError';
import { mutationExecute } from '#/shared/api/core/query/mutationExecute';
import { queryConfigSkip } from '#/shared/api/core/query/queryConfigSkip';
import { useQuery } from '#/shared/api/core/query/useQuery';
import { captureErrorMake } from '#/shared/capture/core/captureErrorMake';
import { ConvertCurrencyPopularCell } from '#/shared/currency/components/ConvertCurrencyPopularCell';
import { useCurrencyMeta } from '#/shared/currency/core/useCurrencyMeta';
import {
  ButtonPrimary,
  ButtonSecondary,
  ButtonSimple,
  CurrencyIcon,
  LoadAbsent,
  Modal,
  type ModalProps,
  modalPresent,
  ResultSimple,
  ResultSuccess,
  Row,
  SPACE,
  Styles,
  Text,
  toastErrorShow,
  toastSuccessShow,
  toastWarningShow,
} from '#/shared/designSystem';
import { formatMoney } from '#/shared/localization/formatAmount';
import { formatAbout } from '#/shared/localization/formatNumber';
import { t } from '#/shared/localization/t';
import { Decimal } from '#/shared/other/decimal';
import {
  type ConvertDustBalance,
  type ConvertDustOverview,
  convertDustAutoConvertDisableMutation,
  convertDustConfirmMutation,
  convertDustEstimateQuery,
} from '../../core/api/convertDust';
import {
  ConvertDustCaptureFlow,
  convertDustCaptureAutoConvertValue,
  convertDustCaptureConfirm,
} from '../../utils/analytics/convertCapture';
import { ConvertSuccessAmount } from '../form/convertFigures';
import { ConvertDustReceiptCard, ConvertDustWeeklyToggleCard } from './dustCards';

/**
 * `received` is text that is already formatted, with its currency and, where it is an estimate,
 * its mark of approximation, so it is shown as it comes. Closing the modal resolves it, since by
 * then there is nothing left to refuse.
 */
function ConvertDustOneTimeSuccessModal({ onResolve, payload }: ModalProps<{ received: string }>) {
  return (
    <Modal onClose={onResolve} testID="ConvertDustOneTimeSuccessModal">
      <Modal.Content>
        <ResultSimple Result={ResultSuccess} title={t('convertDust.success.title')} />
        <ConvertSuccessAmount amount={payload.received} label={t('convertDust.success.label')} />
      </Modal.Content>
      <Modal.ButtonContainer>
        <Modal.ButtonClose Button={ButtonPrimary} title={t('convertDust.success.done')} />
      </Modal.ButtonContainer>
    </Modal>
  );
}

/**
 * The amount is written in the balance's own currency and the value in the quote currency, marked
 * as approximate. The row is drawn before the metadata is there; just the icon waits for it.
 */
function DustRow({
  amount,
  quoteCurrency,
  ticker,
  value,
}: ConvertDustBalance & { quoteCurrency: string }) {
  const { data: currency } = useCurrencyMeta(ticker);
  return (
    <Row testID={`ConvertDust/${ticker}`}>
      <CurrencyIcon size={24} url={currency?.image} />
      <Row.TextBlock title={formatMoney(amount, ticker)} />
      <Text color="textHint">{formatAbout(formatMoney(value, quoteCurrency, { prec: 4 }))}</Text>
    </Row>
  );
}

type StepProps = {
  flow: ConvertDustCaptureFlow;
  onBack: () => void;
  /**
   * Called once the confirmation is answered, and before the success modal is presented.
   */
  onResolve: () => void;
  overview: ConvertDustOverview;
};

/** What would be swept, into what, and the button that does it. */
export function ConvertDustStep({ flow, onBack, onResolve, overview }: StepProps) {
  const { autoConvert, quoteCurrency, targets } = overview;
  const isWeekly = flow === ConvertDustCaptureFlow.Weekly;
  // Starts with the currency of the weekly conversion, or else the first one offered: with no
  // currency set and targets of USDT and BTC it is USDT. The initial value is read on mount alone,
  // so a later overview doesn't move the user's choice. With no currency and no targets it stays
  // undefined, and the query below is skipped.
  const [target, setTarget] = useState(autoConvert.currency ?? targets[0]);
  const estimate = useQuery(
    target ? convertDustEstimateQuery({ targetCurrency: target }) : queryConfigSkip(),
  );
  const swept = estimate.data?.balances ?? [];
  const received = new Decimal(estimate.data?.amount);
  // A zero estimate, such as "0", is an answer of its own: it brings the empty notice instead of
  // the receipt, and leaves the button usable just for a weekly conversion that would change
  // something.
  const isEmpty = received.isZero();

  // Serves both outcomes of a confirmation. On failure the amount is the estimate's, because
  // nothing was answered; on success it is the converted one. A missing amount is sent as an empty
  // string.
  const report = (amount: string, currencyTo: string, isOn?: boolean, error?: unknown) =>
    convertDustCaptureConfirm({
      amount,
      autoConvert: convertDustCaptureAutoConvertValue(isOn),
      currencyTo,
      error: error ? captureErrorMake(error) : null,
      source: flow,
      type: flow,
    });
  const confirm = useAction(
    async (targetCurrency: string) => {
      const params = { recurring: isWeekly, targetCurrency };
      // The failure is reported before anything else, whatever its kind. An API error with a known
      // outcome also gets its toast here and is marked as shown; one whose outcome is unknown gets
      // neither, as the toast would claim a failure that nobody can vouch for.
      const result = await mutationExecute(convertDustConfirmMutation(), params).catch((error) => {
        report(estimate.data?.amount ?? '', targetCurrency, autoConvert.enabled, error);
        if (isApiError(error) && !apiOutcomeIsUnknown(error)) {
          toastErrorShow(t('convertDust.toast.oneTimeError'));
          actionErrorMarkShown(error);
        }
        // Without this the catch would yield undefined, and reading `converted` below would throw
        // an unrelated error.
        throw error;
      });
      const { amount, currency } = result.converted;
      report(amount ?? '', currency, result.autoConvert?.enabled);
      // The conversion can succeed although the weekly one wasn't switched on. That brings a
      // warning in place of the success toast, but the result is still returned, so the action
      // counts as done.
      if (result.autoConvertEnableFailed) toastWarningShow(t('convertDust.toast.weeklyFailed'));
      else if (isWeekly) toastSuccessShow(t('convertDust.toast.weeklyEnabled'));
      return result;
    },
    {
      whereToLook: t('convertDust.whereToLook'),
      // The flow is resolved first, so the success modal isn't presented on top of a step that is
      // finished. A weekly confirmation stops after that, having shown its toast already.
      onDone: ({ converted: { amount, currency } }) => {
        onResolve();
        if (isWeekly) return;
        // An answer without an amount falls back on the estimate, marked as approximate: an
        // answered "12.5" is shown plainly, while a missing one with an estimate of "12.4" is
        // shown as about 12.4.
        const received = amount
          ? formatMoney(amount, currency)
          : formatAbout(formatMoney(estimate.data?.amount, currency));
        void modalPresent(ConvertDustOneTimeSuccessModal, { received });
      },
    },
  );
  // Doesn't resolve the modal, so the step stays open. No local state is flipped either: the
  // toggle card leaves when the overview passed in says that the weekly conversion is off.
  const disable = useAction(
    async () => {
      await mutationExecute(convertDustAutoConvertDisableMutation(), undefined);
      toastSuccessShow(t('convertDust.toast.weeklyDisabled'));
    },
    { whereToLook: t('convertDust.weekly.whereToLook') },
  );
  // Holds the target cells, the confirm button and the back button while either request runs, so
  // the target on screen stays the one that was sent.
  const isBusy = confirm.isPending || disable.isPending;

  const isRunning = isWeekly && autoConvert.enabled;
  // True when the weekly conversion already runs into the chosen currency, so that confirming
  // would leave its setting as it is.
  const isUnchanged = isRunning && target === autoConvert.currency;
  // Anything above zero can be confirmed. With zero, a weekly conversion still can if it is new or
  // changes its currency. Say it runs into USDT and the estimate is "0": with USDT chosen this is
  // false and the button is hidden, and choosing BTC makes it true with the "change" text. A
  // one-time flow with zero keeps its button, but disabled.
  const canConfirm = received.gt(0) || (isEmpty && isWeekly && !isUnchanged);
  return (
    <>
      <Modal.Content contentContainerStyle={styles.content}>
        <Modal.Title style={styles.title}>
          {t(isWeekly ? 'convertDust.flow.weekly.title' : 'convertDust.flow.oneTime.title')}
        </Modal.Title>
        {isRunning && <ConvertDustWeeklyToggleCard isEnabled onChange={() => disable.run()} />}
        {isWeekly && !isRunning && <Modal.Text>{t('convertDust.weekly.text')}</Modal.Text>}
        <Text color="textHint" variant="body-s">
          {t('convertDust.target')}
        </Text>
        <View style={styles.targets}>
          {targets.map((ticker) => (
            <ConvertCurrencyPopularCell
              isSelected={ticker === target}
              key={ticker}
              onPress={(chosen) => !isBusy && setTarget(chosen)}
              ticker={ticker}
            />
          ))}
        </View>
        <View style={styles.sweep}>
          {!estimate.data && <LoadAbsent query={estimate} title={t('convertDust.failed')} />}
          {isEmpty && <ResultSimple testID="ConvertDust/empty" title={t('convertDust.empty')} />}
          {swept.map((each) => (
            <DustRow {...each} key={each.ticker} quoteCurrency={quoteCurrency} />
          ))}
          {target && estimate.data && !isEmpty && (
            <ConvertDustReceiptCard
              amount={estimate.data.amount}
              label={t(isWeekly ? 'convertDust.receipt.weekly' : 'convertDust.receipt.oneTime')}
              quoteCurrency={quoteCurrency}
              quoteValue={estimate.data.quoteValue}
              style={styles.receipt}
              targetCurrency={target}
            />
          )}
        </View>
      </Modal.Content>
      <Modal.ButtonContainer question={estimate.data?.amount}>
        {(canConfirm || !isUnchanged) && (
          <ButtonSimple
            disabled={!canConfirm || isBusy}
            loading={confirm.isPending}
            onPress={() => target && confirm.run(target)}
            testID="Confirm"
            text={t(`convertDust.confirm.${isRunning ? 'change' : flow}`, { ticker: target })}
          />
        )}
        <ButtonSimple
          Button={ButtonSecondary}
          disabled={isBusy}
          onPress={onBack}
          testID="ConvertDust/back"
          text={t('convertDust.back')}
        />
      </Modal.ButtonContainer>
    </>
  );
}

const styles = Styles.create({
  content: { gap: SPACE.s },
  title: { marginBottom: 0 },
  targets: { flexDirection: 'row', flexWrap: 'wrap', gap: SPACE.xs },
  // The sheet keeps its height while another target's estimate loads.
  sweep: { justifyContent: 'center', minHeight: 220 },
  receipt: { marginTop: SPACE.s },
});
