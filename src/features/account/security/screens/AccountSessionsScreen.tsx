/*
 * Shows where the account is signed in, with ways to end the other sessions and to open the login
 * history. The exported screen picks between the not-authorized state, a notice for sub-accounts
 * and `Sessions`. Only `Sessions` asks for the session list, so that query is not used from here
 * in the other two cases.
 */
import History from 'lucide-react-native/icons/history';
import { subAccountIsSwitched } from '#/features/account/core/subAccount/subAccountIsSwitched';
import { useIsLoggedIn } from '#/shared/api/core/query/useIsLoggedIn';
import { useQuery } from '#/shared/api/core/query/useQuery';
import { useUser } from '#/shared/api/core/session/useUser';
import {
  ButtonIcon,
  ButtonPlainPrimary,
  LoadFailed,
  modalPresent,
  Screen,
  ScreenStateLoading,
  ScreenStateNotAuthorized,
} from '#/shared/designSystem';
import { PageHeading } from '#/shared/designSystem/components/text/PageHeading';
import { t } from '#/shared/localization/t';
import { systemHeaderPart } from '#/shared/navigation/core/systemHeaderPart';
import { useNavigation } from '#/shared/navigation/core/useNavigation';
import { useNavigationOptions } from '#/shared/navigation/core/useNavigationOptions';
import { RemoveAllSessionsSection } from '../components/RemoveAllSessionsSection';
import { SecuritySection } from '../components/SecuritySection';
import { SessionsUnavailableSubAccount } from '../components/SessionsUnavailableSubAccount';
import { ActiveSessionsView } from '../components/session/ActiveSessionsView';
import { OtherDeviceSection } from '../components/session/OtherDeviceSection';
import { RemoveAllDevicesModal } from '../components/session/RemoveAllDevicesModal';
import { type AccountSession, accountSessionListQuery } from '../core/api/accountSessions';

/**
 * Renders nothing without a session, so the caller can pass `sessions?.current` even after a
 * failed load.
 */
function ThisDeviceSection({ session }: { session?: AccountSession }) {
  return session ? (
    <SecuritySection title={t('activeSessions.thisDevice')}>
      <ActiveSessionsView session={session} />
    </SecuritySection>
  ) : null;
}

/**
 * Shown in the navigation header, not in the body of the screen, so it fetches the navigation for
 * itself.
 */
function LoginHistoryButton() {
  const navigation = useNavigation();
  return (
    <ButtonIcon
      accessibilityLabel={t('loginHistory.title')}
      Button={ButtonPlainPrimary}
      Icon={History}
      onPress={() => navigation.navigate('AccountLoginHistory')}
      testID="LoginHistory"
    />
  );
}

/**
 * Does not wait for the modal's outcome, so nothing on this screen may rely on the user having
 * gone through with it.
 */
function sessionsRemoveAll(): void {
  void modalPresent(RemoveAllDevicesModal);
}

function Sessions() {
  const navigation = useNavigation();
  const { data: sessions, isError, refetch } = useQuery(accountSessionListQuery());
  // Must stay above the early return: hooks have to run on every render, and this way the header
  // button is set while the sessions are still loading.
  useNavigationOptions(navigation, { headerRight: systemHeaderPart(<LoginHistoryButton />) });

  // After a failure without data the screen still renders, with a retry in place of the sessions.
  // The button that removes all needs at least one other session, so it is absent both then and
  // when this device is the only one.
  if (!sessions && !isError) return <ScreenStateLoading />;
  return (
    <Screen testID="AccountSessions">
      <Screen.Content withRefresh>
        <PageHeading
          description={t('activeSessions.description')}
          title={t('activeSessions.title')}
        />
        {!sessions && <LoadFailed onRetry={refetch} title={t('activeSessions.failed')} />}
        {sessions && sessions.other.length > 0 && (
          <RemoveAllSessionsSection
            onPress={sessionsRemoveAll}
            title={t('activeSessions.button.removeAll')}
          />
        )}
        <ThisDeviceSection session={sessions?.current} />
        <OtherDeviceSection sessions={sessions?.other} />
      </Screen.Content>
    </Screen>
  );
}

/** Where the account is signed in. */
export function AccountSessionsScreen() {
  const isLoggedIn = useIsLoggedIn();
  const user = useUser().data;
  if (!isLoggedIn) return <ScreenStateNotAuthorized />;
  // The user may still be undefined at this point, so the check has to cope with missing data.
  return subAccountIsSwitched(user) ? <SessionsUnavailableSubAccount /> : <Sessions />;
}
