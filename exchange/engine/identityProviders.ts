import { createHash } from 'node:crypto';
import type { AuthProviderName } from '#/features/auth/core/api/authContract';
import type { Clock } from './clock';
import { failField } from './fail';
import { SignedTokens } from './signedTokens';

const LIFETIME = 3600;

/** What a provider vouches for. */
export type Identity = {
  provider: AuthProviderName;
  email: string;
  name: string;
};

export function providerRead(value: unknown): AuthProviderName {
  return value === 'google' || value === 'apple'
    ? value
    : failField('provider', 'This provider is not offered');
}

/** Stands in for the companies whose accounts sign people in elsewhere. */
export class IdentityProviders {
  private readonly issuers: Record<AuthProviderName, SignedTokens>;

  constructor(clock: Clock) {
    this.issuers = { google: new SignedTokens(clock), apple: new SignedTokens(clock) };
  }

  /** `ask` holds what the token repeats to whoever asked for it. */
  tokenMake({ provider, email, name }: Identity, ask: Record<string, unknown> = {}): string {
    const sub = createHash('sha256').update(email).digest('hex').slice(0, 21);
    return this.issuers[provider].make({ ...ask, iss: provider, sub, email, name }, LIFETIME);
  }

  /** Whom a provider's token names. Refuses the request when the provider didn't make it. */
  identityRead(body: Record<string, unknown>): Identity {
    const provider = providerRead(body.provider);
    const claims = this.issuers[provider].read(body.token);
    return claims
      ? { provider, email: String(claims.email), name: String(claims.name) }
      : failField('token', 'The sign-in with this provider has expired. Try again');
  }
}
