import { twoFaIsEnrolled } from '#/features/twoFa/core/twoFaIsEnrolled';
import type { TwoFaEmailOptions, TwoFaOperation, TwoFaUserOptions } from './twoFaPerformTypes';
import { twoFaPerformWithEmailOnly } from './twoFaPerformWithEmailOnly';
import { twoFaPerformWithEmailStrict } from './twoFaPerformWithEmailStrict';

/** As the strict form; users without any factor confirm with an e-mail code alone. */
export function twoFaPerformWithEmailLax<Result>(
  operation: TwoFaOperation<Result>,
  { user, ...email }: TwoFaUserOptions & TwoFaEmailOptions,
): Promise<Result> {
  return twoFaIsEnrolled(user)
    ? twoFaPerformWithEmailStrict(operation, { user, ...email })
    : twoFaPerformWithEmailOnly(operation, email);
}
