import type {
  WhitelistAddress,
  WhitelistSettings,
} from '#/features/twoFa/core/api/securityContract';
import type { Account } from './accounts';

/** The addresses to which an account may withdraw, when it says so. */
export class Whitelists {
  private readonly whitelists = new Map<Account, WhitelistSettings>();

  of(account: Account): WhitelistSettings {
    const known = this.whitelists.get(account);
    const whitelist = known ?? { isEnabled: false, isLocked: false, addresses: [] };
    this.whitelists.set(account, whitelist);
    return whitelist;
  }

  find(account: Account, ticker: unknown, address: unknown): WhitelistAddress | undefined {
    return this.of(account).addresses.find(
      (each) => each.ticker === ticker && each.address === address,
    );
  }

  /** Whether money may leave to the address. */
  allows(account: Account, ticker: string, address: string): boolean {
    return !this.of(account).isEnabled || this.find(account, ticker, address) !== undefined;
  }
}
