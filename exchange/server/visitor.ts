/*
 * Turns what a request tells of its sender into small records: the visitor, the device by name,
 * and the site that passkeys are bound to. The country is the same code for every request, and
 * devices are told by trying ordered patterns on the user agent.
 */
import type { FastifyRequest } from 'fastify';
import type { Language } from '../engine/languages';
import type { Site } from '../engine/passkeys';
import type { Visitor } from '../engine/sessions';

export function visitorOf({ headers, ip }: FastifyRequest): Visitor {
  return { userAgent: headers['user-agent'] ?? '', ipAddress: ip, country: 'LT' };
}

/** The same with the country's name. */
export function visitorIn(language: Language, visitor: Visitor): Visitor {
  const names = new Intl.DisplayNames([language], { type: 'region' });
  return { ...visitor, country: names.of(visitor.country) ?? visitor.country };
}

/**
 * The first match wins, so order matters: Edge's text also holds Chrome/ and Safari/, and Chrome's
 * holds Safari/.
 */
const BROWSERS: [mark: RegExp, name: string][] = [
  [/Edg\//, 'Edge'],
  [/OPR\//, 'Opera'],
  [/SamsungBrowser/, 'Samsung Internet'],
  [/Firefox\//, 'Firefox'],
  [/Chrome\//, 'Chrome'],
  [/Safari\//, 'Safari'],
];
/**
 * Android's text also says Linux, and an iPhone's says "like Mac OS X", so those two stand before
 * them.
 */
const SYSTEMS: [mark: RegExp, name: string][] = [
  [/Android/, 'Android'],
  [/iPhone|iPad/, 'iOS'],
  [/Windows/, 'Windows'],
  [/Mac OS/, 'macOS'],
  [/Linux/, 'Linux'],
];

/** What a user agent's text says to people. */
export function deviceOf({ userAgent }: Visitor): { browser: string; os: string } {
  const nameOf = (table: typeof BROWSERS, otherwise: string) =>
    table.find(([mark]) => mark.test(userAgent))?.[1] ?? otherwise;
  return { browser: nameOf(BROWSERS, 'Browser'), os: nameOf(SYSTEMS, 'an unknown system') };
}

export function deviceName(visitor: Visitor): string {
  const { browser, os } = deviceOf(visitor);
  return `${browser} on ${os}`;
}

/** The site that a request was made from, as passkeys know it. */
export function siteOf({ protocol, host, hostname }: FastifyRequest): Site {
  // The id is a bare host name, while the origin keeps scheme and port.
  return { rpId: hostname, origin: `${protocol}://${host}` };
}
