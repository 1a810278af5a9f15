/*
 * Hosts the password reset. One captcha object serves both parts: the panel renders its component,
 * and the content uses it for the request.
 */
import { AuthPanelScreen } from '#/features/auth/components/AuthPanelScreen';
import { AuthPasswordResetContent } from '#/features/auth/components/AuthPasswordResetContent';
import { useCaptcha } from '#/shared/api/core/captcha/useCaptcha';
import { useRoute } from '#/shared/navigation/core/useRoute';

export function PasswordResetScreen() {
  // Without a token in the route the content gets an empty string, not undefined.
  const { params } = useRoute<'PasswordReset'>();
  const captcha = useCaptcha('password_reset');
  return (
    <AuthPanelScreen Captcha={captcha.Component}>
      <AuthPasswordResetContent captcha={captcha} token={params?.token ?? ''} />
    </AuthPanelScreen>
  );
}
