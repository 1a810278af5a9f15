/*
 * Shows that an account is frozen. It is built like the screen for blocked accounts, but adds a
 * note as a child of the account state.
 */
import Snowflake from 'lucide-react-native/icons/snowflake';
import { AuthAccountState } from '#/features/auth/components/AuthAccountState';
import { AuthPanelScreen } from '#/features/auth/components/AuthPanelScreen';
import { Text } from '#/shared/designSystem';
import { t } from '#/shared/localization/t';
import { useRoute } from '#/shared/navigation/core/useRoute';

export function AuthFrozenScreen() {
  // The params are read as optional, so the screen also renders when no nickname is known.
  const { params } = useRoute<'Frozen'>();
  return (
    <AuthPanelScreen>
      <AuthAccountState
        color="accentOrange"
        Icon={Snowflake}
        nickname={params?.nickname}
        text={t('auth.state.frozen.text')}
        title={t('auth.state.frozen.title')}
      >
        <Text>{t('auth.state.frozen.note')}</Text>
      </AuthAccountState>
    </AuthPanelScreen>
  );
}
