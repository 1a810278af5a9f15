/*
 * Builds the account screen as a column of sections, from verification and security down to
 * logging out. The gate supplies the user, who is then passed as a prop to the sections that need
 * it, while the others take no props. Most of the small field components here only pair a label
 * and an icon with a route to open. What is shown depends on the user in one place: the section
 * for deleting the account.
 */
import AtSign from 'lucide-react-native/icons/at-sign';
import Info from 'lucide-react-native/icons/info';
import { SupportIcon } from '#/features/support/components/SupportButton';
import type { ApiUser } from '#/shared/api/core/session/apiSettingsTypes';
import { Screen, SPACE, TooltipProvider } from '#/shared/designSystem';
import { t } from '#/shared/localization/t';
import { AccountGate } from '#/shared/navigation/components/AccountGate';
import { useNavigation } from '#/shared/navigation/core/useNavigation';
import { AccountField } from '../components/AccountField';
import { AccountSection } from '../components/AccountSection';
import { AccountAccessSection } from '../components/account/AccountAccessSection';
import { EmailField } from '../components/account/AccountEmail';
import { AccountPaymentsSection } from '../components/account/AccountPaymentsSection';
import { AccountPreferencesSection } from '../components/account/AccountPreferencesSection';
import { AccountSecuritySection } from '../components/account/AccountSecuritySection';
import { AccountToolsSection } from '../components/account/AccountToolsSection';
import { AccountUserName } from '../components/account/AccountUserName';
import { KybField, KycField } from '../components/account/AccountVerificationFields';
import { AppVersionField } from '../components/account/AppVersionField';
import { DeleteAccountSection } from '../components/account/DeleteAccountSection';
import { LogoutSection } from '../components/account/LogoutSection';
import { subAccountIsSwitchedOrLoggedIn } from '../core/subAccount/subAccountIsSwitched';
import { useAccountTour } from '../utils/useAccountTour';

/**
 * Shows the current nickname beside the label. The user's nickname may be null, which is turned
 * into undefined so that the field gets no additional text.
 */
function NicknameField({ user }: { user: ApiUser }) {
  const navigation = useNavigation();
  return (
    <AccountField
      additionalText={user.nickname ?? undefined}
      Icon={AtSign}
      onPress={() => navigation.navigate('AccountNickname')}
      testID="AccountChangeNickname"
      text={t('changeNickname.nickname')}
    />
  );
}

/**
 * Takes its icon from the support feature, unlike the other fields here, which use the icon
 * library directly.
 */
function SupportField() {
  const navigation = useNavigation();
  return (
    <AccountField
      Icon={SupportIcon}
      onPress={() => navigation.navigate('Support')}
      testID="AccountSupport"
      text={t('support.button')}
    />
  );
}

/**
 * Goes through `AppVersionField` instead of `AccountField`, but is given the same kind of props:
 * an icon, a label, a test id and a press handler that opens `Info`.
 */
function AccountVersionField() {
  const navigation = useNavigation();
  return (
    <AppVersionField
      Icon={Info}
      onPress={() => navigation.navigate('Info')}
      testID="AccountInfo"
      text={t('account.korvexInfo')}
    />
  );
}

/**
 * Needs a loaded user, so it is rendered from inside the gate. The deletion section is left out
 * when the user's type is `Sub` or when the main account has switched to a sub-account; a main
 * account acting as itself gets it.
 */
function Account({ user }: { user: ApiUser }) {
  // The tour hook returns the ref that `TooltipProvider` fills below. Without that link the hook
  // would have no provider to act on.
  const tooltip = useAccountTour();
  return (
    <Screen testID="Account">
      <TooltipProvider ref={tooltip}>
        <Screen.Content contentContainerStyle={{ gap: SPACE.xl }} withRefresh>
          <AccountUserName user={user} />
          <AccountSection>
            <KycField />
            <KybField />
            <NicknameField user={user} />
            <EmailField />
          </AccountSection>
          <AccountSecuritySection user={user} />
          <AccountPaymentsSection user={user} />
          <AccountToolsSection />
          <AccountAccessSection />
          <AccountPreferencesSection />
          <AccountSection>
            <SupportField />
            <AccountVersionField />
          </AccountSection>
          <LogoutSection />
          {!subAccountIsSwitchedOrLoggedIn(user) && <DeleteAccountSection />}
        </Screen.Content>
      </TooltipProvider>
    </Screen>
  );
}

/** Everything that the user can set, and the way out. */
export function AccountScreen() {
  return <AccountGate>{(user) => <Account user={user} />}</AccountGate>;
}
