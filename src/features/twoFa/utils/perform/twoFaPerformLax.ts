import { twoFaIsEnrolled } from '#/features/twoFa/core/twoFaIsEnrolled';
import { twoFaPerform } from './twoFaPerform';
import type { TwoFaEmailOptions, TwoFaOperation, TwoFaUserOptions } from './twoFaPerformTypes';
import { twoFaPerformWithEmailOnly } from './twoFaPerformWithEmailOnly';

/** The user's second factor, without an e-mail code; only users without a factor get one. */
export function twoFaPerformLax<Result>(
  operation: TwoFaOperation<Result>,
  options: TwoFaUserOptions & TwoFaEmailOptions,
): Promise<Result> {
  return twoFaIsEnrolled(options.user)
    ? twoFaPerform(operation, { user: options.user })
    : twoFaPerformWithEmailOnly(operation, options);
}
