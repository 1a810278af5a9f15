import { mutationExecute } from '#/shared/api/core/query/mutationExecute';
import { queryEnsure } from '#/shared/api/core/query/queryEnsure';
import { queryFetch } from '#/shared/api/core/query/queryFetch';
import { queryUpdate } from '#/shared/api/core/query/queryUpdate';
import type { EnumValue } from '#/shared/other/core/EnumValue';
import { encrypt } from '#/shared/other/utils/storage/encrypt';
import { AUTH_PIN_ATTEMPTS_MAX, type AuthPinRecord } from './AuthPinRecord';
import { authPinCountQuery } from './authPinCountQuery';
import { authPinQuery } from './authPinQuery';
import { authSetPinCountMutation } from './authSetPinCountMutation';

/** Whether the digits are the stored PIN. Wait for the answer: a promise is always truthy. */
async function authPinVerify(record: AuthPinRecord | undefined, code: string): Promise<boolean> {
  return record?.pin !== undefined && record.pin === (await encrypt(code));
}

export const AuthPinAttempt = {
  Right: 'right',
  Wrong: 'wrong',
  /** There have been too many wrong ones: the user has to be signed out. */
  Exhausted: 'exhausted',
} as const;
export type AuthPinAttempt = EnumValue<typeof AuthPinAttempt>;

/** Stores the count; a full or broken storage gives no free attempts either. */
export async function authPinCountSave(count: number): Promise<void> {
  try {
    await mutationExecute(authSetPinCountMutation(), count);
  } catch {
    queryUpdate(authPinCountQuery(), count);
  }
}

/** Checks a PIN. A wrong one is counted before anybody hears of it, so a restart saves no attempt. */
export async function authPinAttempt(code: string): Promise<AuthPinAttempt> {
  // Every window of the app counts, so what this one remembers may be too few.
  const count = (await queryFetch(authPinCountQuery())) ?? 0;
  if (count >= AUTH_PIN_ATTEMPTS_MAX) return AuthPinAttempt.Exhausted;
  if (await authPinVerify(await queryEnsure(authPinQuery()), code)) {
    await authPinCountSave(0);
    return AuthPinAttempt.Right;
  }
  await authPinCountSave(count + 1);
  return count + 1 >= AUTH_PIN_ATTEMPTS_MAX ? AuthPinAttempt.Exhausted : AuthPinAttempt.Wrong;
}
