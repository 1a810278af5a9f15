/*
 * Shows that an account is blocked, with texts looked up by translation key and the nickname taken
 * from the route.
 */
import Ban from 'lucide-react-native/icons/ban';
import { AuthAccountState } from '#/features/auth/components/AuthAccountState';
import { AuthPanelScreen } from '#/features/auth/components/AuthPanelScreen';
import { t } from '#/shared/localization/t';
import { useRoute } from '#/shared/navigation/core/useRoute';

export function AuthBlockedScreen() {
  // A refusal may come without a user name, so the nickname can be undefined here.
  const { params } = useRoute<'Blocked'>();
  return (
    <AuthPanelScreen>
      <AuthAccountState
        color="accentRed"
        Icon={Ban}
        nickname={params?.nickname}
        text={t('auth.state.blocked.text')}
        title={t('auth.state.blocked.title')}
      />
    </AuthPanelScreen>
  );
}
