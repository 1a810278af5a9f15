// The two halves of the convert form; a screen or a sheet puts them into its own frame.
import { View } from 'react-native';
import { SwapButton } from '#/features/balance/components/transfer/transferControls';
import { topUpMethodModalPresent } from '#/features/topUp/components/TopUpMethodModal';
import { actionStep } from '#/shared/action/actionStep';
import { useAction } from '#/shared/action/useAction';
import { ConvertDirection } from '#/shared/api/core/enums/marketEnums';
import { apiErrorGetMessage, apiErrorIsRefusal } from '#/shared/api/core/error/apiError';
import { queryFetch } from '#/shared/api/core/query/queryFetch';
import { useIsLoggedIn } from '#/shared/api/core/query/useIsLoggedIn';
import { BalanceGapAlert } from '#/shared/currency/balance/BalanceGapAlert';
import { BALANCE_PAYERS } from '#/shared/currency/balance/balancePayer';
import { useCurrencyMeta } from '#/shared/currency/core/useCurrencyMeta';
import {
  AlertWarning,
  ButtonRetry,
  ButtonSimple,
  LoaderProgress,
  modalPresent,
  SPACE,
  toastErrorShow,
  useFormValue,
} from '#/shared/designSystem';
import { t } from '#/shared/localization/t';
import { useNavigation } from '#/shared/navigation/core/useNavigation';
import { LinkTextNotice } from '#/shared/navigation/links/LinkTextNotice';
import { BalanceType } from '#/shared/other/core/constants/appConstants';
import { noop } from '#/shared/other/core/noop';
import { Decimal } from '#/shared/other/decimal';
import { convertErrorIsShortBalance } from '../../core/api/conversions';
import { type ConvertPair, convertRatesQuery } from '../../core/api/convertRates';
import { ConvertTopUpSource } from '../../core/ConvertTopUpSource';
import { type ConvertBalance, convertBalanceOf } from '../../core/convertBalance';
import {
  type ConvertFormValues,
  convertAmountCut,
  convertDepositAmountGuess,
  deriveAmount,
  deriveErrors,
  deriveEstimateParams,
} from '../../core/convertDerive';
import {
  convertFormSetFrom,
  useConvertFormRequired,
  useConvertFormValues,
} from '../../core/convertForm';
import { CONVERT_ESTIMATE_DP, convertPrecision } from '../../core/convertPrecision';
import { useConvertBalances } from '../../core/useConvertBalances';
import {
  useConvertEstimatePreview,
  useConvertRateProgress,
  useConvertRates,
} from '../../core/useConvertEstimate';
import type { ConvertCapture } from '../../utils/analytics/convertCapture';
import { ConvertConfirmModal, convertQuoteAsk } from './ConvertConfirmModal';
import { ConvertField } from './ConvertField';
import { ConvertSuccessModal } from './ConvertSuccessModal';
import { ConvertNoFeesBadge, ConvertTable, ConvertTableRow } from './convertFigures';

/**
 * The two directions serve below as keys of the error and precision records, so a lookup by
 * `editedSide` needs no branching.
 */
const { From, To } = ConvertDirection;

/**
 * The progress hook is called in this small component, so a state change inside that hook renders
 * the loader again and not the whole form body.
 */
function RateProgress({ updatedAt }: { updatedAt: number }) {
  return (
    <LoaderProgress
      accessibilityLabel={t('convert.estimate.untilNextRate')}
      progress={useConvertRateProgress(updatedAt)}
    />
  );
}

/** The two cards and the rate. */
export function ConvertFormBody({ capture }: { capture: ConvertCapture }) {
  const form = useConvertFormRequired();
  const values = useConvertFormValues();
  // Until a side has been edited, the amount counts as the one that is given.
  const { editedSide = From, from, to } = values;
  // Pressing submit calls `form.handleSubmit`, which raises this count. Before the first press an
  // empty or invalid amount therefore brings up no message.
  const wasTried = useFormValue(form, ({ submissionAttempts }) => submissionAttempts > 0);
  const rates = useConvertRates({ from, to });
  const preview = useConvertEstimatePreview();
  // Undefined while there is no balance lookup. The comparison below then yields nothing, so an
  // unknown balance is not reported as too small.
  const held = useConvertBalances()?.(from);
  const balance = convertBalanceOf(capture.source);

  // What the user would pay, also when the receiving side was typed and this side has to be
  // derived from the rates. While it is empty, both the balance check and the gap alert are
  // skipped.
  const give = convertAmountCut(deriveAmount(values, From, rates.data), CONVERT_ESTIMATE_DP);
  // The balance message belongs to the giving side whichever side was typed, and needs no submit:
  // giving 5 with 3 held shows it, giving 3 with 3 held does not. The validation message sits on
  // the edited side. It is spread last, so it replaces the balance message when both fall on the
  // giving side.
  const errors: Partial<Record<ConvertDirection, string>> = {
    ...(give && held?.lt(give) && { [From]: t('convert.form.notEnough', { ticker: from }) }),
    ...(wasTried && deriveErrors(values) && { [editedSide]: deriveErrors(values)?.amount[0] }),
  };
  // Failed rates replace the table and the badge with a retry, showing the server's message for a
  // refusal and a general text otherwise. Without a preview the table gets one unit given and the
  // price received, so it can show a rate before an amount is entered.
  return (
    <View style={{ gap: SPACE.m }}>
      <View>
        <ConvertField error={errors[From]} preview={preview} rates={rates.data} side={From} />
        <SwapButton onPress={() => convertFormSetFrom(form, to)} />
        <ConvertField error={errors[To]} preview={preview} rates={rates.data} side={To} />
      </View>
      <LinkTextNotice name="amount" text={values.amount} />
      {give && from && (
        <BalanceGapAlert
          amount={give}
          balance={BALANCE_PAYERS.convert}
          balanceBeside={BalanceType.Spot}
          ticker={from}
        />
      )}
      {rates.isError ? (
        <AlertWarning testID="Convert/ratesFailed">
          <AlertWarning.Text>
            {(apiErrorIsRefusal(rates.error) && apiErrorGetMessage(rates.error)) ||
              t('convert.form.ratesFailed')}
          </AlertWarning.Text>
          <AlertWarning.ButtonContainer>
            <ButtonRetry Button={AlertWarning.Button} onPress={() => rates.refetch()} />
          </AlertWarning.ButtonContainer>
        </AlertWarning>
      ) : (
        <>
          <ConvertTable
            data={preview.data ?? { give: '1', receive: rates.data?.price }}
            from={from}
            progress={<RateProgress updatedAt={rates.dataUpdatedAt} />}
            to={to}
          >
            {balance === BalanceType.Spot && (
              <ConvertTableRow
                testID="Convert/balance"
                text={t('balanceSelect.spot.title')}
                title={t('convert.form.creditedTo')}
              />
            )}
          </ConvertTable>
          <ConvertNoFeesBadge />
        </>
      )}
    </View>
  );
}

/**
 * Opens the top-up sheet after a conversion failed for lack of balance, with the missing amount
 * filled in where it can be worked out. `precision` has to be that of `values.from`, the currency
 * being topped up.
 */
async function shortfallOffer(
  values: ConvertFormValues & ConvertPair,
  precision: number,
  balance: ConvertBalance,
) {
  // A failed rates request is swallowed on purpose: it leaves `rates` undefined and the lack at 0,
  // and the sheet still opens, just without a figure.
  const rates = await actionStep(queryFetch(convertRatesQuery(values)).catch(noop));
  const lack = new Decimal(rates ? convertDepositAmountGuess(values, rates) : 0);
  // Rounding goes up, because a figure rounded down would leave the user short again: a lack of
  // 1.231 at 2 places becomes 1.24. A lack of zero or less is passed as undefined. `toFixed` keeps
  // small amounts out of exponent notation.
  await topUpMethodModalPresent({
    shortfall: lack.gt(0) ? lack.toDecimalPlaces(precision, Decimal.ROUND_UP).toFixed() : undefined,
    source: ConvertTopUpSource.Convert,
    ticker: values.from,
    // Main and spot are counted already.
    transfer: { from: BalanceType.Collateral, to: balance },
  });
}

type ConvertSubmitButtonProps = { capture: ConvertCapture; onConverted?: () => void };

/** Asks for a quote and leads through its confirmation; a guest is led to sign in. */
export function ConvertSubmitButton({ capture, onConverted }: ConvertSubmitButtonProps) {
  const navigation = useNavigation();
  const isLoggedIn = useIsLoggedIn();
  const form = useConvertFormRequired();
  const values = useConvertFormValues();
  const { data: rates } = useConvertRates(values);
  // Both hooks run on each render in a fixed order, and the side is picked afterwards. Choosing
  // the ticker first would be enough for the quote, but the shortfall needs the giving side's
  // precision even when the other side was edited.
  const precisions = {
    [From]: convertPrecision(useCurrencyMeta(values.from).data),
    [To]: convertPrecision(useCurrencyMeta(values.to).data),
  };
  const balance = convertBalanceOf(capture.source);

  const convert = async () => {
    // Comes first so that the attempt is counted and the fields may show their errors. Whether to
    // go on is decided by `params` below.
    await form.handleSubmit();
    // The typed amount is in the edited side's currency, so that currency sets the decimal places.
    const precision = precisions[values.editedSide ?? From];
    const { data: params } = deriveEstimateParams(values, rates, precision);
    if (!params) {
      // With a validation error the field already shows its message. Without one, the toast is the
      // only sign of why nothing happened.
      if (!deriveErrors(values)) toastErrorShow(t('convert.form.tooSmall'));
      return;
    }
    // An error thrown here or by the confirmation skips the lines below, so the typed amount stays
    // in the form.
    const quote = await actionStep(convertQuoteAsk({ balance, params }));
    const conversion = await modalPresent(ConvertConfirmModal, { balance, params, quote });
    // Only the amount is emptied and the pair stays. The values are read from the form again
    // because time has passed since the press, and `keepDefaultValues` stops them from becoming
    // the form's new defaults.
    form.reset({ ...form.state.values, amount: '' }, { keepDefaultValues: true });
    onConverted?.();
    // Not awaited, so the button stops loading without waiting for the success modal to be closed.
    void modalPresent(ConvertSuccessModal, { balance, conversion });
  };
  const submit = useAction(() =>
    convert().catch((error) => {
      // Just the short-balance error turns into a top-up offer; others go on to `useAction`.
      if (!convertErrorIsShortBalance(error)) throw error;
      return shortfallOffer(values, precisions[From], balance);
    }),
  );

  // A guest's press goes straight to the login screen, without a submit attempt or a quote.
  return (
    <ButtonSimple
      loading={submit.isPending}
      onPress={() => (isLoggedIn ? submit.run() : navigation.navigate('Login'))}
      size="l"
      testID="Convert/submit"
      text={t(isLoggedIn ? 'convert.form.submit' : 'convert.form.signIn')}
    />
  );
}
