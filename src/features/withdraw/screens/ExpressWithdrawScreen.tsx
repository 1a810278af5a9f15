/*
 * Takes the token from the route, loads the payee's request and lets the user pay it. Control
 * passes through a chain of gates: the token, FundsGate, the request's state, AssetGate and
 * two-factor enrolment, with the payment itself last. Each gate hands on what the next needs, so
 * the payment can count on a known request, a currency and an enrolled user. Until the user
 * presses Submit, the screen just reads.
 */
import { View } from 'react-native';
import { AssetGate, FundsGate, type UsableAsset } from '#/features/deposit/components/fundsGates';
import { TwoFaRequiredScreen } from '#/features/twoFa/components/TwoFaRequired';
import type { EnrolledUser } from '#/features/twoFa/core/twoFaIsEnrolled';
import { twoFaIsEnrolled } from '#/features/twoFa/core/twoFaIsEnrolled';
import { useAction } from '#/shared/action/useAction';
import { mutationExecute } from '#/shared/api/core/query/mutationExecute';
import { useQuery } from '#/shared/api/core/query/useQuery';
import { BalanceGapAlert } from '#/shared/currency/balance/BalanceGapAlert';
import { BALANCE_PAYERS } from '#/shared/currency/balance/balancePayer';
import { useBalanceHidden } from '#/shared/currency/balance/useBalanceHidden';
import { useBalanceSpendable } from '#/shared/currency/balance/useBalanceSpendable';
import {
  AlertWarning,
  ButtonSimple,
  CurrencyIcon,
  ResultWarning,
  Row,
  RowSimple,
  Screen,
  ScreenStateAbsent,
  ScreenStateResult,
  SPACE,
  Text,
} from '#/shared/designSystem';
import { formatMoney } from '#/shared/localization/formatAmount';
import { FORMAT_MISSING } from '#/shared/localization/formatNumber';
import { t } from '#/shared/localization/t';
import { useNavigation } from '#/shared/navigation/core/useNavigation';
import { useRoute } from '#/shared/navigation/core/useRoute';
import { Decimal } from '#/shared/other/decimal';
import { useWithdrawBlock, WithdrawCryptoBlockAlert } from '../components/withdrawObstacles';
import {
  type ExpressWithdraw,
  expressWithdrawCreateMutation,
  expressWithdrawQuery,
} from '../core/api/withdrawals';
import { useWithdrawSteps } from '../utils/useWithdrawSteps';

/**
 * Asks for an EnrolledUser, so the two-factor check has to come before this component is rendered.
 */
type ExpressPaymentProps = UsableAsset & {
  request: ExpressWithdraw;
  token: string;
  user: EnrolledUser;
};

function ExpressPayment({ currency, request, token, user }: ExpressPaymentProps) {
  const { maybeHide } = useBalanceHidden();
  const { amount, payee, ticker } = request;
  const block = useWithdrawBlock(currency);
  // Undefined until the balance is known.
  const spendable = useBalanceSpendable(ticker).data;
  const { action, withdraw } = useWithdrawSteps(user);
  // withdraw gets the details together with a function that makes the draft, so nothing is created
  // by rendering. That function sends the token alone: the amount and ticker given here describe
  // the withdrawal to the user and don't reach the exchange through it.
  const pay = useAction(
    () =>
      withdraw({ amount, recipient: { payee }, ticker }, () =>
        mutationExecute(expressWithdrawCreateMutation(), token),
      ),
    action,
  );

  // An unknown balance doesn't count as short, so it doesn't hold the button back. A request for
  // exactly the spendable amount can be paid; only a larger one is short.
  const isShort = spendable !== undefined && new Decimal(amount).gt(spendable);
  const amountText = (value: string | undefined) => formatMoney(value, ticker);
  // The button is disabled by the same two values that bring up the alerts, block and isShort, so
  // a user who can't continue has a reason to read. BalanceGapAlert gets the shortage warning as
  // its alternative, to keep the two messages in one place.
  return (
    <Screen testID="ExpressWithdraw">
      <Screen.Content contentContainerStyle={{ gap: SPACE.l }}>
        <View style={{ alignItems: 'center', gap: SPACE.s, paddingVertical: SPACE.xl }}>
          <CurrencyIcon size={56} url={currency.image} />
          <Text>{t('expressWithdraw.title')}</Text>
          <Text.Heading style={{ textAlign: 'center' }} variant="h1">
            {amountText(amount)}
          </Text.Heading>
        </View>
        <Row.Container>
          <RowSimple text={payee ?? FORMAT_MISSING} title={t('withdraw.recipient.payee')} />
          <RowSimple
            text={maybeHide(amountText(spendable))}
            title={t('balanceSelect.main.title')}
          />
        </Row.Container>
        {block && <WithdrawCryptoBlockAlert {...block} />}
        <BalanceGapAlert
          amount={amount}
          balance={BALANCE_PAYERS.withdrawal}
          isPending={pay.isPending}
          otherwise={
            isShort && (
              <AlertWarning testID="ExpressWithdraw/short">
                <AlertWarning.Text>{t('expressWithdraw.short', { ticker })}</AlertWarning.Text>
              </AlertWarning>
            )
          }
          ticker={ticker}
        />
        <Text variant="body-s">{t('expressWithdraw.warning')}</Text>
      </Screen.Content>
      <Screen.ButtonContainer>
        <ButtonSimple
          disabled={!!block || isShort}
          loading={pay.isPending}
          onPress={() => pay.run()}
          testID="Submit"
          text={t('global.action.continue')}
        />
      </Screen.ButtonContainer>
    </Screen>
  );
}

/**
 * The reason is part of the test ID and of both text keys, such as `expressWithdraw.used.title`,
 * so a new reason needs a title and a text. The one way on is back.
 */
function ExpressUnpayable({ reason }: { reason: 'missing' | 'used' | 'expired' }) {
  const navigation = useNavigation();
  return (
    <ScreenStateResult
      Result={ResultWarning}
      testID={`ExpressWithdraw/${reason}`}
      text={t(`expressWithdraw.${reason}.text`)}
      title={t(`expressWithdraw.${reason}.title`)}
    >
      <ButtonSimple
        onPress={() => navigation.goBack()}
        testID="Close"
        text={t('global.modal.close')}
      />
    </ScreenStateResult>
  );
}

function ExpressRequest({ token }: { token: string }) {
  const { data: request, isError, refetch } = useQuery(expressWithdrawQuery(token));

  // Undefined covers both a request that is still loading and one that failed. isError and refetch
  // go along, so that the state can tell these apart and ask again.
  if (request === undefined) {
    return (
      <ScreenStateAbsent queries={[{ isError, refetch }]} title={t('expressWithdraw.failed')} />
    );
  }
  // Null is an answer, not a failure: the exchange doesn't know the token, so no retry is offered.
  // This has to come before the status is read.
  if (request === null) return <ExpressUnpayable reason="missing" />;
  const { status } = request;
  // Whatever else its state may be, only the exchange can refuse it.
  if (status === 'used' || status === 'expired') return <ExpressUnpayable reason={status} />;
  // The gate supplies the currency and the user for the request's ticker. twoFaIsEnrolled also
  // narrows the user's type to the one that ExpressPayment takes.
  return (
    <AssetGate ticker={request.ticker} type="withdrawal">
      {({ currency, user }) =>
        twoFaIsEnrolled(user) ? (
          <ExpressPayment currency={currency} request={request} token={token} user={user} />
        ) : (
          <TwoFaRequiredScreen text={t('withdraw.twoFa.text')} />
        )
      }
    </AssetGate>
  );
}

/** A payee's request for money. Opening it moves nothing. */
export function ExpressWithdrawScreen() {
  const token = useRoute<'ExpressWithdraw'>().params?.token;
  // Ends here without asking the exchange, as there is nothing to look up.
  if (!token) return <ExpressUnpayable reason="missing" />;
  // The key remounts the request when another token arrives on the same screen. Without it, the
  // state of a payment under way for the old token could carry over to the new one.
  return (
    <FundsGate type="withdrawal">{() => <ExpressRequest key={token} token={token} />}</FundsGate>
  );
}
