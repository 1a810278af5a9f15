/*
 * Lets the user set up a purchase of crypto with fiat money and hands it to `usePurchase`.
 * Settings feed the form, the form's values feed the estimate, and the estimate supplies both
 * amounts, the limits and the figures shown below them. The user types on one side only, and
 * `isReceive` remembers which. A single button at the bottom leads to whatever is still lacking:
 * login, a card, a Zen account or the purchase itself.
 */
import ChevronRight from 'lucide-react-native/icons/chevron-right';
import { useState } from 'react';
import { View } from 'react-native';
import { ConvertAmountChips } from '#/features/convert/components/input/ConvertInputWithChips';
import { depositLimitsText, formatFiat } from '#/features/deposit/components/fiat/depositFeeBoxes';
import { depositLimitBroken, FIAT_DECIMALS } from '#/features/deposit/core/utils/depositFees';
import { useBuyCryptoCard } from '#/features/payment/core/api/card';
import { paymentZenChallengeQuery, zenIsConnected } from '#/features/payment/core/api/zen';
import { useIsLoggedIn } from '#/shared/api/core/query/useIsLoggedIn';
import { useQueryRealtime } from '#/shared/api/core/query/useQueryRealtime';
import {
  ButtonRetry,
  ButtonSimple,
  formRefusalSignal,
  Icon,
  LoadAbsent,
  modalPresent,
  ResultSimple,
  Row,
  RowSimple,
  type ScreenMember,
  SPACE,
  Styles,
  useFormValue,
} from '#/shared/designSystem';
import { formatMoney } from '#/shared/localization/formatAmount';
import { FORMAT_MISSING } from '#/shared/localization/formatNumber';
import { formatRate } from '#/shared/localization/formatRate';
import { t } from '#/shared/localization/t';
import { useNavigation } from '#/shared/navigation/core/useNavigation';
import { LinkTextNotice } from '#/shared/navigation/links/LinkTextNotice';
import { Decimal } from '#/shared/other/decimal';
import { featureIsDisabled } from '#/shared/other/features/featureStatus';
import { useAppFeatures } from '#/shared/other/features/useAppFeatures';
import { useBuyCryptoSettings } from '../core/api/buyCryptoSettings';
import { CRYPTO_DECIMALS } from '../core/api/estimate';
import type { BuyCryptoForm } from '../core/buyCryptoForm';
import {
  BuyCryptoMethod,
  type BuyCryptoSettings,
  buyCryptoMethodTitle,
} from '../core/buyCryptoSettings';
import { useBuyCryptoEstimate } from '../core/useBuyCryptoEstimate';
import {
  buyCryptoCaptureChipsSelect,
  buyCryptoCaptureProductSelect,
} from '../utils/buyCryptoCapture';
import {
  buyCryptoFormSetAmount,
  buyCryptoFormSetPair,
  useBuyCryptoForm,
} from '../utils/useBuyCryptoForm';
import { BuyCryptoAmountCard } from './BuyCryptoAmountCard';
import { BuyCryptoCryptoCurrencyModal, BuyCryptoFiatCurrencyModal } from './currencyModals';
import { BuyCryptoMethodIcon } from './method/methodIcons';
import { BuyCryptoP2PDisclaimer } from './method/methodRows';
import { usePurchase } from './purchase/usePurchase';

/**
 * Both tickers are required here, unlike in the form's values, so `BuyForm` and `Figures` needn't
 * handle a missing one.
 */
type Pair = { cryptoTicker: string; fiatTicker: string };

/** The buy page of the convert screen. */
export function BuyCryptoScreen({ Screen }: { Screen: ScreenMember }) {
  const { data: settings, error, refetch } = useBuyCryptoSettings();
  const form = useBuyCryptoForm(settings);
  // Subscribes to the form, so the screen moves on to `BuyForm` as soon as both tickers are set.
  const { cryptoTicker, fiatTicker } = useFormValue(form, ({ values }) => values);

  // `BuyForm` mounts only once settings and both tickers exist. Its hooks and callbacks rely on
  // that, for instance when they read `settings.fiat`.
  if (settings && cryptoTicker && fiatTicker) {
    return (
      <BuyForm
        form={form}
        pair={{ cryptoTicker, fiatTicker }}
        Screen={Screen}
        settings={settings}
      />
    );
  }
  // Settings that arrived with no crypto or no fiat currency are an answer, not a failed load, so
  // a retry isn't offered for them. While `settings` is undefined this is falsy, and `LoadAbsent`
  // takes over with the query's error and refetch.
  const isEmpty =
    settings && (settings.crypto.length === 0 || Object.keys(settings.fiat).length === 0);
  return (
    <Screen testID="BuyCrypto">
      <Screen.Content contentContainerStyle={styles.state}>
        {isEmpty ? (
          <ResultSimple title={t('buyCrypto.form.unavailable')} />
        ) : (
          <LoadAbsent query={{ error, refetch }} title={t('buyCrypto.form.failed')} />
        )}
      </Screen.Content>
    </Screen>
  );
}

type BuyFormProps = {
  form: BuyCryptoForm;
  pair: Pair;
  Screen: ScreenMember;
  settings: BuyCryptoSettings;
};

function BuyForm({ form, pair, Screen, settings }: BuyFormProps) {
  const navigation = useNavigation();
  const isLoggedIn = useIsLoggedIn();
  const features = useAppFeatures();
  const values = useFormValue(form, (state) => state.values);
  const { cardToken, isReceive, method } = values;
  const { cryptoTicker, fiatTicker } = pair;
  const isP2p = method === BuyCryptoMethod.P2p;
  const card = useBuyCryptoCard(cardToken);
  const zen = useQueryRealtime(paymentZenChallengeQuery()).data;
  const estimate = useBuyCryptoEstimate(values);
  const { cryptoAmount, fiatAmount, limits } = estimate;
  // Holds whether the last press on buy was refused for its amount. Until then an amount that is
  // missing or too small brings no message.
  const [wasPressed, setWasPressed] = useState(false);

  // Also serves as the login button's action, since a payment method can't be chosen while logged
  // out. The current card and method travel along as route parameters.
  const methodChoose = () =>
    isLoggedIn
      ? navigation.navigate('BuyCryptoPaymentMethod', { ...pair, cardToken, method })
      : navigation.navigate('Login');
  // Another method can be asked for from within the purchase, and it opens the same choice as the
  // row on this page. After the money is spent the amount is emptied on the side where the user
  // typed; `!!` turns an unset `isReceive` into false.
  const purchase = usePurchase({
    onAnotherMethod: methodChoose,
    // The same purchase isn't made again by another press.
    onSpent: () => buyCryptoFormSetAmount(form, { amount: '', isReceive: !!isReceive }),
    settings,
  });

  // Only the tickers that are keys of `settings.fiat` are offered. The pair is changed through the
  // form's helper, with the crypto ticker left out.
  const fiatChoose = () =>
    modalPresent(BuyCryptoFiatCurrencyModal, { data: Object.keys(settings.fiat) }).then((ticker) =>
      buyCryptoFormSetPair(form, { fiatTicker: ticker }),
    );
  const cryptoChoose = () =>
    modalPresent(BuyCryptoCryptoCurrencyModal, { data: settings.crypto }).then((ticker) => {
      // Captured before the form changes, with the new crypto ticker and the fiat ticker of this
      // render.
      buyCryptoCaptureProductSelect({ currencyFrom: fiatTicker, currencyTo: ticker });
      buyCryptoFormSetPair(form, { cryptoTicker: ticker });
    });
  // A chip is an amount of fiat, so it makes fiat the typed side even if the user had typed crypto
  // before. `isChip` lets the form tell it from typing.
  const chipPress = (amount: string) => {
    buyCryptoCaptureChipsSelect({ amount, giveTicker: fiatTicker });
    buyCryptoFormSetAmount(form, { amount, isChip: true, isReceive: false });
  };

  // The amount on the side the user edits. Whether it is empty decides between asking for an
  // amount and checking the limits.
  const typed = isReceive ? cryptoAmount : fiatAmount;
  // Limits are in fiat, so the fiat amount is checked whichever side was typed. If 0.01 BTC is
  // typed, nothing is checked until the estimate gives its fiat amount.
  const limit = fiatAmount ? depositLimitBroken(fiatAmount, limits) : undefined;
  const limitError = limit && t(limit.key, { ticker: fiatTicker, value: limit.value });
  const error = typed ? limitError : t('deposit.fiat.amountRequired');
  // Every amount begins below the minimum: that is said only once the user wants to go on.
  const isErrorShown = wasPressed || limit?.key === 'validation.maxAmount';
  // A press with an error reveals it and signals refusal; a press without one resets `wasPressed`,
  // so the next amount starts without a message. The estimate's amounts override those in
  // `values`, because the form's own may cover only the typed side.
  const buy = () => {
    setWasPressed(!!error);
    if (error) formRefusalSignal();
    else void purchase.run({ ...values, cryptoAmount, fiatAmount });
  };

  // The first condition that holds wins, so the order matters: login comes before anything tied to
  // an account, and a missing card or Zen link before the amount. The steps that come before
  // buying ignore the amount, so they can be taken with an empty form.
  const nextStep = () => {
    if (!isLoggedIn) return { text: t('buyCrypto.form.logIn'), onPress: methodChoose };
    // With the feature disabled the button looks the same, but the press goes directly to
    // `purchase.run` with the form's values, without the amount check of `buy`.
    if (featureIsDisabled(features.cryptoBuy)) {
      return {
        text: t('buyCrypto.form.buy', { ticker: cryptoTicker }),
        onPress: () => purchase.run(values),
      };
    }
    // The token alone isn't enough: the card it refers to must have been found as well.
    if (method === BuyCryptoMethod.Checkout && !card) {
      const onPress = () => navigation.navigate('BuyCryptoAddCard', { isReturnBack: true });
      return { text: t('buyCrypto.form.addCard'), onPress };
    }
    if (method === BuyCryptoMethod.Zen && !zenIsConnected(zen)) {
      return {
        text: t('buyCrypto.form.linkZen'),
        onPress: () => navigation.navigate('PaymentZenAccount'),
      };
    }
    // An empty amount leaves the button enabled, so that a press can say that an amount is
    // required. Once something is typed, it waits for the estimate. Without a method it stays
    // disabled.
    const disabled = !method || (!!typed && !estimate.isReady);
    return { text: t('buyCrypto.form.buy', { ticker: cryptoTicker }), onPress: buy, disabled };
  };

  return (
    <Screen testID="BuyCrypto">
      <Screen.Content contentContainerStyle={styles.content}>
        <BuyCryptoAmountCard
          amount={fiatAmount}
          decimals={FIAT_DECIMALS}
          error={isErrorShown ? error : undefined}
          label={t('buyCrypto.form.pay')}
          onAmountChange={(amount) => buyCryptoFormSetAmount(form, { amount, isReceive: false })}
          onCurrencyPress={fiatChoose}
          testID="BuyCrypto/fiat"
          ticker={fiatTicker}
        />
        <ConvertAmountChips onPress={chipPress} ticker={fiatTicker} />
        <BuyCryptoAmountCard
          amount={cryptoAmount}
          decimals={CRYPTO_DECIMALS}
          label={t(isP2p ? 'buyCrypto.form.receive' : 'buyCrypto.form.receiveBeforeFee')}
          onAmountChange={(amount) => buyCryptoFormSetAmount(form, { amount, isReceive: true })}
          onCurrencyPress={cryptoChoose}
          testID="BuyCrypto/crypto"
          ticker={cryptoTicker}
        />
        <LinkTextNotice name="amount" text={isReceive ? values.cryptoAmount : values.fiatAmount} />
        <Row.Container>
          <Row onPress={methodChoose} testID="BuyCrypto/method">
            <Row.Title>{t('buyCrypto.form.method')}</Row.Title>
            <Row.Item position="end">
              <BuyCryptoMethodIcon cardNumber={card?.cardNumber} method={method} />
              <Row.Text>
                {buyCryptoMethodTitle({ card, method, t }) ?? t('buyCrypto.form.noMethod')}
              </Row.Text>
              <Icon color="iconSecondary" Icon={ChevronRight} size={16} />
            </Row.Item>
          </Row>
        </Row.Container>
        <Figures {...pair} estimate={estimate} hasFee={!isP2p} />
        {isP2p && <BuyCryptoP2PDisclaimer cryptoTicker={cryptoTicker} />}
      </Screen.Content>
      <Screen.ButtonContainer>
        <ButtonSimple testID="BuyCrypto/submit" {...nextStep()} />
      </Screen.ButtonContainer>
    </Screen>
  );
}

type FiguresProps = Pair & { estimate: ReturnType<typeof useBuyCryptoEstimate>; hasFee: boolean };

/**
 * Keeps its rows in place while values are absent. A failed estimate replaces only the rate row
 * with a retry; limits and fees stay below it. For P2P, `hasFee` is false and both fee rows are
 * left out.
 */
function Figures({ cryptoTicker, estimate, fiatTicker, hasFee }: FiguresProps) {
  const { cryptoAfterFee, fee, isError, limits, rate, refetch } = estimate;
  // From 10 upwards the price is written as a fiat amount, below that as a rate. A price of 250
  // goes to `formatFiat`, one of 0.35 to `formatRate`. A missing rate also reaches `formatRate`,
  // but its result isn't shown, as the row tests `rate` itself.
  const price =
    rate && new Decimal(rate.price).gte(10)
      ? formatFiat(rate.price, fiatTicker)
      : formatRate(rate?.price, fiatTicker);
  // An undefined text becomes the placeholder, so callers may pass `value && text` without
  // checking further.
  const row = (name: string, title: string, text: string | undefined) => (
    <RowSimple
      style={styles.figure}
      testID={`BuyCrypto/${name}`}
      text={text ?? FORMAT_MISSING}
      title={title}
    />
  );
  return (
    <View style={styles.figures}>
      {isError ? (
        <Row>
          <Row.Title color="conditionError">{t('buyCrypto.form.estimateFailed')}</Row.Title>
          <ButtonRetry onPress={refetch} size="s" />
        </Row>
      ) : (
        row('rate', t('buyCrypto.form.rate'), rate && `1 ${rate.ticker} ≈ ${price}`)
      )}
      {row('limits', t('deposit.fiat.limits'), limits && depositLimitsText(limits, fiatTicker))}
      {hasFee && row('fee', t('deposit.fiat.fee.label'), formatFiat(fee, fiatTicker))}
      {hasFee &&
        row('afterFee', t('buyCrypto.form.afterFee'), formatMoney(cryptoAfterFee, cryptoTicker))}
    </View>
  );
}

const styles = Styles.create({
  content: { gap: SPACE.s },
  state: { justifyContent: 'center' },
  figures: { paddingHorizontal: SPACE.l },
  figure: { minHeight: 32, paddingVertical: SPACE.xs },
});
