/*
 * Trades a provider's token for a sign-in and maps the answer's camel-case fields to the
 * snake-case ones of `LoginResult`, so that the steps after it can treat it like the answer to a
 * password.
 */
import type { AuthProvider } from '#/features/auth/core/api/AuthProvider';
import type { LoginResult, ProviderLoginAnswer } from '#/features/auth/core/api/authContract';
import { oAuthLogin } from '#/features/auth/core/api/oAuthLogin';
import { oAuthCaptureLoginSuccess } from '#/features/auth/utils/analytics/authCapture';
import { httpExecute } from '#/shared/api/core/http/httpExecute';

/** Signs in with a provider's token. The answer tells what is still due. */
export async function authLoginWithProvider(
  provider: AuthProvider,
  token: string,
): Promise<LoginResult> {
  const data = await httpExecute<ProviderLoginAnswer>(oAuthLogin({ provider, token }));
  // Comes after the request, which throws on failure: a refused token isn't captured as a success.
  // Further steps may still be due at this point.
  oAuthCaptureLoginSuccess(provider);
  const { userId, deviceVerify, totp, passkeys, consent, connection } = data;
  return {
    user_id: userId,
    device_verify: deviceVerify,
    two_fa: totp,
    passkeys,
    consent,
    connection,
  };
}
