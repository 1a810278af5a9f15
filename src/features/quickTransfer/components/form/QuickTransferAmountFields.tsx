/*
 * Lets the user pick a currency and type an amount, either in that currency or as its worth in the
 * stable coin. The form's amount is in the chosen currency in both modes; the typed worth lives in
 * local state and is converted on every keystroke. Below the field come the spendable balance and
 * alerts for a balance that failed to load or is too small.
 */
import ArrowUpDown from 'lucide-react-native/icons/arrow-up-down';
import { useState } from 'react';
import { View } from 'react-native';
import {
  BalanceFailedAlert,
  CurrencySelect,
  InfoView,
} from '#/features/balance/components/transfer/transferControls';
import { useDepositNavigation } from '#/features/deposit/utils/useDepositNavigation';
import { useQuery } from '#/shared/api/core/query/useQuery';
import { FormBalanceGapAlert } from '#/shared/currency/balance/BalanceGapAlert';
import { BALANCE_PAYERS } from '#/shared/currency/balance/balancePayer';
import { useBalanceHidden } from '#/shared/currency/balance/useBalanceHidden';
import { useBalanceSpendable } from '#/shared/currency/balance/useBalanceSpendable';
import { currencyCacheGetMeta } from '#/shared/currency/core/currencyCache';
import { CURRENCY_STABLE } from '#/shared/currency/core/currencyConstants';
import { currencyListQuery } from '#/shared/currency/core/currencyListQuery';
import { currencyRatesGet } from '#/shared/currency/core/currencyRatesGet';
import { currencyRatesQuery } from '#/shared/currency/core/currencyRatesQuery';
import {
  ButtonPlainLink,
  ButtonSimple,
  FieldInputSimple,
  FieldMaxButton,
  formErrorForField,
  formUnitChange,
  SPACE,
  Text,
  useFormField,
} from '#/shared/designSystem';
import { formatMoney } from '#/shared/localization/formatAmount';
import { t } from '#/shared/localization/t';
import { convertDecimal } from '#/shared/other/core/convertDecimal';
import { quickTransferRecalculate } from '../../core/quickTransferForm';
import type { useQuickTransferForm } from '../../utils/useQuickTransferForm';
import {
  QuickTransferCurrencyModal,
  QuickTransferDepositAlert,
} from './QuickTransferCurrencyModal';

/** The currency and the amount, which can also be typed as its worth in the stable coin. */
export function QuickTransferAmountFields({
  form,
}: {
  form: ReturnType<typeof useQuickTransferForm>;
}) {
  const { maybeHide } = useBalanceHidden();
  const deposit = useDepositNavigation();
  const amount = useFormField({ form, name: 'amount' });
  const currency = useFormField({ form, name: 'currency' });
  const ticker = currency.value;
  const rates = useQuery(currencyRatesQuery()).data;
  const currencies = useQuery(currencyListQuery()).data;
  const balance = useBalanceSpendable(ticker);
  // Undefined while the balance isn't known, which the code below keeps apart from a balance of
  // zero.
  const available = balance.data;
  /** Present while the worth is what is typed. A moving rate never changes the amount by itself. */
  const [typedWorth, setTypedWorth] = useState<string>();
  // Compared with undefined and not by truthiness, so clearing the field keeps the user in this
  // mode.
  const isEquivalent = typedWorth !== undefined;

  // Undefined until the currency list has loaded, so the input and the conversion must manage
  // without a precision.
  const decimalsOf = (of: string) => currencies && currencyCacheGetMeta(currencies, of)?.decimal;
  const recalculate = (value: string, of = ticker) =>
    quickTransferRecalculate({
      decimals: decimalsOf(of),
      isEquivalent,
      rate: currencyRatesGet(rates, of),
      value,
    });
  // In the worth mode the text is kept as typed and the form gets the converted amount. For a coin
  // worth 2000 of the stable coin, typing 100 keeps 100 here and puts 0.05 in the form.
  const type = (value: string, of = ticker) => {
    if (isEquivalent) setTypedWorth(value);
    amount.handleChange(recalculate(value, of).amount);
  };
  // The new currency is passed on by hand because the ticker in this closure is still the old one,
  // and its rate and decimals would give a wrong amount. The conversion comes after formUnitChange
  // so that its amount is the one written last.
  const currencySelect = (next: string) => {
    formUnitChange(form, { currency: next }, ['amount']);
    // What was typed in the stable coin is worth the same in every currency.
    if (typedWorth) type(typedWorth, next);
  };
  // What was typed wins over a calculated worth, so the shown figure doesn't shift under the user
  // when the rate moves.
  const worth = typedWorth ?? recalculate(amount.value).equivalent;
  // Entering the worth mode starts from the current worth and leaving it drops that text; the
  // form's amount stays the same. The exception is an amount of exactly "0", which is cleared so
  // that the placeholder shows instead.
  const modeSwitch = () => {
    setTypedWorth(isEquivalent ? undefined : worth);
    if (amount.value === '0') amount.handleChange('');
  };
  // This leaves the worth mode, so the balance goes into the form directly and loses nothing to a
  // conversion there and back. toFixed writes plain digits, so a tiny balance isn't put in
  // exponent form. With no balance the field is emptied.
  const maxFill = () => {
    setTypedWorth(undefined);
    amount.handleChange(convertDecimal(available)?.toFixed() ?? '');
  };

  const format = (value: string | undefined, of: string, prec?: number) =>
    formatMoney(value, of, { prec });
  // The stable coin needs no second figure, and without a positive rate there is none to show. The
  // switch below also stays while a worth is being typed, so that losing the rate can't trap the
  // user in that mode.
  const hasWorth = ticker !== CURRENCY_STABLE && currencyRatesGet(rates, ticker) > 0;
  // An unknown balance is never called short, and spending all of it is allowed: with 5 available,
  // 5 passes and 5.01 is short.
  const isShort = available !== undefined && convertDecimal(amount.value)?.gt(available);
  return (
    <>
      <CurrencySelect
        label={t('quickTransfer.form.currency')}
        onSelect={currencySelect}
        SelectModal={QuickTransferCurrencyModal}
        testID="QuickTransferCurrency"
        ticker={ticker}
      />
      <View style={{ gap: SPACE.s }}>
        <FieldInputSimple
          error={formErrorForField(amount.errors) ?? formErrorForField(currency.errors)}
          filter="decimal"
          label={t('quickTransfer.form.amount')}
          maxPrec={decimalsOf(isEquivalent ? CURRENCY_STABLE : ticker)}
          onChangeText={type}
          placeholder="0"
          size="l"
          testID="QuickTransferFormAmount"
          value={typedWorth ?? amount.value}
        >
          <Text>{isEquivalent ? CURRENCY_STABLE : ticker}</Text>
          <FieldMaxButton
            disabled={!convertDecimal(available)?.gt(0)}
            onPress={maxFill}
            testID="QuickTransferFormMax"
          />
        </FieldInputSimple>
        {(hasWorth || isEquivalent) && (
          <ButtonSimple
            Button={ButtonPlainLink}
            IconLeft={ArrowUpDown}
            onPress={modeSwitch}
            size="s"
            style={{ alignSelf: 'flex-start' }}
            testID="QuickTransferFormSwitch"
            text={
              isEquivalent
                ? format(amount.value || '0', ticker)
                : `≈ ${format(worth || '0', CURRENCY_STABLE, 2)}`
            }
          />
        )}
        <InfoView
          name={t('balanceSelect.main.title')}
          value={maybeHide(format(available, ticker))}
        />
      </View>
      {!available && balance.isError && (
        <BalanceFailedAlert onRetry={balance.refetch} testID="QuickTransferBalanceFailed" />
      )}
      <FormBalanceGapAlert
        balance={BALANCE_PAYERS.quick_transfer}
        form={form}
        name="amount"
        otherwise={
          isShort && <QuickTransferDepositAlert onPress={() => deposit.handlePress(ticker)} />
        }
        ticker={ticker}
      />
    </>
  );
}
