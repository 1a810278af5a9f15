import type { IncomingMessage } from 'node:http';

const LOOPBACK_HOST = /^(localhost|127\.0\.0\.1|\[::1\])(:\d+)?$/i;

/**
 * Whether a page of another site asks: browsers name the page's origin with whatever could change
 * something, and other clients name none. Another port of this machine is another site, though the
 * browser sends it the same cookies.
 */
export function isForeign({ headers }: Pick<IncomingMessage, 'headers'>): boolean {
  const { host, origin } = headers;
  const site = headers['sec-fetch-site'];
  if (origin === undefined) return site === 'cross-site' || site === 'same-site';
  return !URL.canParse(origin) || new URL(origin).host !== host?.toLowerCase();
}

/** Whether the client knows this machine by a name that only it can use. */
export function isAskedAsLoopback({ headers }: Pick<IncomingMessage, 'headers'>): boolean {
  return LOOPBACK_HOST.test(headers.host ?? '');
}
