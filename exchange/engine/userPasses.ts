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
    return this.tokens.read(token)?.sub === account.externalId;
  }
}
