import { AuthPanelScreen } from '#/features/auth/components/AuthPanelScreen';
import { AuthTwoFactorContent } from '#/features/auth/components/AuthTwoFactorContent';
import type { TwoFactorAuthParams } from '#/features/auth/utils/login/authLoginContinue';
import { useRoute } from '#/shared/navigation/core/useRoute';

export function TwoFactorAuthScreen() {
  const { params } = useRoute<TwoFactorAuthParams>();
  return (
    <AuthPanelScreen>
      <AuthTwoFactorContent {...params} />
    </AuthPanelScreen>
  );
}
