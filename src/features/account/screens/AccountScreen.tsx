import Info from 'lucide-react-native/icons/info';
import { PaymentFields } from '#/features/savedCards/PaymentFields';
import { useIsLoggedIn } from '#/shared/api/core/query/useIsLoggedIn';
import { useUser } from '#/shared/api/core/session/useUser';
import { Screen, ScreenStateLoading, ScreenStateNotAuthorized, SPACE } from '#/shared/designSystem';
import { useTranslation } from '#/shared/localization/useTranslation';
import { AccountSection } from '../components/AccountSection';
import { AccountAccessSection } from '../components/account/AccountAccessSection';
import { AccountPreferencesSection } from '../components/account/AccountPreferencesSection';
import { AccountSecuritySection } from '../components/account/AccountSecuritySection';
import { AccountToolsSection } from '../components/account/AccountToolsSection';
import { AccountUserName } from '../components/account/AccountUserName';
import { KybField, KycField } from '../components/account/AccountVerificationFields';
import { AppVersionField } from '../components/account/AppVersionField';
import { LogoutSection } from '../components/account/LogoutSection';

/** Everything that the user can set, and the way out. */
export function AccountScreen() {
  const { t } = useTranslation();
  const isLoggedIn = useIsLoggedIn();
  const { data: user } = useUser();
  if (!isLoggedIn) return <ScreenStateNotAuthorized Screen={Screen} />;
  if (!user) return <ScreenStateLoading />;
  return (
    <Screen testID="Account">
      <Screen.Content contentContainerStyle={{ gap: SPACE.xl }} withRefresh>
        <AccountUserName user={user} />
        <AccountSection>
          <KycField />
          <KybField />
          <PaymentFields />
        </AccountSection>
        <AccountSecuritySection user={user} />
        <AccountAccessSection />
        <AccountToolsSection />
        <AccountPreferencesSection />
        <AccountSection>
          <AppVersionField Icon={Info} testID="AccountInfo" text={t('account.korvexInfo')} />
        </AccountSection>
        <LogoutSection />
      </Screen.Content>
    </Screen>
  );
}
