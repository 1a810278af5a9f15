/*
 * Turns passwords into salted scrypt hashes, compares a given password with such a hash, and holds
 * new passwords to a few rules.
 */
import { randomBytes, scryptSync, timingSafeEqual } from 'node:crypto';
import { ExchangeError } from './fail';

export function passwordHashMake(password: string): string {
  const salt = randomBytes(16);
  return `${salt.toString('hex')}:${scryptSync(password, salt, 32).toString('hex')}`;
}

export function passwordMatches(password: string, stored: string): boolean {
  // The salt is read back from the stored text, since only the same salt gives the same 32 bytes.
  const [salt = '', hash = ''] = stored.split(':');
  const given = scryptSync(password, Buffer.from(salt, 'hex'), 32);
  return timingSafeEqual(given, Buffer.from(hash, 'hex'));
}

const RULES: [rule: RegExp, message: string][] = [
  [/^.{8,200}$/s, 'Use at least 8 characters'],
  [/[a-z]/, 'Use a small letter'],
  [/[A-Z]/, 'Use a capital letter'],
];

/** Refuses a new password that is too weak. */
export function passwordCheck(password: string, field = 'password'): void {
  // Gathers every broken rule at once: 'abc' gets the messages about length and capitals.
  const messages = RULES.filter(([rule]) => !rule.test(password)).map(([, message]) => message);
  if (messages.length > 0) throw new ExchangeError(422, { errors: { [field]: messages } });
}
