/*
 * Runs the transfer form: it holds the values, works out from live data how much can be moved, and
 * carries out the submit. `limitsOf` joins the balances, the currency list, the rates and an
 * active credit line for the given values; the validator, the submit and the returned figures all
 * use it, so they follow one rule. A submit either hands over to the borrow screen or, where
 * needed after a confirmation, sends the transfer. `isMoved` tells the two outcomes apart once the
 * submit is done.
 */
import { useEffect } from 'react';
import { institutionalLoanActiveQuery } from '#/features/institutionalLoan/core/institutionalLoan';
import { useTradePositionsCount } from '#/features/trade/core/position/useTradePositionsCount';
import { mutationExecute } from '#/shared/api/core/query/mutationExecute';
import { useQuery } from '#/shared/api/core/query/useQuery';
import { useQueryRealtime } from '#/shared/api/core/query/useQueryRealtime';
import { balanceCollateralQuery } from '#/shared/currency/balance/balanceCollateralQuery';
import { balanceMainQuery } from '#/shared/currency/balance/balanceMainQuery';
import { balanceHoldingsMake } from '#/shared/currency/balance/balancePayer';
import { balanceSpotQuery } from '#/shared/currency/balance/balanceSpotQuery';
import { currencyCacheGetMeta } from '#/shared/currency/core/currencyCache';
import { currencyListQuery } from '#/shared/currency/core/currencyListQuery';
import { currencyRatesGet } from '#/shared/currency/core/currencyRatesGet';
import { currencyRatesQuery } from '#/shared/currency/core/currencyRatesQuery';
import {
  formSubmitErrorsReplace,
  modalPresent,
  toastSuccessShow,
  useForm,
  useFormValue,
} from '#/shared/designSystem';
import { useEvent } from '#/shared/eventbus/useEvent';
import { t } from '#/shared/localization/t';
import { useNavigation } from '#/shared/navigation/core/useNavigation';
import { BalanceType } from '#/shared/other/core/constants/appConstants';
import {
  balanceTransferMutation,
  TRANSFER_DECIMALS,
  transferAmountCut,
} from '../../core/api/balanceTransfer';
import {
  type TransferFormValues,
  type TransferLimits,
  type TransferParams,
  transferAmountError,
  transferBorrowAmount,
  transferFormDefaults,
  transferLimitsWithCreditLine,
} from '../../core/transferForm';
import { TransferConfirmModal } from './transferModals';

/** All three balances are followed, so that the maximum is there as soon as the source changes. */
function useTransferSources() {
  const main = useQueryRealtime(balanceMainQuery());
  const spot = useQueryRealtime(balanceSpotQuery());
  const margin = useQueryRealtime(balanceCollateralQuery());
  const currencies = useQuery(currencyListQuery()).data;
  const creditLine = useQuery(institutionalLoanActiveQuery()).data;
  const rates = useQuery(currencyRatesQuery()).data;

  // The limits of the source balance alone, before any credit line is considered.
  const ownLimitsOf = ({ from, ticker }: TransferFormValues): TransferLimits => {
    const currency = currencyCacheGetMeta(currencies, ticker);
    // The smaller precision wins: a currency with 18 decimals is limited to 8, one with 6 keeps 6,
    // and one that isn't in the list yet gets 8.
    const decimals = Math.min(currency?.decimal ?? TRANSFER_DECIMALS, TRANSFER_DECIMALS);
    const balances = { collateral: margin.data, main: main.data, spot: spot.data };
    // Each of the three balances may still be undefined while it loads; `from` picks the holding
    // of the source.
    const own = balanceHoldingsMake(ticker, balances)[from];
    // Only the collateral balance can lend what is lacking, so only there `withBorrow` is present.
    // It is undefined while the balance has no entry for the ticker.
    return from === BalanceType.Collateral
      ? { decimals, own, withBorrow: margin.data?.[ticker]?.availableWithBorrow }
      : { decimals, own };
  };
  // Takes the values as an argument instead of reading the form, so that the validator and the
  // submit can ask about exactly the values they were given.
  const limitsOf = (values: TransferFormValues) => {
    const limits = ownLimitsOf(values);
    // The credit line matters only for what goes to the main balance; other transfers, and users
    // without an active loan, keep the plain limits.
    if (!creditLine || values.to !== BalanceType.Main) return limits;
    // The credit line has a ticker of its own, which may differ from the one being moved, hence a
    // rate between the two.
    const rate = currencyRatesGet(rates, values.ticker, creditLine.ticker);
    return transferLimitsWithCreditLine(limits, creditLine, rate);
  };
  // The keys must equal the values that `from` can take, because `useTransferForm` looks the
  // source up by it.
  return { limitsOf, sources: { main, spot, margin } };
}

/** The transfer form with the figures that go with its current values. */
export function useTransferForm(params: TransferParams | undefined) {
  const navigation = useNavigation();
  const { limitsOf, sources } = useTransferSources();
  const positionsCount = useTradePositionsCount().data;

  const form = useForm({
    defaultValues: transferFormDefaults(params),
    validators: {
      // `transferAmountError` gives a translation key or something falsy. A key becomes the error
      // of the amount field; a falsy result is returned as it is and marks no field.
      onSubmit: ({ value }) => {
        const key = transferAmountError(value, limitsOf(value));
        return key && { fields: { amount: t(key) } };
      },
    },
    onSubmit: async ({ value }) => {
      const { from, ticker, to } = value;
      // Cut down, not rounded: 0.123456789 becomes "0.12345678". `toFixed` writes plain digits,
      // without an exponent even for tiny amounts.
      const amount = transferAmountCut(value.amount).toFixed();
      // Has to come before the confirmation and the request: a transfer that needs a loan is
      // finished on the other screen, and going on here would send it as well.
      if (transferBorrowAmount(value, limitsOf(value))) {
        // That screen moves the whole amount; the exchange borrows what is lacking of it.
        navigation.navigate('BorrowConfirm', {
          amount,
          balanceType: to,
          fromTransfer: true,
          ticker,
        });
        return { isMoved: false };
      }
      // Only a known count of 0 skips the question. While the count is undefined the user is asked
      // too, since open positions can't be ruled out.
      if (from === BalanceType.Collateral && positionsCount !== 0) {
        // When the modal rejects, the error leaves `onSubmit` at this point and nothing is sent.
        await modalPresent(TransferConfirmModal, undefined);
      }
      // The toast and `isMoved: true` depend on this await; if it throws, neither is reached.
      await mutationExecute(balanceTransferMutation(), { amount, from, ticker, to });
      toastSuccessShow(t('transfer.successful.toast.message'));
      return { isMoved: true };
    },
    action: {
      whereToLook: t('transfer.whereToLook'),
      // After the hand-over to the borrow screen `isMoved` is false; going back then would close
      // the screen that has just been opened.
      onDone: ({ isMoved }) => isMoved && navigation.goBack(),
      // The new balances show here; an amount that stayed would invite the same transfer again.
      onUnknown: () => {
        form.setFieldValue('amount', '');
      },
    },
  });

  // The confirmation of a loan comes back here, and must not invite the same transfer again.
  useEvent('borrow', () => form.setFieldValue('amount', ''));

  const values = useFormValue(form, (state) => state.values);
  // What was wrong with the amount was so for another source or limit.
  // biome-ignore lint/correctness/useExhaustiveDependencies: runs when one of them changes
  useEffect(() => formSubmitErrorsReplace(form, {}), [form, values.from, values.isBorrow]);
  // `limits` is worked out on each render, so it follows both the typed values and new balances.
  // `source` is the whole query result of the chosen balance, with its state, and
  // `collateralBalance` is undefined until the margin balance has an entry for the ticker.
  return {
    collateralBalance: sources.margin.data?.[values.ticker],
    form,
    limits: limitsOf(values),
    source: sources[values.from],
    values,
  };
}
