/*
 * Draws the questions asked while a plan is created: a currency, the amount, the period and the
 * balance to pay into. Each step reports its answer through a callback and leaves it to the caller
 * what comes next. The plan's answers come in as props; only the search text and the mark of a
 * refused attempt are kept here. The currency step waits for its three queries before it lists
 * anything, and the amount step compares the input with the spendable balance before it moves on.
 */
import CalendarDays from 'lucide-react-native/icons/calendar-days';
import CalendarRange from 'lucide-react-native/icons/calendar-range';
import ChartCandlestick from 'lucide-react-native/icons/chart-candlestick';
import Clock from 'lucide-react-native/icons/clock';
import Sun from 'lucide-react-native/icons/sun';
import Wallet from 'lucide-react-native/icons/wallet';
import { useState } from 'react';
import { autoInvestExcludedCurrenciesQuery } from '#/features/autoInvest/core/api/autoInvestOffer';
import { AutoInvestBalance, AutoInvestInterval } from '#/features/autoInvest/core/autoInvestEnums';
import { ConvertInputWithChips } from '#/features/convert/components/input/ConvertInputWithChips';
import { ConvertTopUpSource } from '#/features/convert/core/ConvertTopUpSource';
import { useQuery } from '#/shared/api/core/query/useQuery';
import { useQueryRealtime } from '#/shared/api/core/query/useQueryRealtime';
import { BalanceGapAlert } from '#/shared/currency/balance/BalanceGapAlert';
import { balanceMainQuery } from '#/shared/currency/balance/balanceMainQuery';
import { BALANCE_PAYERS } from '#/shared/currency/balance/balancePayer';
import { useBalanceSpendable } from '#/shared/currency/balance/useBalanceSpendable';
import { currencyListQuery } from '#/shared/currency/core/currencyListQuery';
import {
  BaseFlashList,
  ButtonSimple,
  FieldInputSearch,
  formRefusalSignal,
  Icon,
  Pressable,
  ResultNotFound,
  ResultSimple,
  Screen,
  SPACE,
  Styles,
  Text,
} from '#/shared/designSystem';
import { t } from '#/shared/localization/t';
import { convertDecimal } from '#/shared/other/core/convertDecimal';
import { CryptoCardCurrencyCell } from '../currencies/currencyCells';
import {
  CryptoCardDashboardSettingsCell,
  CryptoCardSettingsGroup,
} from '../dashboard/CryptoCardDashboardSettingsCell';
import { CryptoCardPage, CryptoCardPageWaiting } from '../dashboard/CryptoCardPage';
import { cryptoCardAutoInvestGiveCurrencies } from './autoInvestCurrencies';

type CurrencyStepProps = {
  /** The plan's other currency. */
  except?: string;
  onSelect: (ticker: string) => void;
  title: string;
};

/**
 * Serves for either side of the plan: the title says which one is asked for, and the list differs
 * only by the currency left out.
 */
export function CryptoCardAutoInvestGiveCurrency({ except, onSelect, title }: CurrencyStepProps) {
  const [search, setSearch] = useState('');
  const currencies = useQuery(currencyListQuery());
  const balances = useQueryRealtime(balanceMainQuery());
  const excluded = useQuery(autoInvestExcludedCurrenciesQuery());
  // All three are needed for the first list. Without the exclusions it could offer a currency that
  // plans can't use, and without the balances the held currencies would stand among the others and
  // jump up later.
  if (!currencies.data || !balances.data || !excluded.data) {
    return (
      <CryptoCardPage title={title}>
        <CryptoCardPageWaiting
          failed={t('cryptoCard.autoInvest.failed')}
          queries={[currencies, balances, excluded]}
        />
      </CryptoCardPage>
    );
  }
  // Spaces around the text and its case don't count: " BTC " becomes "btc". An empty search keeps
  // every row, since each string contains the empty one.
  const wanted = search.trim().toLowerCase();
  // Ticker and name are searched as one string, so "btc", "bitcoin" and "btc bit" all find "BTC
  // Bitcoin". Leaving out the other currency keeps a plan from buying a currency with itself; on
  // the first question there is none to leave out.
  const rows = cryptoCardAutoInvestGiveCurrencies(
    currencies.data,
    balances.data,
    excluded.data,
  ).filter(
    ({ asset, name }) => asset !== except && `${asset} ${name}`.toLowerCase().includes(wanted),
  );
  return (
    <Screen testID="CryptoCardAutoInvestCreate">
      <Screen.ContentView style={styles.column}>
        <Text.Heading>{title}</Text.Heading>
        <FieldInputSearch
          onChangeText={setSearch}
          placeholder={t('cryptoCard.autoInvest.search')}
          testID="Search"
          value={search}
        />
        <BaseFlashList
          data={rows}
          keyExtractor={({ asset }) => asset}
          ListEmptyComponent={
            <ResultSimple Result={ResultNotFound} title={t('cryptoCard.autoInvest.notFound')} />
          }
          renderItem={({ item: { asset } }) => (
            <CryptoCardCurrencyCell asset={asset} onPress={() => onSelect(asset)} />
          )}
          toBottom
        />
      </Screen.ContentView>
    </Screen>
  );
}

type AmountStepProps = {
  /**
   * The text as typed, counted in the currency to give.
   */
  amount: string;
  giveCurrency: string;
  /**
   * Gets both typed text and the amounts of the chips, so either way of input ends in the same
   * state.
   */
  onAmountChange: (amount: string) => void;
  /**
   * Called only when the amount isn't known to exceed the balance.
   */
  onNext: () => void;
  receiveCurrency: string;
};

export function AmountStep(props: AmountStepProps) {
  const { amount, giveCurrency, onAmountChange, onNext, receiveCurrency } = props;
  // Undefined until the balance is known. An amount can't be called short before that, and the
  // step then lets it through.
  const { data: available } = useBalanceSpendable(giveCurrency);
  // Holds the error back until the first refused press, so that nobody is corrected while still
  // typing. It isn't reset while the step is mounted: from then on the message comes and goes with
  // the amount.
  const [wasTried, setWasTried] = useState(false);
  // The exchange makes no plan whose first purchase isn't covered.
  const isShort = available !== undefined && convertDecimal(amount)?.gt(available);
  // The comparison is strict, so the whole balance may be spent: with 100 available, 100 goes on
  // and 100.01 is refused. A refusal shows the error and gives the signal but leaves the typed
  // amount as it is.
  const next = () => {
    if (!isShort) return onNext();
    setWasTried(true);
    formRefusalSignal();
  };
  return (
    <CryptoCardPage
      buttons={
        <ButtonSimple
          disabled={!amount}
          onPress={next}
          testID="Next"
          text={t('cryptoCard.autoInvest.next')}
        />
      }
      title={t('cryptoCard.autoInvest.amount.title', { ticker: receiveCurrency })}
    >
      <ConvertInputWithChips
        amount={amount}
        autoFocus
        available={available}
        balance={BALANCE_PAYERS.auto_invest}
        chipsTicker={giveCurrency}
        currency={giveCurrency}
        error={wasTried && isShort ? t('validation.notEnoughBalance') : undefined}
        onAmountChange={onAmountChange}
        onChipPress={onAmountChange}
        style={styles.amount}
        testID="Amount"
        topUpSource={ConvertTopUpSource.AutoInvest}
      />
      <BalanceGapAlert amount={amount} balance={BALANCE_PAYERS.auto_invest} ticker={giveCurrency} />
    </CryptoCardPage>
  );
}

/**
 * The order here is the order on the screen. The values are also part of the translation keys and
 * the test ids, so a new period needs its own text.
 */
const PERIODS = [
  [AutoInvestInterval.Hour, Clock],
  [AutoInvestInterval.Day, Sun],
  [AutoInvestInterval.Week, CalendarRange],
  [AutoInvestInterval.Month, CalendarDays],
] as const;

/**
 * There is no button to go on: the press on a period is the answer.
 */
export function PeriodStep({
  onSavePeriod,
}: {
  onSavePeriod: (period: AutoInvestInterval) => void;
}) {
  return (
    <CryptoCardPage title={t('cryptoCard.autoInvest.period.title')}>
      <CryptoCardSettingsGroup>
        {PERIODS.map(([period, Drawing]) => (
          <Pressable
            accessibilityRole="button"
            key={period}
            onPress={() => onSavePeriod(period)}
            style={styles.period}
            testID={`Period/${period}`}
          >
            <Icon color="text" Icon={Drawing} size={22} />
            <Text color="textHead" font="InterMedium" variant="body-l">
              {t(`autoInvest.interval.modal.${period}`)}
            </Text>
          </Pressable>
        ))}
      </CryptoCardSettingsGroup>
    </CryptoCardPage>
  );
}

/**
 * The callback may return anything, such as the result of a started action; nothing here waits for
 * it.
 */
type BalanceStepProps = { onSaveBalance: (balance: AutoInvestBalance) => unknown; ticker: string };

/**
 * Makes a cell for each value of the enum, so a new balance shows up without a change here. It
 * then needs a title and a text under its own translation key, and gets the chart icon, as only
 * the main balance has the wallet.
 */
export function BalanceStep({ onSaveBalance, ticker }: BalanceStepProps) {
  return (
    <CryptoCardPage title={t('cryptoCard.autoInvest.balance.title', { ticker })}>
      <CryptoCardSettingsGroup>
        {Object.values(AutoInvestBalance).map((balance) => (
          <CryptoCardDashboardSettingsCell
            Icon={balance === AutoInvestBalance.Main ? Wallet : ChartCandlestick}
            key={balance}
            onPress={() => onSaveBalance(balance)}
            testID={`Balance/${balance}`}
            text={t(`cryptoCard.autoInvest.balance.${balance}.text`)}
            title={t(`cryptoCard.autoInvest.balance.${balance}.title`)}
          />
        ))}
      </CryptoCardSettingsGroup>
    </CryptoCardPage>
  );
}

const styles = Styles.create({
  column: { gap: SPACE.m },
  amount: { marginVertical: SPACE.xxl },
  period: { alignItems: 'center', flexDirection: 'row', gap: SPACE.m, height: 56 },
});
