/*
 * Lets a user ask for a quote that freezes the rate of a fiat and crypto pair. FreezeBody gathers
 * the currencies, the eligibility and the active quote, and from them picks a waiting quote, a
 * refusal, the form or a loader. FreezeForm keeps the tickers and the typed amount in local state,
 * fetches the rate and limits of the pair, and validates the amount against them on each render. A
 * valid form creates the quote when logged in; for a guest it stores the wish and opens the
 * AuthLanding screen.
 */
import { useState } from 'react';
import { View } from 'react-native';
import type { BuyCryptoSettings } from '#/features/buyCrypto/core/buyCryptoSettings';
import { ConvertCurrencyItem } from '#/features/convert/components/currency/ConvertCurrencyItem';
import { CurrencyButton } from '#/features/convert/components/currency/CurrencyButton';
import { ConvertInputWithChips } from '#/features/convert/components/input/ConvertInputWithChips';
import { useAction } from '#/shared/action/useAction';
import { mutationExecute } from '#/shared/api/core/query/mutationExecute';
import { useIsLoggedIn } from '#/shared/api/core/query/useIsLoggedIn';
import { useQuery } from '#/shared/api/core/query/useQuery';
import { useQueryRealtime } from '#/shared/api/core/query/useQueryRealtime';
import {
  ButtonRetry,
  ButtonSimple,
  formRefusalSignal,
  Modal,
  type ModalProps,
  modalPresent,
  ResultInfo,
  ResultPending,
  Row,
  Screen,
  SPACE,
  Styles,
  Text,
} from '#/shared/designSystem';
import { formatMoney } from '#/shared/localization/formatAmount';
import { t } from '#/shared/localization/t';
import { useNavigation } from '#/shared/navigation/core/useNavigation';
import { convertDecimal } from '#/shared/other/core/convertDecimal';
import {
  RfqDeadEnd,
  RfqLoading,
  RfqPaymentRateRow,
  RfqScreenHeader,
} from '../components/RfqPaymentAmountCard';
import {
  rfqCurrenciesAreEmpty,
  rfqDefaultFiat,
  rfqRateQuery,
  useRfqCurrencies,
} from '../core/api/rfqCurrencies';
import {
  rfqActiveQuoteQuery,
  rfqEligibilityQuery,
  rfqErrorIsFeatureDisabled,
} from '../core/api/rfqQuote';
import { rfqQuoteCreateMutation } from '../core/api/rfqQuoteChange';
import { RfqIneligibilityReason } from '../core/rfqEnums';
import { RFQ_FIAT_PRECISION, rfqFreezeFormSchema } from '../core/rfqFormSchemas';
import { rfqAttributionParams, rfqStoreActions } from '../core/store/rfqStore';
import { RfqCaptureStartAction, rfqCaptureFlowStart } from '../utils/analytics/rfqCapture';
import { rfqFormatRate, rfqIneligibilityCopy } from '../utils/rfqTexts';

type TickerChoice = { tickers: string[]; title: string };

/**
 * Resolves with the ticker of the pressed item, while closing rejects, so a caller's then-handler
 * doesn't run on a dismissal.
 */
function TickerModal({ onReject, onResolve, payload }: ModalProps<TickerChoice, string>) {
  return (
    <Modal onClose={onReject} testID="RfqCurrencyModal">
      <Modal.Content>
        <Modal.Title>{payload.title}</Modal.Title>
        {payload.tickers.map((ticker) => (
          <ConvertCurrencyItem key={ticker} onSelect={onResolve} ticker={ticker} />
        ))}
      </Modal.Content>
    </Modal>
  );
}

type TickerRowProps = TickerChoice & {
  onChange: (ticker: string) => void;
  testID: string;
  ticker: string;
};

/**
 * What is left in choice, the tickers and the title, is exactly the payload that TickerModal
 * takes, so it is passed on whole. The row holds no selection itself: the parent owns the ticker
 * and changes it through onChange.
 */
function TickerRow({ onChange, testID, ticker, ...choice }: TickerRowProps) {
  return (
    <Row>
      <Row.Title>{choice.title}</Row.Title>
      <CurrencyButton
        label={choice.title}
        onPress={() => modalPresent(TickerModal, choice).then(onChange)}
        testID={testID}
        ticker={ticker}
      />
    </Row>
  );
}

function FreezeForm({ settings }: { settings: BuyCryptoSettings }) {
  const navigation = useNavigation();
  const isLoggedIn = useIsLoggedIn();
  // Both initial tickers are read from the settings on the first render and aren't adjusted if the
  // settings change later. FreezeBody therefore mounts the form after the currencies have arrived.
  // With no default to offer, the ticker is an empty string.
  const [fiatTicker, setFiatTicker] = useState(rfqDefaultFiat(settings) ?? '');
  const [cryptoTicker, setCryptoTicker] = useState(settings.crypto[0] ?? '');
  const [amount, setAmount] = useState('');
  // Holds the error text back until the first press of the button; after that the message follows
  // the typing.
  const [wasTried, setWasTried] = useState(false);
  const pair = { from: fiatTicker, to: cryptoTicker };
  const terms = useQuery(rfqRateQuery(pair));
  // Both limits are undefined until the terms arrive, and the schema receives them as such. They
  // are still taken from the last data when a renewal fails, unlike the rate below.
  const { maxAmount, minAmount } = terms.data ?? {};
  // A rate that couldn't be renewed is neither shown nor promised.
  const rate = terms.isError ? undefined : terms.data?.rate;
  const values = { amount, cryptoTicker, fiatTicker };
  // One message at a time is shown, that of the first issue. The same value decides in submit
  // whether the form may go on, so the text and the refusal can't disagree.
  const problem = rfqFreezeFormSchema.safeParse({ ...values, maxAmount, minAmount }).error
    ?.issues[0];

  const freeze = useAction(
    async () => {
      const campaignParams = rfqAttributionParams();
      await mutationExecute(rfqQuoteCreateMutation(), { amount, campaignParams, ...pair });
      // Reached after the mutation has succeeded, so a failed attempt leaves the notice flags of
      // the previous quote as they were.
      rfqStoreActions().noticeReset();
    },
    {
      whereToLook: t('rfq.freeze.whereToLook'),
      leadsTo: 'RfqPayment',
      // Replacing takes the form off the stack, so going back from the payment screen doesn't
      // return to it.
      onDone: () => navigation.replace('RfqPayment'),
    },
  );
  const submit = () => {
    setWasTried(true);
    // The amount is checked before the login, so a guest can't store a wish that the form would
    // refuse.
    if (problem) return formRefusalSignal();
    if (isLoggedIn) return freeze.run();
    rfqCaptureFlowStart({ action: RfqCaptureStartAction.SignUp, error: null });
    // The wish is saved before leaving, as useRfqGlobalHook picks it up from the store once the
    // user is logged in. A null rate means none was known here, and the claim then asks for a
    // quote without naming a rate or its time.
    rfqStoreActions().intentSave({ ...values, rate: rate ?? null });
    navigation.navigate('AuthLanding');
  };

  const fiatText = (value: string | undefined) => formatMoney(value, fiatTicker);
  // The rate is fiat per unit of crypto, hence the division: 1000 at a rate of 50000 gives 0.02.
  // An empty amount counts as 0, and the check for a positive rate prevents a division by zero.
  const receive = rate && Number(rate) > 0 ? convertDecimal(amount || 0)?.div(rate) : undefined;
  return (
    <>
      <Screen.Content contentContainerStyle={styles.content}>
        <Text style={styles.lead}>{t('rfq.freeze.lead')}</Text>
        <ConvertInputWithChips
          amount={amount}
          chipsTicker={fiatTicker}
          currency={fiatTicker}
          error={wasTried ? problem?.message : undefined}
          maxPrec={RFQ_FIAT_PRECISION}
          onAmountChange={setAmount}
          onChipPress={setAmount}
          testID="RfqFreeze/amount"
        />
        <Row.Container>
          <TickerRow
            onChange={(ticker) => {
              // An amount typed in one currency means something else in another, so it is emptied.
              // Picking the same ticker again keeps it.
              if (ticker !== fiatTicker) setAmount('');
              setFiatTicker(ticker);
            }}
            testID="RfqFreeze/fiat"
            ticker={fiatTicker}
            tickers={Object.keys(settings.fiat)}
            title={t('rfq.freeze.fiat')}
          />
          <TickerRow
            onChange={setCryptoTicker}
            testID="RfqFreeze/crypto"
            ticker={cryptoTicker}
            tickers={settings.crypto}
            title={t('rfq.freeze.crypto')}
          />
        </Row.Container>
        <View style={styles.figures} testID="RfqFreeze/figures">
          <RfqPaymentRateRow
            loading={terms.isPending}
            title={t('rfq.freeze.rate')}
            value={rfqFormatRate(rate, fiatTicker, cryptoTicker)}
          />
          <RfqPaymentRateRow
            title={t('rfq.freeze.receive')}
            value={formatMoney(receive, cryptoTicker)}
          />
          {minAmount && maxAmount && (
            <RfqPaymentRateRow
              title={t('rfq.freeze.limits')}
              value={`${fiatText(minAmount)} – ${fiatText(maxAmount)}`}
            />
          )}
        </View>
        {terms.isError && <ButtonRetry onPress={() => terms.refetch()} />}
      </Screen.Content>
      <Screen.ButtonContainer question={rate}>
        <ButtonSimple
          loading={freeze.isPending}
          onPress={submit}
          testID="Submit"
          text={t(isLoggedIn ? 'rfq.freeze.submit' : 'rfq.freeze.submitGuest')}
        />
      </Screen.ButtonContainer>
    </>
  );
}

/**
 * Stands in for the form while a quote is active, so that a second one isn't asked for from here.
 */
function QuoteWaits() {
  const navigation = useNavigation();
  const onPress = () => navigation.replace('RfqPayment');
  return (
    <RfqDeadEnd
      button={{ onPress, testID: 'Claim', text: t('rfq.warning.cta.claim') }}
      Result={ResultPending}
      testID="RfqFreeze/waiting"
      text={t('rfq.freeze.waiting')}
      title={t('rfq.banner.title')}
    />
  );
}

function FreezeBody() {
  const currencies = useRfqCurrencies();
  const eligibility = useQuery(rfqEligibilityQuery());
  const active = useQueryRealtime(rfqActiveQuoteQuery());
  const settings = currencies.data;

  // Comes before the eligibility check: someone who holds a quote may be ineligible for that very
  // reason, and should be led to the quote instead of a refusal.
  if (active.data?.quote) return <QuoteWaits />;
  // Two signs count as switched off: the error that says so, and settings that came back without
  // usable currencies.
  const isOff =
    rfqErrorIsFeatureDisabled(currencies.error) || (settings && rfqCurrenciesAreEmpty(settings));
  const isLoading = [eligibility, active].some(({ isLoading }) => isLoading);
  // An ineligible answer is held back while the active quote is being fetched, since that fetch
  // may bring a quote and lead to QuoteWaits instead.
  if (isOff || (eligibility.data?.eligible === false && !active.isFetching)) {
    // When the feature is off, that outweighs whatever reason the eligibility gives. An ineligible
    // answer without a reason is treated as switched off too.
    const reason = (!isOff && eligibility.data?.reason) || RfqIneligibilityReason.FeatureDisabled;
    // Undefined for a reason without texts; the title then falls back to the one for a disabled
    // feature and the description is left out.
    const copy = rfqIneligibilityCopy(reason);
    return (
      <RfqDeadEnd
        Result={ResultInfo}
        testID="RfqFreeze/ineligible"
        text={copy?.description}
        title={copy?.title ?? t('rfq.ineligible.featureDisabled.title')}
      />
    );
  }
  return settings && !isLoading ? (
    <FreezeForm settings={settings} />
  ) : (
    <RfqLoading query={currencies} />
  );
}

/** Where the offer is taken up: a user gets the quote at once, a guest after signing up. */
export function RfqFreezeScreen() {
  return (
    <Screen testID="RfqFreeze">
      <RfqScreenHeader isInfoShown title={t('rfq.freeze.title')} />
      <FreezeBody />
    </Screen>
  );
}

const styles = Styles.create({
  content: { gap: SPACE.l, paddingTop: SPACE.s },
  lead: { textAlign: 'center' },
  figures: { gap: SPACE.s, paddingHorizontal: SPACE.l },
});
