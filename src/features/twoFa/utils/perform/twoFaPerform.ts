import type { TwoFaEnrolled } from '#/features/twoFa/core/twoFaIsEnrolled';
import { twoFaErrorIsPasskey } from './twoFaErrors';
import type { TwoFaOperation, TwoFaOptions } from './twoFaPerformTypes';
import { twoFaPerformWithChoice } from './twoFaPerformWithChoice';
import { twoFaPasskeyPromptFetch, twoFaPerformWithPasskeyPrompt } from './twoFaPerformWithPasskey';
import { twoFaPerformWithTotp } from './twoFaPerformWithTotp';

/**
 * Runs a protected operation with the second factor that the user has: a passkey, or a code of the
 * authenticator app. Resolves with the operation's result; `twoFaErrorIsCancelled` tells whether a
 * rejection is the user's own cancel.
 */
export async function twoFaPerform<Result>(
  operation: TwoFaOperation<Result>,
  { user, skipPasskeySignal }: Pick<TwoFaOptions, 'skipPasskeySignal'> & { user: TwoFaEnrolled },
): Promise<Result> {
  const { isPasskeyEnabled, isTwoFactorEnabled } = user;
  if (!isPasskeyEnabled) {
    if (isTwoFactorEnabled) return twoFaPerformWithTotp(operation);
    throw new TypeError('twoFaPerform called on user without twoFa');
  }

  let rpId: string | undefined;
  try {
    const challenge = await twoFaPasskeyPromptFetch();
    rpId = challenge.rpId;
    return await twoFaPerformWithPasskeyPrompt(operation, challenge, { skipPasskeySignal });
  } catch (error) {
    if (!isTwoFactorEnabled || !twoFaErrorIsPasskey(error)) throw error;
    return twoFaPerformWithChoice(operation, {
      onOtherMethod: () => twoFaPerformWithTotp(operation, rpId),
      skipPasskeySignal,
    });
  }
}
