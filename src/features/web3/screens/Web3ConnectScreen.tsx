/*
 * Shows the wallet address tied to the account and runs the two actions that change it. Connecting
 * checks two-factor enrolment, gets a wallet's signature, submits it, and then confirms with
 * two-factor and an e-mail code. Removing needs the enrolment check and two-factor alone. A step
 * that the user dismisses throws, which skips the steps after it. The address shown comes from the
 * user that AccountGate passes down.
 */
import Check from 'lucide-react-native/icons/check';
import { View } from 'react-native';
import type { EnrolledUser } from '#/features/twoFa/core/twoFaIsEnrolled';
import { twoFaPerform } from '#/features/twoFa/utils/perform/twoFaPerform';
import { twoFaPerformWithEmailStrict } from '#/features/twoFa/utils/perform/twoFaPerformWithEmailStrict';
import { twoFaEmailFor } from '#/features/twoFa/utils/twoFaEmailSend';
import { twoFaSubmit } from '#/features/twoFa/utils/twoFaSubmit';
import { useAction, useIsInFrontGet } from '#/shared/action/useAction';
import { mutationExecute } from '#/shared/api/core/query/mutationExecute';
import type { ApiUser } from '#/shared/api/core/session/apiSettingsTypes';
import {
  ButtonDeleteSecondary,
  ButtonSimple,
  ModalClosedError,
  modalPresent,
  RADIUS,
  ResultSimple,
  Screen,
  SPACE,
  Styles,
  Text,
  toastSuccessShow,
  useStyles,
} from '#/shared/designSystem';
import { PageHeading } from '#/shared/designSystem/components/text/PageHeading';
import { t } from '#/shared/localization/t';
import { AccountGate } from '#/shared/navigation/components/AccountGate';
import { CustomInfoModal } from '#/shared/other/components/modal/CustomInfoModal';
import { AddressLine } from '../components/AddressLine';
import { useTwoFaRequire, walletProofAsk } from '../components/walletSteps';
import { Web3ChallengeType } from '../core/Web3ChallengeType';
import { web3AddMutation, web3ConfirmMutation, web3DeleteMutation } from '../core/web3Api';

/** The code is asked for and confirmed for the same spelling of the address. */
function handleAddWeb3({ address, type }: { address: string; type: string }, user: EnrolledUser) {
  // Spread both into the e-mail request and into the confirmation, so the two can't disagree. A
  // returned type 'x' for address A gives { type: 'x', typeId: A } in both.
  const purpose = { type, typeId: address };
  return twoFaSubmit(() =>
    twoFaPerformWithEmailStrict(
      (twoFa) => mutationExecute(web3ConfirmMutation(), { address, twoFa, ...purpose }),
      { user, ...twoFaEmailFor(purpose) },
    ),
  );
}

function Web3ConnectContent({ user }: { user: ApiUser }) {
  const styles = useStyles(sheet);
  // A getter and not a value, because the answer is needed after long waits, when a value from the
  // render would be stale.
  const isInFront = useIsInFrontGet();
  const twoFaRequire = useTwoFaRequire(user);
  const action = { whereToLook: t('screen.web3.whereToLook') };

  const successShow = () =>
    modalPresent(CustomInfoModal, {
      title: t('screen.web3.success.title'),
      description: t('screen.web3.success.description'),
      descriptionStyle: { textAlign: 'center' },
      Icon: Check,
      iconBackgroundColor: 'accentGreen',
      iconColor: 'accentWhite',
      testID: 'Web3SuccessModal',
    });

  const connect = useAction(
    async () => {
      // Comes first, so that nobody signs in a wallet only to find that the confirmation is out of
      // reach. It throws for a user who isn't enrolled, after sending them to the two-factor
      // screen.
      const enrolled = await twoFaRequire();
      // The address is kept for the confirmation. What remains in `proof` is the challenge and the
      // signature, which is all the add request takes.
      const { address, ...proof } = await walletProofAsk(Web3ChallengeType.Setup);
      const { type } = await mutationExecute(web3AddMutation(), proof);
      // The wallet and the request may have taken a while. If the user has moved to another screen
      // by now, the two-factor prompt must not open over it. The address is then left unconfirmed.
      if (!isInFront()) throw new ModalClosedError();
      await handleAddWeb3({ address, type }, enrolled);
    },
    { ...action, onDone: successShow },
  );

  // Uses the two-factor flow without an e-mail code, in line with the delete request, which sends
  // only a passkey or one-time code.
  const remove = useAction(async () => {
    const enrolled = await twoFaRequire();
    await twoFaSubmit(() =>
      twoFaPerform((twoFa) => mutationExecute(web3DeleteMutation(), { twoFa }), { user: enrolled }),
    );
    // Reached only when the removal went through, since a failed or dismissed step throws before
    // it.
    toastSuccessShow(t('screen.web3.removed'));
  }, action);

  // The address has three states. A filled string gives the card and the remove button. Null,
  // known to be none, gives the empty notice and the connect button. Undefined, not known, gives
  // neither card nor notice but both buttons, so the strict comparisons with null must stay.
  return (
    <Screen testID="Web3Connect">
      <Screen.Content withRefresh>
        <PageHeading description={t('screen.web3.description')} title={t('screen.web3.title')} />
        {user.web3Address ? (
          <View style={styles.card}>
            <Text variant="body-s">{t('screen.web3.address')}</Text>
            <AddressLine address={user.web3Address} />
          </View>
        ) : (
          user.web3Address === null && <ResultSimple title={t('screen.web3.empty')} />
        )}
      </Screen.Content>
      <Screen.ButtonContainer>
        {user.web3Address !== null && (
          <ButtonSimple
            Button={ButtonDeleteSecondary}
            loading={remove.isPending}
            onPress={() => remove.run()}
            testID="Web3Remove"
            text={t('screen.web3.remove')}
          />
        )}
        {!user.web3Address && (
          <ButtonSimple
            loading={connect.isPending}
            onPress={() => connect.run()}
            testID="Web3ConnectStart"
            text={t('screen.web3.connect')}
          />
        )}
      </Screen.ButtonContainer>
    </Screen>
  );
}

/** Ties the address of an outside wallet to the account, or takes it off again: both while none is told. */
export function Web3ConnectScreen() {
  return <AccountGate>{(user) => <Web3ConnectContent user={user} />}</AccountGate>;
}

const sheet = Styles.create(({ theme: { color } }) => ({
  card: { backgroundColor: color.bgLayer1, borderRadius: RADIUS.l, padding: SPACE.l },
}));
