import { useUser } from '#/shared/api/core/session/useUser';
import { ButtonPrimary, ButtonSimple } from '#/shared/designSystem';
import { useTranslation } from '#/shared/localization/useTranslation';
import { useNavigation } from '#/shared/navigation/core/useNavigation';

/** Leads a new user on to securing the account: the logout time first, then the second factor. */
export function WelcomeCompleteButton() {
  const { t } = useTranslation();
  const navigation = useNavigation();
  const user = useUser().data;
  return (
    <ButtonSimple
      Button={ButtonPrimary}
      onPress={() => navigation.navigate(user?.autoexit === 1 ? 'Account2FA' : 'WelcomeLogoutTime')}
      testID="Security"
      text={t('kyc.dialog.checking.button')}
    />
  );
}
