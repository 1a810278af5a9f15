/*
 * Lists the rows for sessions, login history, sign-in providers, authorized apps, sign-in settings
 * and USSD on one titled card. Each row pairs an icon and a translated title with a press that
 * navigates to a fixed route. The section takes no user and loads nothing, so it looks the same
 * for main accounts and sub-accounts. The rows show no current value for the same reason.
 */
import Blocks from 'lucide-react-native/icons/blocks';
import Hash from 'lucide-react-native/icons/hash';
import History from 'lucide-react-native/icons/history';
import LogIn from 'lucide-react-native/icons/log-in';
import MonitorSmartphone from 'lucide-react-native/icons/monitor-smartphone';
import UserRoundCheck from 'lucide-react-native/icons/user-round-check';
import { t } from '#/shared/localization/t';
import { useNavigation } from '#/shared/navigation/core/useNavigation';
import { AccountField } from '../AccountField';
import { AccountSection } from '../AccountSection';

/** What opens the account, and where it is open. */
export function AccountAccessSection() {
  // Shared by all the rows. None of the routes gets parameters here, so a target that comes to
  // require some needs its row changed as well.
  const navigation = useNavigation();
  // The order of the children is the order on the card. Except for AccountLoginHistory, the routes
  // opened here also have a path in accountLinks.
  return (
    <AccountSection title={t('account.section.access')}>
      <AccountField
        Icon={MonitorSmartphone}
        onPress={() => navigation.navigate('AccountSessions')}
        testID="AccountSessionsField"
        text={t('activeSessions.title')}
      />
      <AccountField
        Icon={History}
        onPress={() => navigation.navigate('AccountLoginHistory')}
        testID="AccountLoginHistoryField"
        text={t('loginHistory.title')}
      />
      <AccountField
        Icon={UserRoundCheck}
        onPress={() => navigation.navigate('AccountAuthProviders')}
        testID="AccountAuthProvidersField"
        text={t('accountAuthProviders.title')}
      />
      <AccountField
        Icon={Blocks}
        onPress={() => navigation.navigate('AppAuthorization')}
        testID="AccountAppAuthorization"
        text={t('appAuthorization.header.title')}
      />
      <AccountField
        Icon={LogIn}
        onPress={() => navigation.navigate('AccountSignInSettings')}
        testID="AccountSignIn"
        text={t('account.signIn')}
      />
      <AccountField
        Icon={Hash}
        onPress={() => navigation.navigate('AccountLifeCellLanding')}
        testID="AccountUssd"
        text={t('account.ussd.title')}
      />
    </AccountSection>
  );
}
