import type { Account } from './accounts';
import type { Clock } from './clock';
import { SignedTokens } from './signedTokens';

const LIFETIME = 900;

/** Short-lived passes that name a user to the exchange's other services. */
export class UserPasses {
  private readonly tokens: SignedTokens;

  constructor(clock: Clock) {
    this.tokens = new SignedTokens(clock);
  }

  make(account: Account): string {
    return this.tokens.make({ sub: account.externalId }, LIFETIME);
  }

  isOf(token: unknown, account: Account): boolean {
    return this.holderOf(token) === account.externalId;
  }

  /** The external id of the user whom a pass names, while it holds. */
  holderOf(token: unknown): string | undefined {
    return this.tokens.read(token)?.sub as string | undefined;
  }

  /** In seconds since 1970. */
  expiryOf(token: string): number {
    return Number(this.tokens.read(token)?.exp);
  }
}
