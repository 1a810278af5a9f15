/*
 * Translates the cookies of a test's link in two steps: one function decodes and validates the
 * list, the other writes a single cookie as header text. The E2eCookie type is inferred from the
 * schema, so the check and the type can't drift apart.
 */
import { z } from 'zod';
import { base64UrlDecode } from '#/shared/other/core/base64';
import { dateFromSeconds } from '#/shared/time/date';

const cookies = z.array(
  z.object({
    name: z.string(),
    value: z.string(),
    domain: z.string().optional(),
    path: z.string().optional(),
    /** Seconds since the epoch. */
    expiry: z.number().optional(),
    secure: z.boolean().optional(),
    httpOnly: z.boolean().optional(),
  }),
);

export type E2eCookie = z.infer<typeof cookies>[number];

/** Reads the cookies that a test's link carries: a list as JSON in base64url. */
export function e2eCookiesRead(parameter: string | undefined): E2eCookie[] {
  if (!parameter) throw new Error('e2e session link carries no cookies');
  // Decoded as UTF-8, so a value such as ü survives. Text that isn't JSON throws from JSON.parse,
  // before the schema is asked.
  const text = new TextDecoder().decode(base64UrlDecode(parameter));
  const { data, error } = cookies.safeParse(JSON.parse(text));
  if (data) return data;
  // A first cookie without a value is reported under the path 0.value.
  const problems = error.issues.map(({ path, message }) => `${path.join('.')}: ${message}`);
  throw new Error(`e2e session payload is not a list of cookies: ${problems.join('; ')}`);
}

/** The value of a "Set-Cookie" header. */
export function e2eCookieHeader(cookie: E2eCookie): string {
  // Absent parts and false flags are filtered out, so a cookie a with value 1 gives "a=1; Path=/".
  // An expiry of 0 is still written, because it is compared with undefined.
  const { name, value, domain, path = '/', expiry, secure, httpOnly } = cookie;
  return [
    `${name}=${value}`,
    `Path=${path}`,
    domain && `Domain=${domain}`,
    expiry !== undefined && `Expires=${dateFromSeconds(expiry).toUTCString()}`,
    secure && 'Secure',
    httpOnly && 'HttpOnly',
  ]
    .filter(Boolean)
    .join('; ');
}
