/*
 * Signs in with an email and a password. Both are encrypted in the body under the exchange's
 * public key, while the headers carry a timestamp and a hash over a prefix, the email and that
 * timestamp. The answer is returned as it came, and a failure to get the key or to send reaches
 * the caller.
 */
import { md5 } from '@noble/hashes/legacy.js';
import { bytesToHex, utf8ToBytes } from '@noble/hashes/utils.js';
import type { CaptchaFields, LoginBody, LoginResult } from '#/features/auth/core/api/authContract';
import { encrypt } from '#/features/auth/core/sealing/encrypt';
import { publicKeyEnsure } from '#/features/auth/core/sealing/publicKeyEnsure';
import {
  authCaptureLoginStart,
  authCaptureLoginSuccess,
} from '#/features/auth/utils/analytics/authCapture';
import { httpExecute } from '#/shared/api/core/http/httpExecute';
import { envServer } from '#/shared/env/utils/envServer';
import { dateToSeconds } from '#/shared/time/date';
import { dateNow } from '#/shared/time/dateNow';

/** Sends the credentials, which only the exchange can read. The answer tells what is still due. */
export async function loginWithEmailAndPassword(
  email: string,
  password: string,
  captcha: CaptchaFields,
): Promise<LoginResult> {
  // Taken once and used twice, in the hash and in its header: a second reading of the clock could
  // fall into the next second, and the two would no longer match.
  const timestamp = String(dateToSeconds(dateNow()));
  const hash = bytesToHex(md5(utf8ToBytes(`${envServer().loginHashPrefix}${email}${timestamp}`)));
  // Awaited before the start is captured, so without a key nothing is counted or sent.
  const key = await publicKeyEnsure();
  const body: LoginBody = {
    email: encrypt(email, key),
    password: encrypt(password, key),
    ...captcha,
  };

  authCaptureLoginStart();
  const data = await httpExecute<LoginResult>({
    method: 'POST',
    acts: false,
    session: 'opens',
    url: { path: '/api/v1/encryption/login' },
    headers: { 'mobile-hash': hash, 'mobile-timestamp': timestamp },
    body,
  });
  authCaptureLoginSuccess();
  return data;
}
