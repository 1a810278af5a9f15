import type { PasskeyAssertion, PasskeyChallenge } from '#/features/auth/core/api/authContract';
import { TwoFaModule } from '#/platform/TwoFaModule';
import { PasskeyError } from './PasskeyError';

export type PasskeyOptions = {
  /** The passkey list is about to change, so the phone is told nothing about the passkey used. */
  skipPasskeySignal?: boolean;
};

/** Has one of the user's passkeys sign the challenge. Rejects with a `PasskeyError`. */
export async function passkeyAuthenticate(
  challenge: PasskeyChallenge,
  _options: PasskeyOptions = {},
): Promise<PasskeyAssertion> {
  try {
    return await TwoFaModule.authenticate(challenge);
  } catch (error) {
    throw PasskeyError.fromNative(error);
  }
}
