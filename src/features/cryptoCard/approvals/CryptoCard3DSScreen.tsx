/*
 * Shows one card payment request and sends the user's approval or rejection. The screen loads the
 * request by the route's id and picks a state for it; `Request` lays out the payment and counts
 * down its time, and `Answers` sends the choice. The toast afterwards follows the status that came
 * back rather than the button pressed, wherever that status tells the two apart.
 */
import { useState } from 'react';
import { View } from 'react-native';
import { useAction } from '#/shared/action/useAction';
import { stateIsRefusal } from '#/shared/api/core/answers/states';
import { CryptoCard3DSStatus } from '#/shared/api/core/enums/cryptoCardEnums';
import { mutationExecute } from '#/shared/api/core/query/mutationExecute';
import { useIsLoggedIn } from '#/shared/api/core/query/useIsLoggedIn';
import { useQuery } from '#/shared/api/core/query/useQuery';
import {
  AlertSimple,
  ButtonSecondary,
  ButtonSimple,
  RowSimple,
  Screen,
  ScreenStateFailed,
  ScreenStateLoading,
  ScreenStateNotAuthorized,
  SPACE,
  Styles,
  SvgAlertFilled,
  Text,
  toastInfoShow,
  toastSuccessShow,
} from '#/shared/designSystem';
import { FORMAT_MISSING } from '#/shared/localization/formatNumber';
import { t } from '#/shared/localization/t';
import { useNavigation } from '#/shared/navigation/core/useNavigation';
import { useRoute } from '#/shared/navigation/core/useRoute';
import { DurationClock } from '#/shared/time/DurationClock';
import { useDurationUntil } from '#/shared/time/useDurationUntil';
import { CryptoCardTransactionCategoryIcon } from '../components/cryptoCardCategories';
import {
  type CryptoCard3DSRequest,
  cryptoCard3DSPatchMutation,
  cryptoCard3DSQuery,
} from '../core/api/cryptoCard3DS';
import { CRYPTO_CARD_DASHBOARD_3DS_EXPIRATION } from '../core/cryptoCardConstants';
import { cryptoCardLastDigits } from '../core/cryptoCardLastDigits';
import { cryptoCardTransactionAmountFormat } from '../core/cryptoCardTransactionRules';
import {
  CryptoCard3DSApproved,
  CryptoCard3DSBox,
  CryptoCard3DSCode,
  CryptoCard3DSExpired,
  CryptoCard3DSRejected,
  CryptoCard3DSWalletIcon,
  cryptoCardWalletProviderTitle,
} from './CryptoCard3DSBox';
import {
  cryptoCard3DSIntoProvider,
  cryptoCard3DSStatusApprove,
  cryptoCard3DSStatusReject,
} from './requestAnswers';

type OfRequest = { request: CryptoCard3DSRequest };
type Answer = 'approve' | 'reject';

export function CryptoCard3DSScreen() {
  const { params } = useRoute<'CryptoCard3DS'>();
  const isLoggedIn = useIsLoggedIn();
  // A `staleTime` of 0 makes opening the screen fetch again even if the request is cached, since
  // its status may have changed in the meantime. The cached copy is shown while that runs.
  const {
    data: request,
    isError,
    refetch,
  } = useQuery(cryptoCard3DSQuery({ id: params.id }), { staleTime: 0 });

  if (!isLoggedIn) return <ScreenStateNotAuthorized />;
  // A failed fetch takes over the screen only when there is nothing to show; if a refetch fails,
  // the request already loaded stays.
  if (!request && isError)
    return <ScreenStateFailed onRetry={refetch} title={t('cryptoCard.3ds.failed')} />;
  if (!request) return <ScreenStateLoading />;
  // Settled statuses are handled before `Request` looks at the clock. A payment approved long ago
  // therefore shows as approved, not as expired.
  if (request.status === CryptoCard3DSStatus.Approved) return <CryptoCard3DSApproved />;
  if (request.status === CryptoCard3DSStatus.Rejected) return <CryptoCard3DSRejected />;
  return <Request request={request} />;
}

/** The amount shows even while balances are hidden: nobody should approve what they can't see. */
function Request({ request }: OfRequest) {
  const { code, createdAt, maskedCardNumber, merchantName, status, walletProvider } = request;
  // The deadline is counted from the request's creation, not from when the screen was opened:
  // someone who opens it a minute late has a minute less.
  const left = useDurationUntil(new Date(createdAt + CRYPTO_CARD_DASHBOARD_3DS_EXPIRATION));
  const wallet = cryptoCardWalletProviderTitle(walletProvider);

  // Replaces the whole screen, answer buttons included, so a request whose time is up can't be
  // answered from here. It stands after the hooks because they have to run on every render.
  if (left === 0) return <CryptoCard3DSExpired />;
  // The alert concerns requests without a code: it appears if either the merchant or the amount is
  // missing, so a known shop with no amount still warns. The buttons need the `Pending` status;
  // with any other status that gets this far, the details show without them.
  return (
    <Screen testID="CryptoCard3DS">
      <Screen.Content contentContainerStyle={styles.content}>
        <CryptoCard3DSBox style={styles.payment}>
          <CryptoCardTransactionCategoryIcon category={request.categoryLabel ?? ''} size={32} />
          <Text style={styles.centred} variant="h4">
            {merchantName ?? FORMAT_MISSING}
          </Text>
          <Text color="textHead" style={styles.centred} testID="Amount" variant="h1">
            {cryptoCardTransactionAmountFormat(request)}
          </Text>
        </CryptoCard3DSBox>
        {!code && !(merchantName && request.amount) && (
          <AlertSimple Icon={SvgAlertFilled} title={t('cryptoCard.3ds.partlyUnknown')} />
        )}
        {code && <CryptoCard3DSCode code={code} label={t('cryptoCard.3ds.code.label')} />}
        {wallet && (
          <View style={styles.wallet}>
            <CryptoCard3DSWalletIcon provider={walletProvider} size={20} />
            <Text color="textHead">{wallet}</Text>
          </View>
        )}
        <View>
          <RowSimple
            text={`•••• ${cryptoCardLastDigits(maskedCardNumber)}`}
            title={t('cryptoCard.3ds.card')}
          />
          <RowSimple
            text={<DurationClock duration={left} />}
            title={t('cryptoCard.3ds.timeLeft')}
          />
        </View>
        <Text style={styles.centred}>
          {t(code ? 'cryptoCard.3ds.code.hint' : 'cryptoCard.3ds.hint')}
        </Text>
      </Screen.Content>
      {status === CryptoCard3DSStatus.Pending && <Answers request={request} />}
    </Screen>
  );
}

/** The bank, or another phone, may have decided otherwise than was answered. */
function outcomeTell(status: CryptoCard3DSStatus, answer: Answer): void {
  const isApproval = answer === 'approve';
  // Here the status doesn't say which way the user decided, so the answer picks the message. In
  // the branches below the answer is ignored: an approval that comes back as rejected is reported
  // as rejected.
  if (status === CryptoCard3DSStatus.ExternalSite) {
    if (isApproval) toastSuccessShow(t('cryptoCard.3ds.code.approved'));
    else toastInfoShow(t('cryptoCard.3ds.code.rejected'));
  } else if (status === CryptoCard3DSStatus.Approved) {
    toastSuccessShow(t('cryptoCard.3ds.toast.approved'));
  } else {
    // A status that is neither an approval nor a refusal gets the neutral message that the answer
    // was sent, without claiming a result.
    const isRejected = stateIsRefusal(status);
    toastInfoShow(t(isRejected ? 'cryptoCard.3ds.toast.rejected' : 'cryptoCard.3ds.toast.sent'));
  }
}

function Answers({ request }: OfRequest) {
  const navigation = useNavigation();
  const [pressed, setPressed] = useState<Answer>();
  const { code, id } = request;
  // The status to send depends on the provider as well as on the answer, so both status functions
  // take it.
  const provider = cryptoCard3DSIntoProvider(request);

  const send = async (answer: Answer) => {
    // Remembers which button shows the spinner, while `isPending` disables both. It is never
    // reset, which does no harm because the spinner also requires `isPending`.
    setPressed(answer);
    const statusOf = answer === 'approve' ? cryptoCard3DSStatusApprove : cryptoCard3DSStatusReject;
    const asked = statusOf(provider);
    // If this rejects, the line below is skipped and no outcome is announced.
    const answered = await mutationExecute(cryptoCard3DSPatchMutation(), { id, status: asked });
    // The status in the reply takes precedence. If the reply has none, the requested status stands
    // in, so an approval sent as `Approved` is then reported as approved.
    outcomeTell(answered.status ?? asked, answer);
  };
  // Going back is left to `onDone` rather than done in `send`, so the screen closes only after the
  // answer went through and its toast was requested.
  const { isPending, run } = useAction(send, {
    onDone: () => navigation.goBack(),
    whereToLook: t('cryptoCard.3ds.whereToLook'),
  });

  // A code changes only the wording of the buttons; both variants go through the same `send`.
  return (
    <Screen.ButtonContainer isConfirmation question={id}>
      <ButtonSimple
        disabled={isPending}
        loading={isPending && pressed === 'approve'}
        onPress={() => run('approve')}
        testID="Approve"
        text={t(code ? 'cryptoCard.3ds.code.approve' : 'cryptoCard.3ds.approve')}
      />
      <ButtonSimple
        Button={ButtonSecondary}
        disabled={isPending}
        loading={isPending && pressed === 'reject'}
        onPress={() => run('reject')}
        testID="Reject"
        text={t(code ? 'cryptoCard.3ds.code.reject' : 'cryptoCard.3ds.reject')}
      />
    </Screen.ButtonContainer>
  );
}

const styles = Styles.create({
  content: { gap: SPACE.l },
  payment: { gap: SPACE.s, paddingVertical: 32 },
  wallet: { alignItems: 'center', flexDirection: 'row', gap: SPACE.m },
  centred: { textAlign: 'center' },
});
