import { twoFaIsEnrolled } from '#/features/twoFa/core/twoFaIsEnrolled';
import type { TwoFaEmailOptions, TwoFaOperation, TwoFaUserOptions } from './twoFaPerformTypes';
import { twoFaPerformWithEmailOnly } from './twoFaPerformWithEmailOnly';
import { twoFaPerformWithEmailStrict } from './twoFaPerformWithEmailStrict';

/** As the strict form; users without any factor confirm with an e-mail code alone. */
export function twoFaPerformWithEmailLax<Result>(
  operation: TwoFaOperation<Result>,
  options: TwoFaUserOptions & TwoFaEmailOptions,
): Promise<Result> {
  return twoFaIsEnrolled(options.user)
    ? twoFaPerformWithEmailStrict(operation, options)
    : twoFaPerformWithEmailOnly(operation, options);
}
