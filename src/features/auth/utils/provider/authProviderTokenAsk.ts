import { AuthProviderWindowModal } from '#/features/auth/components/AuthProviderWindowModal';
import type { AuthProvider } from '#/features/auth/core/api/AuthProvider';
import { parseJwt } from '#/features/auth/utils/parseJwt';
import { providerSignIn } from '#/platform/providerSignIn';
import { ModalClosedError, modalPresent } from '#/shared/designSystem';

/**
 * Has the user choose an account in the provider's window, and gives the token that names it. Whoever
 * chooses none has closed the modal that waits here. Call it within the press.
 */
export async function authProviderTokenAsk(provider: AuthProvider): Promise<string> {
  const attempt = providerSignIn.start(provider);
  const token = await modalPresent(AuthProviderWindowModal, { attempt, provider }).finally(
    attempt.end,
  );
  if (!token) throw new ModalClosedError();
  // Another sign-in's token would open an account that somebody else has chosen.
  if (parseJwt(token).nonce !== attempt.nonce)
    throw new Error('This token answers another sign-in');
  return token;
}
