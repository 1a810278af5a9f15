import type { HttpRequest } from './httpRequest';

const UNKNOWN = /^-?(NaN|Infinity)$/;
/** What people write themselves may read like that. */
const TEXTS = /alias|answer|comment|message|name|note|password|search|text|title/i;

function isUnknown(value: unknown, name = ''): boolean {
  if (typeof value === 'object' && value !== null) {
    return Object.entries(value).some(([key, each]) =>
      isUnknown(each, Array.isArray(value) ? name : key),
    );
  }
  return UNKNOWN.test(String(value)) && !TEXTS.test(name);
}

/** What isn't known is never sent: the exchange might take an amount that it can't read for any. */
export function httpUnknownRefuse({ body, url }: HttpRequest): void {
  if (isUnknown([body, url.searchParams])) throw new Error(`Unknown figure for "${url.path}"`);
}
