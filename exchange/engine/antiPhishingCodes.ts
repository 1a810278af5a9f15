import type { Account, Accounts } from './accounts';
import type { Clock } from './clock';

/** The words that users chose to know the exchange's e-mails by. */
export class AntiPhishingCodes {
  private readonly histories = new Map<Account, { code: string; date: number }[]>();

  constructor(
    private readonly accounts: Accounts,
    private readonly clock: Clock,
  ) {}

  /** The oldest first. */
  history(account: Account): { code: string; date: number }[] {
    return this.histories.get(account) ?? [];
  }

  add(account: Account, code: string): void {
    const entry = { code, date: Math.floor(this.clock.seconds()) };
    this.histories.set(account, [...this.history(account), entry]);
  }

  /** What e-mails to an address show. */
  ofEmail(email: string): string | undefined {
    const account = this.accounts.byEmail(email);
    return account && this.history(account).at(-1)?.code;
  }
}
