import { networkFetch } from './networkFetch';
import { pageOrigin } from './pageOrigin';

/** Scores the user without asking anything. */
type RecaptchaClient = {
  /** Gives the token that the exchange checks; fails when it takes longer than `timeout`. */
  execute: (action: string, timeout: number) => Promise<string>;
};

async function tokenRequest(siteKey: string, action: string, timeout: number): Promise<string> {
  const response = await networkFetch(`${pageOrigin()}/recaptcha/token`, {
    method: 'POST',
    headers: { 'Content-Type': 'application/json' },
    body: JSON.stringify({ siteKey, action }),
    signal: AbortSignal.timeout(timeout),
  });
  if (!response.ok) throw new Error('No reCAPTCHA token');
  const { token } = (await response.json()) as { token: string };
  return token;
}

export async function recaptchaClientLoad(siteKey: string): Promise<RecaptchaClient> {
  return { execute: (action, timeout) => tokenRequest(siteKey, action, timeout) };
}
