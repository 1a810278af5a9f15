import LogOut from 'lucide-react-native/icons/log-out';
import { AccountLogoutModal } from '#/features/auth/components/AccountLogoutModal';
import { modalPresent, useTheme } from '#/shared/designSystem';
import { useTranslation } from '#/shared/localization/useTranslation';
import { noop } from '#/shared/other/core/noop';
import { AccountField } from '../AccountField';
import { AccountSection } from '../AccountSection';

function accountHandleLogout(): void {
  modalPresent(AccountLogoutModal).catch(noop);
}

export function LogoutSection() {
  const { t } = useTranslation();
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
