/*
 * Takes the user from a frozen quote to its payment and tells how the quote ended. PaymentBody
 * follows the active quote in real time, derives the seconds left from the same query, and chooses
 * between a disabled notice, a loader, the open quote and an ending. OpenQuote shows the figures
 * and leads through verification, account linking and the choice of a method up to
 * RfqConfirmModal. Cancelling has a modal of its own, and the outcome shown here comes from the
 * query's data, not from what the modals return.
 */
import ChevronRight from 'lucide-react-native/icons/chevron-right';
import Snowflake from 'lucide-react-native/icons/snowflake';
import { View } from 'react-native';
import { balancePopTo } from '#/features/balance/utils/balanceNavigation';
import { BuyCryptoMethodIcon } from '#/features/buyCrypto/components/method/methodIcons';
import { BuyCryptoMethod, buyCryptoMethodTitle } from '#/features/buyCrypto/core/buyCryptoSettings';
import { AccountKycStatus } from '#/features/kyc/core/AccountKycStatus';
import { mutationExecute } from '#/shared/api/core/query/mutationExecute';
import { useIsLoggedIn } from '#/shared/api/core/query/useIsLoggedIn';
import { useQueryRealtime } from '#/shared/api/core/query/useQueryRealtime';
import { captureErrorMake } from '#/shared/capture/core/captureErrorMake';
import {
  AlertAccent,
  AlertWarning,
  ButtonDelete,
  ButtonPlain,
  ButtonSimple,
  Icon,
  ModalConfirm,
  type ModalProps,
  modalPresent,
  ResultInfo,
  ResultSuccess,
  ResultWarning,
  Row,
  Screen,
  ScreenStateNotAuthorized,
  SPACE,
  Styles,
} from '#/shared/designSystem';
import { formatMoney } from '#/shared/localization/formatAmount';
import { t } from '#/shared/localization/t';
import { useNavigation } from '#/shared/navigation/core/useNavigation';
import { useRoute } from '#/shared/navigation/core/useRoute';
import { rateBetween } from '#/shared/other/core/rateBetween';
import { RfqConfirmModal } from '../components/RfqConfirmModal';
import {
  RfqDeadEnd,
  RfqLoading,
  RfqPaymentAmountCard,
  RfqPaymentRateRow,
  RfqScreenHeader,
} from '../components/RfqPaymentAmountCard';
import { RfqTimer } from '../components/RfqQuoteBanner';
import {
  type RfqActiveQuote,
  type RfqQuote,
  rfqActiveQuoteQuery,
  rfqErrorIsFeatureDisabled,
} from '../core/api/rfqQuote';
import { rfqQuoteCancelMutation } from '../core/api/rfqQuoteChange';
import { RfqPaymentStatus, RfqQuoteStatus } from '../core/rfqEnums';
import { useRfqPaymentMethod } from '../core/useRfqPaymentMethod';
import { useRfqSecondsLeft } from '../core/useRfqSecondsLeft';
import { rfqCaptureQuoteCancel } from '../utils/analytics/rfqCapture';
import { rfqFormatRate } from '../utils/rfqTexts';

/** The countdown and the payment's state go on beneath the confirmation. */
const LIVE_BENEATH = { disableFreeze: true, disableLazy: true };

type CancelPayload = { kycStatus: AccountKycStatus; quote: RfqQuote };

function RfqCancelModal({ onReject, onResolve, payload }: ModalProps<CancelPayload>) {
  const cancel = async () => {
    // A failure is recorded and thrown again, so the success event and onResolve below are
    // skipped, and ModalConfirm gets the rejection of its action.
    await mutationExecute(rfqQuoteCancelMutation(), undefined).catch((error) => {
      rfqCaptureQuoteCancel({ ...payload, error: captureErrorMake(error) });
      throw error;
    });
    // A null error marks the cancellation as successful in the same event that reports failures.
    rfqCaptureQuoteCancel({ ...payload, error: null });
    onResolve();
  };
  return (
    <ModalConfirm
      action={{ whereToLook: t('rfq.cancel.whereToLook') }}
      Button={ButtonDelete}
      closeText={t('rfq.cancel.keep')}
      confirmText={t('rfq.cancel.confirm')}
      onClose={onReject}
      onConfirm={cancel}
      testID="RfqCancelModal"
      text={t('rfq.cancel.text')}
      title={t('rfq.cancel.title')}
    />
  );
}

/**
 * The quote may be missing in the active data; here it is required, so PaymentBody has to check
 * for it before rendering OpenQuote.
 */
type OpenQuoteProps = Omit<RfqActiveQuote, 'quote'> & { quote: RfqQuote; secondsLeft: number };

/**
 * Also rendered with no seconds left while a payment is processing. Both buttons and the method
 * row are then disabled, so the quote can't be cancelled or paid again from this screen.
 */
function OpenQuote({ kycStatus, payment, quote, secondsLeft }: OpenQuoteProps) {
  const navigation = useNavigation();
  const fiatTicker = quote.from;
  // The parameters are undefined until the method screen hands a choice back, and spreading
  // undefined adds nothing. The ticker comes last so that the quote's own currency decides.
  const payWith = useRfqPaymentMethod({ ...useRoute<'RfqPayment'>().params, fiatTicker });
  const { card, isZenLinkNeeded, method, methodId } = payWith;
  const rate = rateBetween(quote.amount, quote.receiveAmount, quote.rate);
  const isVerified = kycStatus === AccountKycStatus.Verified;
  const isProcessing = payment === RfqPaymentStatus.Processing;
  // Checkout needs a card besides its id, other methods need the id alone. With Checkout and no
  // card this is false, so the row shows that no method is chosen and the main button opens the
  // method screen.
  const isChosen = !!methodId && (method !== BuyCryptoMethod.Checkout || !!card);

  const methodChoose = () =>
    navigation.navigate('RfqPaymentMethod', { cardToken: card?.token, fiatTicker, method });
  const confirmOpen = () => void modalPresent(RfqConfirmModal, { payWith, quote }, LIVE_BENEATH);
  // The order matters: verification comes first, then the account link, then the method. A
  // verified user with a complete choice gets the confirmation, one without it gets the method
  // screen, both under the same button text.
  const nextStep = () => {
    if (!isVerified) {
      return { onPress: () => navigation.navigate('Kyc'), text: t('rfq.payment.verify') };
    }
    if (isZenLinkNeeded) {
      const onPress = () => navigation.navigate('PaymentZenAccount');
      return { onPress, text: t('buyCrypto.form.linkZen') };
    }
    return { onPress: isChosen ? confirmOpen : methodChoose, text: t('rfq.payment.continue') };
  };
  return (
    <>
      <Screen.Content contentContainerStyle={styles.content}>
        <RfqPaymentAmountCard quote={quote} />
        <View style={styles.figures}>
          <RfqPaymentRateRow
            icon={<RfqTimer seconds={secondsLeft} />}
            title={t('rfq.payment.timeLeft')}
          />
          <RfqPaymentRateRow
            icon={<Icon color="accentBlue" Icon={Snowflake} size={16} />}
            title={t('rfq.payment.rate')}
            value={rfqFormatRate(rate.toFixed(), fiatTicker, quote.to)}
          />
          <RfqPaymentRateRow
            title={t('rfq.payment.total')}
            value={formatMoney(quote.amount, fiatTicker)}
          />
        </View>
        {isVerified && (
          <Row.Container>
            <Row disabled={isProcessing} onPress={methodChoose} testID="RfqPayment/method">
              <Row.Title>{t('rfq.payment.method')}</Row.Title>
              <Row.Item position="end" style={styles.method}>
                {isChosen && method && (
                  <BuyCryptoMethodIcon cardNumber={card?.cardNumber} method={method} />
                )}
                <Row.Text>
                  {isChosen
                    ? buyCryptoMethodTitle({ card, method, t })
                    : t('rfq.payment.methodNone')}
                </Row.Text>
                <Icon color="iconSecondary" Icon={ChevronRight} size={20} />
              </Row.Item>
            </Row>
          </Row.Container>
        )}
        {(isProcessing || !isVerified) && (
          <AlertAccent testID="RfqPayment/notice">
            <AlertAccent.Text>
              {t(isProcessing ? 'rfq.payment.processing' : 'rfq.payment.verifyText')}
            </AlertAccent.Text>
          </AlertAccent>
        )}
        {payment === RfqPaymentStatus.Declined && (
          <AlertWarning testID="RfqPayment/declined">
            <AlertWarning.Text>{t('rfq.payment.error.declined')}</AlertWarning.Text>
          </AlertWarning>
        )}
      </Screen.Content>
      <Screen.ButtonContainer>
        <ButtonSimple {...nextStep()} disabled={isProcessing} testID="RfqPayment/continue" />
        <ButtonSimple
          Button={ButtonPlain}
          disabled={isProcessing}
          onPress={() => void modalPresent(RfqCancelModal, { kycStatus, quote })}
          testID="RfqPayment/cancel"
          text={t('rfq.payment.cancel')}
        />
      </Screen.ButtonContainer>
    </>
  );
}

/**
 * The key none serves an answer without a last status. A status missing from this table is shown
 * with ResultInfo.
 */
const ENDINGS = {
  [RfqQuoteStatus.AutoCancelled]: ResultWarning,
  [RfqQuoteStatus.Cancelled]: ResultInfo,
  [RfqQuoteStatus.Expired]: ResultWarning,
  [RfqQuoteStatus.Paid]: ResultSuccess,
  none: ResultInfo,
};

function PaymentBody() {
  const navigation = useNavigation();
  const active = useQueryRealtime(rfqActiveQuoteQuery());
  // Called before the early returns below, as React needs the same hooks on each render. Its
  // result matters once a quote is there.
  const secondsLeft = useRfqSecondsLeft(active);

  // Checked ahead of the data, so that a disabled feature gets its own message even when an
  // earlier answer is still held, and doesn't end in the loader when there is none.
  if (rfqErrorIsFeatureDisabled(active.error)) {
    return (
      <RfqDeadEnd
        Result={ResultInfo}
        testID="RfqPayment/off"
        text={t('rfq.ineligible.featureDisabled.text')}
        title={t('rfq.ineligible.featureDisabled.title')}
      />
    );
  }
  // On a slow line there is still what was before a quote was frozen.
  const isOld = active.isStale && !active.data?.quote;
  // A stale answer with a quote is still shown, while a stale one without a quote waits in the
  // loader: otherwise a user who has just frozen a rate could see the ending of an earlier quote.
  if (!active.data || isOld) return <RfqLoading query={active} />;

  const { lastQuoteStatus, payment, quote } = active.data;
  // The seconds are rounded, so with 0.4 left this is already 0 and the quote counts as over. A
  // payment being processed keeps it open past that point, because its outcome isn't known yet.
  if (quote && (secondsLeft > 0 || payment === RfqPaymentStatus.Processing)) {
    return <OpenQuote {...active.data} quote={quote} secondsLeft={secondsLeft} />;
  }
  // The timer may run out a moment before the exchange says so.
  const ending =
    lastQuoteStatus === RfqQuoteStatus.Unpaid
      ? RfqQuoteStatus.Expired
      : (lastQuoteStatus ?? 'none');
  // Offered after a paid quote; the other endings have no button.
  const toBalance = {
    onPress: () => balancePopTo(navigation, { type: 'main' }),
    testID: 'Rfq/balance',
    text: t('rfq.success.balance'),
  };
  // The ending also forms the test id and the translation keys, so a new status needs its own
  // texts under rfq.ended, besides an entry in ENDINGS if ResultInfo doesn't suit it.
  return (
    <RfqDeadEnd
      button={ending === RfqQuoteStatus.Paid ? toBalance : undefined}
      Result={ENDINGS[ending] ?? ResultInfo}
      testID={`RfqPayment/${ending}`}
      text={t(`rfq.ended.${ending}.text`)}
      title={t(`rfq.ended.${ending}.title`)}
    />
  );
}

/** The user's quote with its countdown, or what has become of it. */
export function RfqPaymentScreen() {
  // PaymentBody is mounted for a logged-in user alone, so its realtime query isn't started by this
  // screen for a guest.
  const isLoggedIn = useIsLoggedIn();
  return (
    <>
      <RfqScreenHeader isInfoShown title={t('rfq.payment.title')} />
      {isLoggedIn ? (
        <Screen testID="RfqPayment">
          <PaymentBody />
        </Screen>
      ) : (
        <ScreenStateNotAuthorized />
      )}
    </>
  );
}

const styles = Styles.create({
  content: { gap: SPACE.l, paddingTop: SPACE.s },
  method: { maxWidth: '75%' },
  figures: { gap: SPACE.m, paddingHorizontal: SPACE.l },
});
