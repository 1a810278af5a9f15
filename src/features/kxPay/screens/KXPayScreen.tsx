/*
 * Shows a payment request by its route id and lets the user go on to pay it. The payment query
 * decides what is rendered: a missing or ended payment gets a result screen, an open one gets the
 * form inside the verification gate. The form counts down to the expiry, and once that has passed
 * it gives way to a component that polls the same query until an answer lets the outer screen
 * choose again. Nothing here approves the payment: pressing the button runs the checks before a
 * withdrawal and then opens the PIN screen with the payment.
 */
import { View } from 'react-native';
import { VerificationGate } from '#/features/kyc/components/VerificationGate';
import { authPinIsSet } from '#/features/security/core/pin/AuthPinRecord';
import { authPinQuery } from '#/features/security/core/pin/authPinQuery';
import {
  useWithdrawBlock,
  WithdrawCryptoBlockAlert,
} from '#/features/withdraw/components/withdrawObstacles';
import { useWithdrawBefore } from '#/features/withdraw/utils/useWithdrawBefore';
import { actionSubject } from '#/shared/action/actionSubject';
import { useAction } from '#/shared/action/useAction';
import { useIsLoggedIn } from '#/shared/api/core/query/useIsLoggedIn';
import { useQuery } from '#/shared/api/core/query/useQuery';
import { BalanceGapAlert } from '#/shared/currency/balance/BalanceGapAlert';
import { BALANCE_PAYERS } from '#/shared/currency/balance/balancePayer';
import { useBalanceHidden } from '#/shared/currency/balance/useBalanceHidden';
import { useBalanceSpendable } from '#/shared/currency/balance/useBalanceSpendable';
import { useCurrencyMeta } from '#/shared/currency/core/useCurrencyMeta';
import {
  AlertWarning,
  ButtonSimple,
  CurrencyIcon,
  IconCloseRed,
  Modal,
  type ModalProps,
  modalPresent,
  ResultSuccess,
  ResultWarning,
  Row,
  RowSimple,
  Screen,
  ScreenStateAbsent,
  ScreenStateNotAuthorized,
  ScreenStateResult,
  SPACE,
  Text,
} from '#/shared/designSystem';
import { FORMAT_MISSING } from '#/shared/localization/formatNumber';
import { t } from '#/shared/localization/t';
import { useNavigation } from '#/shared/navigation/core/useNavigation';
import { useRoute } from '#/shared/navigation/core/useRoute';
import { Decimal } from '#/shared/other/decimal';
import { DurationClock } from '#/shared/time/DurationClock';
import { dateFromSeconds } from '#/shared/time/date';
import { DURATION_SECOND } from '#/shared/time/duration';
import { useDurationUntil } from '#/shared/time/useDurationUntil';
import {
  type KxPayment,
  kxPayAmountFormat,
  kxPayApproveMutation,
  kxPayEnd,
  kxPaymentQuery,
} from '../kxPayments';

/** Sends a user without a PIN to make one. */
function KXPayPinModal({ onReject, onResolve }: ModalProps) {
  const navigation = useNavigation();
  // Paying isn't resumed after the PIN is made: the modal just closes, and the user has to press
  // the pay button again.
  const pinCreate = () => {
    navigation.navigate('PinCode', { goBack: true, mode: 'create' });
    onResolve();
  };
  return (
    <Modal onClose={onReject} testID="KXPayPinModal">
      <Modal.Content
        contentContainerStyle={{ alignItems: 'center', gap: SPACE.m, paddingBottom: SPACE.l }}
      >
        <IconCloseRed size={64} />
        <Modal.Title style={{ textAlign: 'center' }}>{t('kxPay.dontHavePasscode')}</Modal.Title>
        <Modal.Text style={{ textAlign: 'center' }}>{t('kxPay.pleaseGoToSettings')}</Modal.Text>
      </Modal.Content>
      <Modal.ButtonContainer>
        <ButtonSimple onPress={pinCreate} testID="Settings" text={t('kxPay.settings')} />
        <Modal.ButtonClose title={t('kxPay.cancel')} />
      </Modal.ButtonContainer>
    </Modal>
  );
}

/**
 * The reason picks the texts, the test id and the icon: 'expired' gives
 * `kxPay.unpayable.expired.title`, `KXPay/expired` and the warning icon, while 'paid' alone gets
 * the success icon. A new reason needs translations under the same keys.
 */
function Unpayable({ reason }: { reason: 'missing' | 'paid' | 'expired' }) {
  const navigation = useNavigation();
  // The id comes from the route and not from a payment, since with the reason 'missing' there is
  // no payment to take it from.
  const { params } = useRoute<'KXPay'>();
  return (
    <ScreenStateResult
      answers={[actionSubject(kxPayApproveMutation, params.id)]}
      Result={reason === 'paid' ? ResultSuccess : ResultWarning}
      testID={`KXPay/${reason}`}
      text={t(`kxPay.unpayable.${reason}.text`)}
      title={t(`kxPay.unpayable.${reason}.title`)}
    >
      <ButtonSimple
        onPress={() => navigation.goBack()}
        testID="Close"
        text={t('global.modal.close')}
      />
    </ScreenStateResult>
  );
}

/** Whether a payment was made before its time was over, only the exchange knows. */
function OverduePayment({ id }: { id: string }) {
  // Refetches each second for as long as this is mounted. The data isn't read here: the new answer
  // reaches `KXPayScreen` through the shared query cache, and if it tells of an end, that screen
  // replaces this component, which also stops the polling.
  const { isError, refetch } = useQuery(kxPaymentQuery(id), { refetchInterval: DURATION_SECOND });
  return <ScreenStateAbsent queries={[{ isError, refetch }]} title={t('kxPay.failed')} />;
}

/**
 * Expects a payment that hasn't ended by its status. The clock may still run out while it is
 * shown, so expiry is checked again on each render.
 */
function OpenPayment({ payment }: { payment: KxPayment }) {
  const navigation = useNavigation();
  const { maybeHide } = useBalanceHidden();
  const { amount, expiresAt, payee, ticker } = payment;
  // `expiresAt` is in seconds. The hook's value feeds both the clock row and the switch to polling
  // below, so the two can't disagree.
  const timeLeft = useDurationUntil(dateFromSeconds(expiresAt));
  const currency = useCurrencyMeta(ticker).data;
  const block = useWithdrawBlock(currency);
  const pin = useQuery(authPinQuery()).data;
  const spendable = useBalanceSpendable(ticker).data;
  const pinAsk = useAction(() => modalPresent(KXPayPinModal));
  const { onBeforeWithdraw } = useWithdrawBefore();
  // Kept apart from `pinAsk`, so that the button's loading state follows the payment alone. The
  // payment travels on as a route parameter, and the next screen gets the very object that was
  // shown here.
  const pay = useAction(
    // The money leaves the exchange, which burns a bonus.
    () => onBeforeWithdraw(payment),
    { leadsTo: 'KXPayPinCode', onDone: () => navigation.navigate('KXPayPinCode', { payment }) },
  );

  // Where its state isn't told, the exchange refuses it.
  if (payment.status && timeLeft <= 0) return <OverduePayment id={payment.id} />;
  // Until the spendable balance is known, nothing counts as short and the button isn't held back
  // by it. The comparison is strict: an amount of 5 against a balance of 4.99 is short, against
  // exactly 5 it isn't. `Decimal` avoids the rounding of floating-point numbers.
  const isShort = spendable !== undefined && new Decimal(amount).gt(spendable);
  // An unknown balance shows the missing mark even when balances are hidden, as there is no figure
  // to mask.
  const available = spendable
    ? maybeHide(kxPayAmountFormat({ amount: spendable, ticker }))
    : FORMAT_MISSING;
  // A block or a short balance disables the button. A missing PIN doesn't: it is looked at on the
  // press, which then leads to the PIN modal instead of the payment.
  return (
    <Screen testID="KXPay">
      <Screen.Content contentContainerStyle={{ gap: SPACE.l }}>
        <View style={{ alignItems: 'center', gap: SPACE.s, paddingVertical: SPACE.xl }}>
          <CurrencyIcon size={56} url={currency?.image} />
          <Text>{t('kxPay.title')}</Text>
          <Text.Heading style={{ textAlign: 'center' }} variant="h1">
            {kxPayAmountFormat(payment)}
          </Text.Heading>
        </View>
        <Row.Container>
          <RowSimple text={payee ?? FORMAT_MISSING} title={t('kxPay.payee')} />
          <RowSimple text={<DurationClock duration={timeLeft} />} title={t('kxPay.expiresIn')} />
          <RowSimple text={available} title={t('kxPay.available')} />
        </Row.Container>
        {block && <WithdrawCryptoBlockAlert {...block} />}
        <BalanceGapAlert
          amount={amount}
          balance={BALANCE_PAYERS.payment}
          isPending={pay.isPending}
          otherwise={
            isShort && (
              <AlertWarning testID="KXPay/short">
                <AlertWarning.Text>{t('kxPay.short', { ticker })}</AlertWarning.Text>
              </AlertWarning>
            )
          }
          ticker={ticker}
        />
        <Text variant="body-s">{t('kxPay.warning')}</Text>
      </Screen.Content>
      <Screen.ButtonContainer>
        <ButtonSimple
          disabled={!!block || isShort}
          loading={pay.isPending}
          onPress={() => (authPinIsSet(pin) ? pay.run() : pinAsk.run())}
          testID="Submit"
          text={t('kxPay.pay')}
        />
      </Screen.ButtonContainer>
    </Screen>
  );
}

/** A payee's request for money. Opening it moves nothing. */
export function KXPayScreen() {
  // The id is the sole input from the route. Amount, payee and status are taken from the query,
  // not from whatever opened the screen.
  const { id } = useRoute<'KXPay'>().params;
  const { data: payment, isError, refetch } = useQuery(kxPaymentQuery(id));

  // Comes before the payment is looked at, so a logged-out user is told to log in and not that the
  // payment is missing or failed to load.
  if (!useIsLoggedIn()) return <ScreenStateNotAuthorized />;
  // `null` means an answer without a payment, `undefined` means no answer yet. This check has to
  // stay above the next one, which would catch `null` as well and offer a retry for a payment that
  // doesn't exist.
  if (payment === null) return <Unpayable reason="missing" />;
  if (!payment)
    return <ScreenStateAbsent queries={[{ isError, refetch }]} title={t('kxPay.failed')} />;
  // Gives the reason for an ended payment, and something falsy for one that is still open.
  const end = kxPayEnd(payment);
  if (end) return <Unpayable reason={end} />;
  // Only the open payment sits behind the gate. That a payment is missing, paid or expired is told
  // without asking for verification.
  return (
    <VerificationGate direction="withdraw">
      <OpenPayment payment={payment} />
    </VerificationGate>
  );
}
