/*
 * Draws the red logout row; a press only presents `AccountLogoutModal`, which takes over from
 * there.
 */
import LogOut from 'lucide-react-native/icons/log-out';
import { AccountLogoutModal } from '#/features/auth/components/AccountLogoutModal';
import { modalPresent, useTheme } from '#/shared/designSystem';
import { t } from '#/shared/localization/t';
import { AccountField } from '../AccountField';
import { AccountSection } from '../AccountSection';

function accountHandleLogout(): void {
  void modalPresent(AccountLogoutModal);
}

export function LogoutSection() {
  // The icon takes a colour name, but a text style needs the actual value, so the theme is read
  // for it.
  const theme = useTheme();
  return (
    <AccountSection>
      <AccountField
        Icon={LogOut}
        iconColor="accentRed"
        isArrowIconHidden
        onPress={accountHandleLogout}
        testID="AccountLogOut"
        text={t('account.logout.title')}
        textStyle={{ color: theme.color.accentRed }}
      />
    </AccountSection>
  );
}
