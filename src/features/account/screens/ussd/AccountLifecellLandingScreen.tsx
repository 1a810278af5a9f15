/*
 * Explains USSD access and starts the connection by generating a code. The account query decides
 * the path: a connected account is handed over to the menu, a known unconnected one sees the
 * explanation and the button, and anything else waits. In info mode the explanation is shown
 * without hand-over or button.
 */
import Smartphone from 'lucide-react-native/icons/smartphone';
import { useAction } from '#/shared/action/useAction';
import { mutationExecute } from '#/shared/api/core/query/mutationExecute';
import { useQuery } from '#/shared/api/core/query/useQuery';
import { ButtonSimple, IconFramed, Screen, SPACE } from '#/shared/designSystem';
import { PageHeading } from '#/shared/designSystem/components/text/PageHeading';
import { t } from '#/shared/localization/t';
import { AccountGate } from '#/shared/navigation/components/AccountGate';
import { useNavigation } from '#/shared/navigation/core/useNavigation';
import { useRoute } from '#/shared/navigation/core/useRoute';
import { ussdAccountQuery, ussdCodeGenerateMutation } from '../../core/api/ussd';
import { useTwoFaProtected } from '../../utils/useTwoFaProtected';
import { AccountLifecellConfirmationStepper, UssdWaiting, useUssdHandOver } from './UssdWaiting';

function Landing() {
  const navigation = useNavigation();
  const isInfo = useRoute<'AccountLifeCellLanding'>().params?.infoMode === true;
  const { data: account, isError, refetch } = useQuery(ussdAccountQuery());
  const { perform } = useTwoFaProtected();
  // An undefined `isConnected` doesn't count as connected, so nothing is handed over before the
  // query answers.
  useUssdHandOver('AccountUssdMenu', !isInfo && account?.isConnected === true);

  // The mutation runs inside `perform`, which passes it the two-factor value. The code it answers
  // with goes to the next screen as a route parameter, and `replace` takes this screen out of the
  // way back.
  const generate = useAction(
    () => perform((twoFa) => mutationExecute(ussdCodeGenerateMutation(), twoFa)),
    {
      leadsTo: 'AccountUssdConnectionCode',
      onDone: ({ code }) => navigation.replace('AccountUssdConnectionCode', { code }),
    },
  );

  // The comparison is with false: undefined (no answer yet, or a failure without data) and true
  // both wait, and false alone shows the page. Testing for true instead would offer the button
  // before the state is known.
  if (!isInfo && account?.isConnected !== false) {
    return <UssdWaiting isError={isError} refetch={refetch} />;
  }
  return (
    <Screen testID="AccountLifeCellLanding">
      <Screen.Content contentContainerStyle={{ gap: SPACE.l }}>
        <IconFramed color="accentBlue" Icon={Smartphone} size={40} />
        <PageHeading
          description={t('account.ussd.landing.text')}
          title={t('account.ussd.landing.title')}
        />
        <AccountLifecellConfirmationStepper isLanding />
      </Screen.Content>
      {!isInfo && (
        <Screen.ButtonContainer>
          <ButtonSimple
            loading={generate.isPending}
            onPress={generate.run}
            testID="UssdGenerate"
            text={t('account.ussd.landing.action')}
          />
        </Screen.ButtonContainer>
      )}
    </Screen>
  );
}

/** Explains USSD access and begins the connection; a connected account goes on to its menu. */
export function AccountLifecellLandingScreen() {
  return <AccountGate>{() => <Landing />}</AccountGate>;
}
