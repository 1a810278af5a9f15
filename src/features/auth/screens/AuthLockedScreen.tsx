/*
 * Shows that an account is locked; it reads no route params, as the refusal that leads here passes
 * none on.
 */
import Lock from 'lucide-react-native/icons/lock';
import { AuthAccountState } from '#/features/auth/components/AuthAccountState';
import { AuthPanelScreen } from '#/features/auth/components/AuthPanelScreen';
import { t } from '#/shared/localization/t';

export function AuthLockedScreen() {
  return (
    <AuthPanelScreen>
      <AuthAccountState
        color="accentOrange"
        Icon={Lock}
        text={t('auth.state.locked.text')}
        title={t('auth.state.locked.title')}
      />
    </AuthPanelScreen>
  );
}
