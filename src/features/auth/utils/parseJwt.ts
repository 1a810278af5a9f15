import { base64UrlDecode } from '#/shared/other/core/base64';

/** What a JSON Web Token claims. Nothing of it is verified: only the exchange can do that. */
export function parseJwt(token: string): Record<string, unknown> {
  const payload = token.split('.')[1];
  if (!payload) throw new Error('The token has no payload');
  const bytes = base64UrlDecode(payload);
  return JSON.parse(new TextDecoder('utf-8', { fatal: true }).decode(bytes));
}
