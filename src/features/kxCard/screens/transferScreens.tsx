/*
 * Moves money between the main balance and the card, in both directions, through one TransferForm.
 * DepositForm and WithdrawForm wait for the balances, then give the form its tickers, first
 * currency, maximum and way of confirming, while WAYS supplies the request and the success route.
 * Submitting checks the amount and runs twoFaPay, whose prepare step starts the transfer and whose
 * confirm step takes the resulting id through the user's codes. Success puts the closing screen in
 * the form's place, and an unknown outcome leaves the form.
 */
import History from 'lucide-react-native/icons/history';
import { useState } from 'react';
import { type StyleProp, View, type ViewStyle } from 'react-native';
import { ConvertInput } from '#/features/convert/components/input/ConvertInput';
import { twoFaPay } from '#/features/twoFa/utils/twoFaPay';
import {
  useWithdrawBlock,
  WithdrawCryptoBlockAlert,
} from '#/features/withdraw/components/withdrawObstacles';
import { useAction } from '#/shared/action/useAction';
import { mutationExecute } from '#/shared/api/core/query/mutationExecute';
import { useQuery } from '#/shared/api/core/query/useQuery';
import { useQueryRealtime } from '#/shared/api/core/query/useQueryRealtime';
import { historyNavigate } from '#/shared/appMode/historyNavigate';
import { BalanceGapAlert } from '#/shared/currency/balance/BalanceGapAlert';
import { balanceMainSpendable } from '#/shared/currency/balance/balanceMain';
import { balanceMainQuery } from '#/shared/currency/balance/balanceMainQuery';
import { BALANCE_PAYERS } from '#/shared/currency/balance/balancePayer';
import { useCurrencyMeta } from '#/shared/currency/core/useCurrencyMeta';
import {
  ButtonIcon,
  ButtonPlainLink,
  ButtonPlainPrimary,
  ButtonSimple,
  CurrencyIcon,
  formRefusalSignal,
  RADIUS,
  ResultInfo,
  Screen,
  ScreenStateResult,
  SPACE,
  Styles,
  TabRadio,
  Text,
  useStyles,
} from '#/shared/designSystem';
import { formatAmount } from '#/shared/localization/formatAmount';
import { t } from '#/shared/localization/t';
import { useNavigation } from '#/shared/navigation/core/useNavigation';
import { useNavigationOptions } from '#/shared/navigation/core/useNavigationOptions';
import { KxCardGate, KxCardLoading } from '../components/KxCardGate';
import {
  type KxCardTransfer,
  kxCardBalancesQuery,
  kxCardDepositMutation,
  kxCardWithdrawMutation,
} from '../core/kxCardApi';
import { kxCardAmountError, kxCardMainBalance, kxCardTopUpTickers } from '../core/kxCardRules';
import {
  type KxCardPending,
  kxCardAuth,
  kxCardWithdrawConfirm,
  useKxCardTwoFa,
} from '../utils/kxCardConfirm';

/** Named from the card's side. */
type Direction = 'deposit' | 'withdraw';

/**
 * The start entries are functions, called anew for each attempt. The const assertion keeps the
 * route names as literal types, which lets navigation.replace accept them.
 */
const WAYS = {
  deposit: { start: kxCardDepositMutation, success: 'KxCardSuccessTransfer' },
  withdraw: { start: kxCardWithdrawMutation, success: 'KxCardSuccessWithdraw' },
} as const;

function HistoryButton({ subTab }: { subTab: Direction }) {
  const navigation = useNavigation();
  return (
    <ButtonIcon
      accessibilityLabel={t('kxCard.transfer.history')}
      Button={ButtonPlainPrimary}
      Icon={History}
      onPress={() => historyNavigate(navigation, { tab: 'main', subTab })}
      testID="History"
    />
  );
}

/**
 * One component for each ticker, because a hook can't be called inside the map callback. Until the
 * currency's data arrives the icon has no address, but the tab can already be read and chosen.
 */
function CurrencyTab({ ticker }: { ticker: string }) {
  const { data: currency } = useCurrencyMeta(ticker);
  return (
    <TabRadio testID={`KxCardCurrency/${ticker}`} value={ticker}>
      <CurrencyIcon size={20} url={currency?.image} />
      <TabRadio.Title>{ticker}</TabRadio.Title>
    </TabRadio>
  );
}

type KxCardCurrenciesProps = {
  currencies: string[];
  onCurrencySelected: (ticker: string) => void;
  selectedCurrency: string;
  style?: StyleProp<ViewStyle>;
};

/**
 * Holds no selection of its own: the form owns the ticker, and a press only reports the wish to
 * change it.
 */
function KxCardCurrencies({ currencies, style, ...choice }: KxCardCurrenciesProps) {
  return (
    <TabRadio.Container
      onValueChange={choice.onCurrencySelected}
      selectedValue={choice.selectedCurrency}
      shouldStretchHorizontal
      size="xl"
      style={style}
    >
      {currencies.map((ticker) => (
        <CurrencyTab key={ticker} ticker={ticker} />
      ))}
    </TabRadio.Container>
  );
}

type TransferFormProps = {
  /** Asks for the codes and sends them. */
  confirm: (pending: KxCardPending) => Promise<unknown>;
  /**
   * Selects the WAYS entry and the texts, and decides whether the withdrawal block and the balance
   * gap alert can appear.
   */
  direction: Direction;
  /** The currency to begin with. */
  initial: string | undefined;
  /** What the sending side holds. */
  maxOf: (ticker: string) => string | undefined;
  tickers: string[];
  /** Throws to end an attempt before any request. */
  ask?: () => unknown;
};

function TransferForm(props: TransferFormProps) {
  const { ask, confirm, direction, initial, maxOf, tickers } = props;
  const navigation = useNavigation();
  const styles = useStyles(sheet);
  // Amount and ticker share one state so that a change of currency clears the amount in the same
  // update. The initial value is read on the first render only, so later balance updates don't
  // move the selection. With no ticker at all it is an empty string, which submit refuses.
  const [draft, setDraft] = useState({ amount: '', ticker: initial ?? tickers[0] ?? '' });
  const [isTried, setIsTried] = useState(false);
  const { amount, ticker } = draft;
  // Worked out on each render, so a balance update changes the limit, and with it the error, under
  // an amount already typed.
  const maxAmount = maxOf(ticker);
  const error = kxCardAmountError(amount, maxAmount);
  const way = WAYS[direction];
  const isDeposit = direction === 'deposit';
  // Called in both directions because hooks can't be conditional; a withdrawal simply drops the
  // result.
  const withdrawBlock = useWithdrawBlock(useCurrencyMeta(ticker).data);
  // What goes to the card leaves the exchange.
  const block = isDeposit ? withdrawBlock : undefined;

  // The request, the summary and the success params all come from values, the draft as it was when
  // submitted, so they agree even if the draft changes meanwhile.
  const transfer = useAction(
    async (values: KxCardTransfer) => {
      const money = { currency: values.ticker, currencyIsShown: true, exact: true };
      const summary = t(`kxCard.transfer.summary.${direction}`, {
        amount: formatAmount(values.amount, money),
      });
      // The answer to prepare brings the transaction id and the source of the code, so confirm
      // can't be built before it. A withdrawal passes no ask.
      await twoFaPay({
        ask,
        prepare: () => mutationExecute(way.start(), values),
        confirm: ({ otpSource, transactionId }) =>
          confirm({ id: transactionId, summary, type: otpSource }),
      });
      // Handed on to onDone, which uses it as the params of the success route.
      return values;
    },
    {
      whereToLook: t('kxCard.transfer.whereToLook'),
      leadsTo: way.success,
      // Replacing takes the form off the stack, so going back from the success screen doesn't
      // return to a transfer already made.
      onDone: (values) => navigation.replace(way.success, values),
      onUnknown: navigation.goBack,
    },
  );
  // A refused attempt sends nothing. It sets isTried, which brings out the error even for an empty
  // amount; before that, an untouched field shows none.
  const submit = () => {
    if (!error && ticker) return transfer.run(draft);
    setIsTried(true);
    formRefusalSignal();
  };
  // The balance falls while the confirmation is still open.
  const isErrorShown = !transfer.isPending && (isTried || amount !== '');

  // The ticker as key remounts the amount input when the currency changes. The max button is off
  // without a maximum, or when the maximum itself fails the amount check. A maximum of '0' is a
  // non-empty string and passes the first test, so that check decides.
  return (
    <Screen testID={`KxCardTransfer/${direction}`}>
      <Screen.Content contentContainerStyle={styles.content}>
        <KxCardCurrencies
          currencies={tickers}
          onCurrencySelected={(next) => {
            // Pressing the tab already chosen keeps the typed amount; only another currency clears
            // it.
            if (next !== ticker) setDraft({ amount: '', ticker: next });
            setIsTried(false);
          }}
          selectedCurrency={ticker}
        />
        {block && <WithdrawCryptoBlockAlert {...block} />}
        <View style={styles.amount}>
          <Text color="textHint" style={styles.description} variant="body-s">
            {t(`kxCard.transfer.way.${direction}`)}
          </Text>
          <ConvertInput
            amount={amount}
            autoFocus
            available={maxAmount}
            balance={isDeposit ? BALANCE_PAYERS.card : undefined}
            currency={ticker}
            error={isErrorShown && error ? t(error) : undefined}
            key={ticker}
            onAmountChange={(next) => setDraft({ amount: next, ticker })}
            testID="KxCardAmount"
          />
          <ButtonSimple
            Button={ButtonPlainLink}
            disabled={!maxAmount || !!kxCardAmountError(maxAmount, maxAmount)}
            onPress={() => setDraft({ amount: maxAmount ?? '', ticker })}
            size="s"
            style={styles.max}
            testID="KxCardMax"
            text={t('kxCard.transfer.max')}
          />
        </View>
        {isDeposit && (
          <BalanceGapAlert
            amount={amount}
            balance={BALANCE_PAYERS.card}
            isPending={transfer.isPending}
            ticker={ticker}
          />
        )}
      </Screen.Content>
      <Screen.ButtonContainer>
        <ButtonSimple
          disabled={!!block}
          loading={transfer.isPending}
          onPress={submit}
          testID="Submit"
          text={t('global.action.continue')}
        />
      </Screen.ButtonContainer>
    </Screen>
  );
}

function DepositForm() {
  const { demand } = useKxCardTwoFa();
  const card = useQuery(kxCardBalancesQuery());
  const main = useQueryRealtime(balanceMainQuery());
  if (!card.data || !main.data) return <KxCardLoading queries={[card, main]} />;
  // The demand function serves twice: as ask it runs before any request, and in confirm it
  // supplies the user whose factors kxCardAuth goes by.
  return (
    <TransferForm
      ask={demand}
      confirm={(pending) => kxCardAuth(pending, { user: demand() })}
      direction="deposit"
      initial={kxCardMainBalance(card.data)?.ticker}
      maxOf={(ticker) => balanceMainSpendable(main.data[ticker])}
      tickers={kxCardTopUpTickers(card.data, main.data)}
    />
  );
}

function WithdrawForm() {
  const card = useQuery(kxCardBalancesQuery());
  if (!card.data) return <KxCardLoading queries={[card]} />;
  const main = kxCardMainBalance(card.data);
  // Without a main card balance there is nothing to start the form with, so the empty state takes
  // its place.
  if (!main) return <ScreenStateResult Result={ResultInfo} title={t('kxcard.main.assets.empty')} />;
  return (
    <TransferForm
      confirm={kxCardWithdrawConfirm}
      direction="withdraw"
      initial={main.ticker}
      maxOf={(ticker) => {
        const held = card.data.find((balance) => balance.ticker === ticker);
        // A ticker that the card doesn't hold counts as '0', so the limit stays a known amount
        // instead of being missing.
        return held ? held.total : '0';
      }}
      tickers={card.data.map(({ ticker }) => ticker)}
    />
  );
}

/**
 * Built once outside the components, so each render passes the same options object.
 */
const DEPOSIT_HEADER = { headerRight: () => <HistoryButton subTab="deposit" /> };
const WITHDRAW_HEADER = { headerRight: () => <HistoryButton subTab="withdraw" /> };

/** From the main balance to the card. */
export function KxCardDepositScreen() {
  // Set outside the gate, so the history button doesn't depend on the balances having loaded.
  useNavigationOptions(useNavigation(), DEPOSIT_HEADER);
  return (
    <KxCardGate>
      <DepositForm />
    </KxCardGate>
  );
}

/** From the card to the main balance. */
export function KxCardWithdrawScreen() {
  useNavigationOptions(useNavigation(), WITHDRAW_HEADER);
  return (
    <KxCardGate>
      <WithdrawForm />
    </KxCardGate>
  );
}

/**
 * The max button centres itself, which keeps it as wide as its text instead of stretched across
 * the column.
 */
const sheet = Styles.create(({ theme }) => ({
  content: { gap: SPACE.l },
  amount: {
    backgroundColor: theme.color.bgLayer1,
    borderRadius: RADIUS.l,
    gap: SPACE.xs,
    paddingHorizontal: SPACE.l,
    paddingBottom: SPACE.m,
    paddingTop: SPACE.xl,
  },
  description: { textAlign: 'center' },
  max: { alignSelf: 'center' },
}));
