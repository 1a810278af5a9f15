import type { PasskeyCredential } from '#/features/twoFa/core/api/securityContract';
import { isApiError } from '#/shared/api/core/error/apiError';
import { HttpError } from '#/shared/api/core/error/HttpError';
import { passkeySignalUnknownCredential } from './passkeySignalUnknownCredential';

/** Without an answer the exchange may have taken the passkey all the same. */
function isRefused(error: unknown): boolean {
  return isApiError(error) || !(error instanceof HttpError);
}

/**
 * Tells the exchange of a new passkey. If it doesn't get there, the phone is asked to forget the
 * passkey, which would otherwise be offered at the next sign-in and refused.
 */
export async function passkeyRegistrationComplete(
  rpId: string,
  credential: Pick<PasskeyCredential, 'id'>,
  finish: () => Promise<unknown>,
): Promise<void> {
  try {
    await finish();
  } catch (error) {
    if (isRefused(error)) void passkeySignalUnknownCredential(rpId, credential.id);
    throw error;
  }
}
