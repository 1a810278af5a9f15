/*
 * Signs claims with a key that each instance draws for itself, then checks signature and expiry on
 * reading, so a token needs no record here but is worthless to another instance.
 */
import { createHmac, randomBytes, timingSafeEqual } from 'node:crypto';
import type { Clock } from './clock';

type Claims = Record<string, unknown>;

const encode = (record: unknown) => Buffer.from(JSON.stringify(record)).toString('base64url');

/** JSON Web Tokens of one issuer (HS256). */
export class SignedTokens {
  private readonly secret = randomBytes(32);

  constructor(private readonly clock: Clock) {}

  make(claims: Claims, lifetime: number): string {
    const iat = Math.floor(this.clock.seconds());
    const header = encode({ alg: 'HS256', typ: 'JWT' });
    // The claims are spread first, so they can't replace the times; made at second 1000 for 60
    // seconds, `exp` is 1060.
    const content = `${header}.${encode({ ...claims, iat, exp: iat + lifetime })}`;
    return `${content}.${this.sign(content).toString('base64url')}`;
  }

  /** The claims of a token that this issuer made and that still holds. */
  read(token: unknown): Claims | undefined {
    if (typeof token !== 'string') return undefined;
    const [header = '', content = '', signature = ''] = token.split('.');
    const given = Buffer.from(signature, 'base64url');
    const right = this.sign(`${header}.${content}`);
    // `timingSafeEqual` throws on unequal lengths, so these are compared first.
    if (given.length !== right.length || !timingSafeEqual(given, right)) return undefined;
    const claims: Claims = JSON.parse(Buffer.from(content, 'base64url').toString());
    // A missing `exp` becomes NaN, which fails the comparison.
    return Number(claims.exp) > this.clock.seconds() ? claims : undefined;
  }

  private sign(content: string): Buffer {
    return createHmac('sha256', this.secret).update(content).digest();
  }
}
