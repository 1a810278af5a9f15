/*
 * Posts the consent and translates the answer into the shape that the rest of the sign-in works
 * with. When nothing more is due, it may also refresh the session before it returns.
 */
import type {
  LoginResult,
  ProviderConsentAnswer,
  ProviderConsentBody,
} from '#/features/auth/core/api/authContract';
import { oAuthConsent } from '#/features/auth/core/api/oAuthConsent';
import { passkeyChallengeIsDue } from '#/features/auth/core/passkeyChallengeIsDue';
import { httpExecute } from '#/shared/api/core/http/httpExecute';
import { apiSessionInvalidate } from '#/shared/api/core/session/apiSessionChange';

/** Creates the account of a provider's user. The session is open unless something is still due. */
export async function authConsentProviderAuth(body: ProviderConsentBody): Promise<LoginResult> {
  const data = await httpExecute<ProviderConsentAnswer>(oAuthConsent(body));
  const { userId, deviceVerify, twoFa, passkeys, consent, connection } = data;
  // The comparison is strict: an answer that leaves consent out doesn't refresh. With { consent:
  // false, passkeys: {} } it does, with { consent: false, twoFa: true } it doesn't.
  if (!deviceVerify && !twoFa && !passkeyChallengeIsDue(passkeys) && consent === false) {
    await apiSessionInvalidate();
  }
  return {
    user_id: userId,
    device_verify: deviceVerify,
    two_fa: twoFa,
    passkeys,
    consent,
    connection,
  };
}
