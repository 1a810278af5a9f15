import { encrypt } from '#/shared/other/utils/storage/encrypt';
import type { AuthPinRecord } from './AuthPinRecord';

/** Whether the digits are the stored PIN. Wait for the answer: a promise is always truthy. */
export async function authPinVerify(
  record: AuthPinRecord | undefined,
  code: string,
): Promise<boolean> {
  return record?.pin !== undefined && record.pin === (await encrypt(code));
}
