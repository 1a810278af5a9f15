import { createHash } from 'node:crypto';

/** What is kept of a secret that is only ever compared. The salt is the id of what it guards. */
export function secretDigest(salt: string, secret: unknown): string {
  return createHash('sha256')
    .update(`${salt}/${String(secret)}`)
    .digest('hex');
}
