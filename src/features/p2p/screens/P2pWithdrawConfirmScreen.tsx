/*
 * Shows a created withdrawal for a last check and confirms it with two-factor authentication. The
 * transaction comes in the route params, and the button hands it to `withdrawalConfirm` together
 * with the loaded user. A confirmed withdrawal leads to the result, and an unknown outcome back to
 * the start of the flow.
 */
import type { TwoFaPayload } from '#/features/twoFa/core/TwoFaPayload';
import { twoFaPerformWithEmailLax } from '#/features/twoFa/utils/perform/twoFaPerformWithEmailLax';
import { twoFaEmailFor } from '#/features/twoFa/utils/twoFaEmailSend';
import { twoFaSubmit } from '#/features/twoFa/utils/twoFaSubmit';
import { useAction } from '#/shared/action/useAction';
import { mutationExecute } from '#/shared/api/core/query/mutationExecute';
import type { ApiUser } from '#/shared/api/core/session/apiSettingsTypes';
import { useUser } from '#/shared/api/core/session/useUser';
import { ButtonSimple, Row, Screen, SPACE, Text } from '#/shared/designSystem';
import { t } from '#/shared/localization/t';
import { useNavigation } from '#/shared/navigation/core/useNavigation';
import { useRoute } from '#/shared/navigation/core/useRoute';
import { P2pAmountSummary, P2pStep, P2pStepHeading } from '../components/P2pStepper';
import { type P2pWithdrawal, p2pWithdrawConfirmMutation } from '../core/api/p2pOperations';
import { p2pRequisiteFormat, p2pRequisiteMask } from '../core/p2pDestination';
import { P2P_WITHDRAW_VERIFICATION_TYPE, P2pDestinationKind, P2pType } from '../core/p2pEnums';
import { p2pCaptureOutcome, p2pCaptureWithdrawConfirm } from '../utils/p2pCapture';
import { p2pAmountFormat, p2pDestinationSummaryLabel, p2pPayoutTitle } from '../utils/p2pLabels';
import { p2pPopToStart, p2pResultParams } from '../utils/p2pNavigation';

/**
 * The request is not sent here directly: `confirm` is handed to the two-factor helper, which
 * supplies the payload for it. A call of `confirm` captures its outcome with the transaction.
 */
function withdrawalConfirm(transaction: P2pWithdrawal, user: ApiUser) {
  const { id } = transaction;
  const confirm = (twoFa: TwoFaPayload) =>
    p2pCaptureOutcome(mutationExecute(p2pWithdrawConfirmMutation(), { id, twoFa }), (error) =>
      p2pCaptureWithdrawConfirm({ error, transaction }),
    );
  // The email step names this withdrawal by its verification type and the same `id` that the
  // confirm request carries, so the two have to stay in step.
  const email = twoFaEmailFor({ type: P2P_WITHDRAW_VERIFICATION_TYPE, typeId: id });
  return twoFaSubmit(() => twoFaPerformWithEmailLax(confirm, { user, ...email }));
}

/** Below its title, so that a long IBAN stays on one line. */
function Detail({ text, title }: { text: string; title: string }) {
  return (
    <Row>
      <Row.TextBlock>
        <Text color="textHint" variant="body-s">
          {title}
        </Text>
        <Row.Label>{text}</Row.Label>
      </Row.TextBlock>
    </Row>
  );
}

export function P2pWithdrawConfirmScreen() {
  const navigation = useNavigation();
  const route = useRoute<'P2pWithdrawConfirm'>();
  const { destinationKind: kind, name, transaction } = route.params;
  // `baseAmount` is given in `currencyFrom` and `amount` is paid out in `currencyTo`. Mixing the
  // pairs would show a number with the wrong currency.
  const { amount, baseAmount, currencyFrom, currencyTo, requisite } = transaction;
  // Undefined until loaded. The button is disabled for that time, and the check in its handler
  // narrows the type for `confirm.run`.
  const user = useUser().data;

  const confirm = useAction(withdrawalConfirm, {
    whereToLook: t('p2pExpress.whereToLook'),
    leadsTo: 'P2pResult',
    // Replaces this screen, so that back from the result cannot return to a withdrawal that is
    // already confirmed.
    onDone: () =>
      navigation.replace('P2pResult', p2pResultParams(P2pType.Withdraw, transaction, kind)),
    // The list of orders tells what became of it.
    onUnknown: () => p2pPopToStart(navigation),
  });

  // A card is shown masked, while another requisite is formatted by its kind so that the user can
  // compare it. The destination step may hand the card over already masked, so the mask has to
  // accept such text too.
  const destination =
    kind === P2pDestinationKind.Card
      ? p2pRequisiteMask(requisite)
      : p2pRequisiteFormat(requisite, kind);
  // The recipient row appears only with a name. The `!!` matters because an empty string would be
  // rendered as bare text, which React Native does not allow outside a text component.
  return (
    <Screen testID={route.name}>
      <Screen.Content contentContainerStyle={{ gap: SPACE.m }}>
        <P2pStepHeading step={P2pStep.Confirm} title={t('p2pExpress.confirm.title')} />
        <P2pAmountSummary
          amount={p2pAmountFormat(baseAmount, currencyFrom)}
          label={t('p2pExpress.amount.give.withdraw')}
        />
        <P2pAmountSummary
          amount={p2pAmountFormat(amount, currencyTo)}
          label={p2pPayoutTitle(kind)}
        />
        <Row.Container>
          <Detail text={destination} title={p2pDestinationSummaryLabel(kind)} />
          {!!name && <Detail text={name} title={t('p2pExpress.confirm.recipient')} />}
        </Row.Container>
        <Text variant="body-s">{t('p2pExpress.confirm.warning')}</Text>
      </Screen.Content>
      <Screen.ButtonContainer isConfirmation>
        <ButtonSimple
          disabled={!user}
          loading={confirm.isPending}
          onPress={() => user && confirm.run(transaction, user)}
          testID="Confirm"
          text={t('global.action.confirm')}
        />
      </Screen.ButtonContainer>
    </Screen>
  );
}
