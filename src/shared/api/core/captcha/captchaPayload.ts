import { sleep } from '#/shared/other/core/sleep';
import { durationFromLiteral } from '#/shared/time/duration';
import { TimeUnit } from '#/shared/time/TimeUnit';
import { queryEnsure } from '../query/queryEnsure';
import { apiCaptchaClientQuery } from './apiCaptchaClientQuery';

/** Fields that the caller spreads into its request's body. */
export type CaptchaPayload = Readonly<Record<string, unknown>>;

const TOKEN_TIMEOUT = durationFromLiteral(10, TimeUnit.Second);
/** Says that no token could be had. The exchange then decides, and may ask for another captcha. */
const TOKEN_MISSING = '580-947';

async function recaptchaToken(action: string): Promise<string> {
  const client = await queryEnsure(apiCaptchaClientQuery(), { networkMode: 'always' });
  return client.execute(action);
}

export async function captchaPayloadRecaptcha(action: string): Promise<CaptchaPayload> {
  const token = recaptchaToken(action).catch(() => TOKEN_MISSING);
  const late = sleep(TOKEN_TIMEOUT).then(() => TOKEN_MISSING);
  return { 'g-recaptcha-response': await Promise.race([token, late]) };
}

/** Google was out of reach. */
export function captchaTokenIsMissing(payload: CaptchaPayload): boolean {
  return payload['g-recaptcha-response'] === TOKEN_MISSING;
}
