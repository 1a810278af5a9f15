/*
 * Links a Zen wallet by phone number and draws the whole screen from one challenge. The stage is
 * derived on each render and never stored: `new` shows the phone form, `waiting` offers to send
 * the request again, and `linked` lets the user continue. The create, resend and delete mutations
 * do not set the stage themselves; it moves when the realtime query brings a changed challenge.
 */
import { useState } from 'react';
import { VerificationGate } from '#/features/kyc/components/VerificationGate';
import { PaymentScreenState } from '#/features/payment/components/PaymentScreenState';
import { PaymentZenStatusBadge } from '#/features/payment/components/PaymentZenStatusBadge';
import {
  PaymentZenChallengeStatus,
  paymentZenChallengeCreateMutation,
  paymentZenChallengeDeleteMutation,
  paymentZenChallengeQuery,
  paymentZenChallengeResendMutation,
  type ZenChallenge,
  zenIsConnected,
} from '#/features/payment/core/api/zen';
import { browserOpen } from '#/platform/browserOpen';
import { keyboardDismiss } from '#/platform/keyboard';
import { useAction } from '#/shared/action/useAction';
import { mutationExecute } from '#/shared/api/core/query/mutationExecute';
import { useQueryRealtime } from '#/shared/api/core/query/useQueryRealtime';
import {
  ButtonSecondary,
  ButtonSimple,
  FormFieldInputSimple,
  FormSubmitButton,
  Row,
  RowSimple,
  Screen,
  SPACE,
  toastSuccessShow,
  useForm,
} from '#/shared/designSystem';
import { PageHeading } from '#/shared/designSystem/components/text/PageHeading';
import { t } from '#/shared/localization/t';
import { useNavigation } from '#/shared/navigation/core/useNavigation';
import { useRoute } from '#/shared/navigation/core/useRoute';
import { dateOffsetBy } from '#/shared/time/date';
import { dateNow } from '#/shared/time/dateNow';
import { DURATION_MINUTE, durationToSeconds } from '#/shared/time/duration';
import { useDurationUntil } from '#/shared/time/useDurationUntil';

/** Links the user's Zen wallet, and unlinks it. */
export function PaymentZenAccountScreen() {
  const link = useQueryRealtime(paymentZenChallengeQuery());
  // The test is for data and not for an error, so a challenge at hand is shown whatever else the
  // query reports.
  if (!link.data) return <PaymentScreenState queries={[link]} title={t('paymentZen.failed')} />;
  return (
    <VerificationGate direction="deposit">
      <ZenLink challenge={link.data} />
    </VerificationGate>
  );
}

function ZenLink({ challenge }: { challenge: ZenChallenge }) {
  const navigation = useNavigation();
  // Present when the link is a step of a deposit. Continue then replaces this screen with
  // DepositWebView, so going back from the payment does not land here again; without it, Continue
  // just goes back.
  const deposit = useRoute<'PaymentZenAccount'>().params?.deposit;
  // Undefined until the first resend. It is local state, so the wait is counted for this mounted
  // screen only.
  const [resendAt, setResendAt] = useState<Date>();
  // Rounds up so that the button opens only when the time is over: 0.3 seconds left still counts
  // as 1 and keeps it disabled, where rounding down would give 0 too early.
  const resendIn = Math.ceil(durationToSeconds(useDurationUntil(resendAt)));
  const isWaiting = challenge.challengeStatus === PaymentZenChallengeStatus.Processing;
  // A connected wallet wins over the status of the challenge. Any status other than Processing
  // falls back to `new`, so the user can enter a number again.
  const stage = zenIsConnected(challenge) ? 'linked' : isWaiting ? 'waiting' : 'new';

  const action = { whereToLook: t('paymentZen.whereToLook') };
  const form = useForm({
    defaultValues: { phone: '' },
    validators: {
      // Undefined lets the submit go on; an empty phone puts the error on its field and no request
      // is sent.
      onSubmit: ({ value }) =>
        value.phone ? undefined : { fields: { phone: 'validation.required' } },
    },
    // The promise is returned so that the form can follow the request and `onDone` gets its
    // answer, from which the redirect address is taken.
    onSubmit: ({ value }) => {
      keyboardDismiss();
      return mutationExecute(paymentZenChallengeCreateMutation(), value.phone);
    },
    // Without an address, this screen tells that the link waits for its approval.
    action: { ...action, onDone: ({ redirectUrl }) => redirectUrl && browserOpen(redirectUrl) },
  });
  // The order matters: the wait of one minute and the toast come only after the request has
  // succeeded. If it throws, `resendAt` keeps its value and the button can be pressed again.
  const resend = useAction(async () => {
    await mutationExecute(paymentZenChallengeResendMutation(), undefined);
    setResendAt(dateOffsetBy(dateNow(), DURATION_MINUTE));
    toastSuccessShow(t('paymentZen.resent'));
  }, action);
  // One mutation serves two buttons: while waiting it drops the challenge so that another number
  // can be entered, and once linked it removes the link.
  const unlink = useAction(
    () => mutationExecute(paymentZenChallengeDeleteMutation(), undefined),
    action,
  );

  return (
    <Screen testID="PaymentZenAccount">
      <Screen.Content contentContainerStyle={{ gap: SPACE.l }}>
        <PageHeading
          description={t(`paymentZen.description.${stage}`)}
          title={t('paymentZen.title')}
        />
        <Row.Container>
          <Row>
            <Row.Title>{t('paymentZen.link')}</Row.Title>
            <Row.Item position="end">
              <PaymentZenStatusBadge challenge={challenge} />
            </Row.Item>
          </Row>
          {stage !== 'new' && <RowSimple text={challenge.phone} title={t('paymentZen.phone')} />}
        </Row.Container>
        {stage === 'new' && (
          <FormFieldInputSimple
            autoComplete="tel"
            form={form}
            inputMode="tel"
            label={t('paymentZen.phone')}
            name="phone"
            placeholder="+370 612 34567"
            size="l"
            testID="ZenPhone"
          />
        )}
      </Screen.Content>
      <Screen.ButtonContainer>
        {stage === 'new' && (
          <FormSubmitButton form={form} testID="Submit" text={t('paymentZen.button.link')} />
        )}
        {stage === 'waiting' && (
          <ButtonSimple
            disabled={resendIn > 0}
            loading={resend.isPending}
            onPress={() => resend.run()}
            testID="ZenResend"
            text={
              resendIn > 0
                ? t('paymentZen.button.resendIn', { seconds: resendIn })
                : t('paymentZen.button.resend')
            }
          />
        )}
        {stage === 'linked' && (
          <ButtonSimple
            onPress={() =>
              deposit ? navigation.replace('DepositWebView', deposit) : navigation.goBack()
            }
            testID="ZenContinue"
            text={t('global.action.continue')}
          />
        )}
        {stage !== 'new' && (
          <ButtonSimple
            Button={ButtonSecondary}
            loading={unlink.isPending}
            onPress={() => unlink.run()}
            testID="ZenUnlink"
            text={t(isWaiting ? 'paymentZen.button.anotherNumber' : 'paymentZen.button.unlink')}
          />
        )}
      </Screen.ButtonContainer>
    </Screen>
  );
}
