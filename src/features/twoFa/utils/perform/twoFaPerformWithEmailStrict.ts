/*
 * Prefers the passkey and turns to the app's code plus an e-mail code when there is no passkey, or
 * when it failed and the user has both factors.
 */
import type { TwoFaEnrolled } from '#/features/twoFa/core/twoFaIsEnrolled';
import { twoFaErrorIsPasskey } from './twoFaErrors';
import type { TwoFaEmailOptions, TwoFaOperation } from './twoFaPerformTypes';
import { twoFaPerformWithChoice } from './twoFaPerformWithChoice';
import { twoFaPerformWithEmailTotp } from './twoFaPerformWithEmailTotp';
import { twoFaPerformWithPasskey } from './twoFaPerformWithPasskey';

/** A passkey, or a code of the authenticator app together with one sent by e-mail. */
export async function twoFaPerformWithEmailStrict<Result>(
  operation: TwoFaOperation<Result>,
  { user, ...email }: { user: TwoFaEnrolled } & TwoFaEmailOptions,
): Promise<Result> {
  if (!user.isPasskeyEnabled) {
    if (user.isTwoFactorEnabled) return twoFaPerformWithEmailTotp(operation, email);
    throw new TypeError('twoFaPerformWithEmailStrict called on user without twoFa');
  }

  try {
    // The `await` keeps a rejection inside this `try`; a bare `return` would pass by the `catch`.
    return await twoFaPerformWithPasskey(operation);
  } catch (error) {
    // With a passkey alone there is no other method to offer, and an error of another kind would
    // not be cured by one.
    if (!user.isTwoFactorEnabled || !twoFaErrorIsPasskey(error)) throw error;
    return twoFaPerformWithChoice(operation, {
      onOtherMethod: () => twoFaPerformWithEmailTotp(operation, email),
    });
  }
}
