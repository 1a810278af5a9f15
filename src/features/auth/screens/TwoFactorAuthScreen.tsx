import { AuthPanelScreen } from '#/features/auth/components/AuthPanelScreen';
import { AuthTwoFactorContent } from '#/features/auth/components/AuthTwoFactorContent';
import { PasskeySupportButton } from '#/features/auth/components/PasskeySupportButton';
import { useRoute } from '#/shared/navigation/core/useRoute';

export function TwoFactorAuthScreen() {
  const { params } = useRoute<'TwoFactorAuth'>();
  return (
    <AuthPanelScreen headerRight={params.challenge && <PasskeySupportButton />}>
      <AuthTwoFactorContent {...params} />
    </AuthPanelScreen>
  );
}
