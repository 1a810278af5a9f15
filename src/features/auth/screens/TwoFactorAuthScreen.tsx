import { AuthPanelScreen } from '#/features/auth/components/AuthPanelScreen';
import { AuthTwoFactorContent } from '#/features/auth/components/AuthTwoFactorContent';
import { SupportButton } from '#/features/support/components/SupportButton';
import { ButtonPlainPrimary } from '#/shared/designSystem';
import { useRoute } from '#/shared/navigation/core/useRoute';

/** For those whose passkey doesn't let them in, and who have no code to enter. */
function PasskeySupportButton() {
  return <SupportButton Button={ButtonPlainPrimary} />;
}

export function TwoFactorAuthScreen() {
  const { params } = useRoute<'TwoFactorAuth'>();
  return (
    <AuthPanelScreen headerRight={!params.hasTotp && <PasskeySupportButton />}>
      <AuthTwoFactorContent {...params} />
    </AuthPanelScreen>
  );
}
