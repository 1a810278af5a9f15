/*
 * Lets the user pick a currency and an amount for a new check, the first of three steps.
 * CurrencyChoice loads the currencies and remembers the chosen one; AmountStep loads the figures
 * for that currency and turns them into a minimum and a maximum. Those limits steer the whole
 * form: without them there's no validator, and both the continue and the max button are off. A
 * valid amount goes on to the note step together with the data loaded here.
 */
import { useEffect, useState } from 'react';
import {
  useWithdrawBlock,
  WithdrawCryptoBlockAlert,
} from '#/features/withdraw/components/withdrawObstacles';
import { useQuery } from '#/shared/api/core/query/useQuery';
import { FormBalanceGapAlert } from '#/shared/currency/balance/BalanceGapAlert';
import { BALANCE_PAYERS } from '#/shared/currency/balance/balancePayer';
import { useBalanceHidden } from '#/shared/currency/balance/useBalanceHidden';
import { useBalanceSpendable } from '#/shared/currency/balance/useBalanceSpendable';
import { currencyRateQuery } from '#/shared/currency/core/currencyRateQuery';
import { useCurrencyMeta } from '#/shared/currency/core/useCurrencyMeta';
import {
  CurrencyIcon,
  FieldDropList,
  FieldMaxButton,
  FormFieldInputSimple,
  LoadFailed,
  modalLazy,
  modalPresent,
  Row,
  RowSimple,
  ScreenStateAbsent,
  ScreenStateNotAvailable,
  SPACE,
  useForm,
} from '#/shared/designSystem';
import { FORMAT_MISSING } from '#/shared/localization/formatNumber';
import { t } from '#/shared/localization/t';
import { useFlowStart } from '#/shared/navigation/core/useFlowTyped';
import { useNavigation } from '#/shared/navigation/core/useNavigation';
import { Decimal } from '#/shared/other/decimal';
import { ChecksFormStep, ContinueButton } from '../components/ChecksFormStep';
import { ChecksWriteGate } from '../components/checkGates';
import { checkAdditionalDataQuery, checkAvailableCurrenciesQuery } from '../core/api/checks';
import { checkAmountSchema } from '../core/checkForms';
import { checkAmountFormat, checkMinimum } from '../core/checkRules';
import { checksCaptureCreateAmountSet, checksCaptureCreateFlowStart } from '../utils/checksCapture';
import { useCheckStepBackCapture } from '../utils/useCheckWrite';

/**
 * The modal's code is imported on demand; `then` picks the named export out of the module.
 */
const ChecksCurrencySelectModal = modalLazy(() =>
  import('../components/checkCurrencyModals').then((m) => m.ChecksCurrencySelectModal),
);

type AmountStepProps = { ticker: string; onTickerChange: (ticker: string) => void };

function AmountStep({ onTickerChange, ticker }: AmountStepProps) {
  const navigation = useNavigation();
  const { maybeHide } = useBalanceHidden();
  const currency = useCurrencyMeta(ticker).data;
  const block = useWithdrawBlock(currency);
  const additional = useQuery(checkAdditionalDataQuery(ticker));
  const rate = useQuery(currencyRateQuery({ tickerIn: ticker }));
  const balance = useBalanceSpendable(ticker);
  const [wasMaxChosen, setWasMaxChosen] = useState(false);

  // A query that failed but still has older data doesn't count, as its data can still be used. The
  // retry below fetches just the queries in this list.
  const failed = [additional, rate, balance].filter(({ data, isError }) => isError && !data);
  const additionalData = additional.data;
  // Stays undefined until all three queries have settled without a failure. `toFixed()` without an
  // argument writes plain digits, 0.0000001 and not 1e-7, and turns 0.00 into 0, which the max
  // button compares with.
  const limits =
    additionalData && balance.data && !rate.isPending && failed.length === 0
      ? {
          min: checkMinimum(additionalData, rate.data),
          max: new Decimal(balance.data).toFixed(),
          ticker,
        }
      : undefined;

  const form = useForm({
    defaultValues: { amount: '' },
    validators: { onSubmit: limits && checkAmountSchema(limits) },
    onSubmit: ({ value: { amount } }) => {
      if (!additionalData || !limits) return;
      // The flag alone isn't enough, because the field can be edited after the button was pressed.
      // With a maximum of 2.5, pressing it and then typing 2 gives false; typing 2.5 without ever
      // pressing it gives false, too. The comparison is between strings, so 2.50 doesn't match
      // 2.5.
      const isMaxAmount = wasMaxChosen && amount === limits.max;
      checksCaptureCreateAmountSet({ amount, isMaxAmount, ticker });
      navigation.navigate('ChecksAddNote', {
        additionalData,
        amount,
        currency: ticker,
        isMaxAmount,
      });
    },
  });

  const maxChoose = () => {
    setWasMaxChosen(true);
    form.setFieldValue('amount', limits?.max ?? '');
  };
  // A missing limit shows the placeholder, while the string '0' is truthy and is formatted as an
  // amount.
  const limitText = (amount?: string) =>
    amount ? checkAmountFormat({ amount, ticker }) : FORMAT_MISSING;

  return (
    <ChecksFormStep
      button={<ContinueButton disabled={!!block || !limits} form={form} />}
      step={[1, 3]}
      text={t('checks.write.amount.text')}
      title={t('checks.write.amount.title')}
    >
      {block && <WithdrawCryptoBlockAlert {...block} style={{ marginBottom: SPACE.m }} />}
      <FieldDropList
        label={t('filter.rows.currency')}
        onPress={() => modalPresent(ChecksCurrencySelectModal, undefined).then(onTickerChange)}
        size="l"
        testID="CheckCurrency"
        value={ticker}
      >
        <CurrencyIcon url={currency?.image} />
      </FieldDropList>
      <FormFieldInputSimple
        filter="decimal"
        form={form}
        label={t('global.amount')}
        maxPrec={currency?.decimal}
        name="amount"
        placeholder="0"
        size="l"
        testID="CheckAmountInput"
      >
        <FieldMaxButton
          disabled={!limits || limits.max === '0'}
          onPress={maxChoose}
          testID="CheckAmountInput/max"
        />
      </FormFieldInputSimple>
      {failed.length > 0 ? (
        <LoadFailed
          onRetry={() => Promise.all(failed.map((query) => query.refetch()))}
          title={t('checks.write.amount.failed')}
        />
      ) : (
        <Row.Container borderColor="border">
          <RowSimple
            testID="CheckMax"
            text={maybeHide(limitText(limits?.max))}
            title={t('balanceSelect.main.title')}
          />
          <RowSimple
            testID="CheckMin"
            text={limitText(limits?.min)}
            title={t('checks.write.amount.minimum')}
          />
        </Row.Container>
      )}
      <FormBalanceGapAlert
        balance={BALANCE_PAYERS.kx_check}
        form={form}
        name="amount"
        ticker={ticker}
      />
    </ChecksFormStep>
  );
}

/**
 * Owns the chosen ticker, because AmountStep is mounted anew for each currency and would lose it.
 */
function CurrencyChoice() {
  const { data: tickers, isError, refetch } = useQuery(checkAvailableCurrenciesQuery());
  const [chosen, setChosen] = useState<string>();
  // Counted once per mount: a change of currency remounts AmountStep but not this component.
  useEffect(() => checksCaptureCreateFlowStart(), []);
  useCheckStepBackCapture();

  if (!tickers)
    return (
      <ScreenStateAbsent queries={[{ isError, refetch }]} title={t('currencySelect.failed')} />
    );
  // The first currency in the list stands until the user picks one. An empty list leaves no
  // ticker, which means that the feature isn't available, not that loading failed.
  const ticker = chosen ?? tickers[0];
  if (!ticker) return <ScreenStateNotAvailable feature="checks" />;
  // An amount means something else in another currency.
  return <AmountStep key={ticker} onTickerChange={setChosen} ticker={ticker} />;
}

export function ChecksSetAmountScreen() {
  useFlowStart();
  // CurrencyChoice is created in a callback, so its query and its flow start event wait until the
  // gate calls it.
  return <ChecksWriteGate>{() => <CurrencyChoice />}</ChecksWriteGate>;
}
