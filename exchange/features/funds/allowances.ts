import type { Account } from '../../engine/accounts';
import { DAY } from '../../engine/clock';
import type { Exchange } from '../../engine/Exchange';

type Allowance = 'freeWithdrawals' | 'freeAmlChecks' | 'depositAddresses';

/** What an account gets for nothing each day (UTC), and how much of it is used. */
export class Allowances {
  /** The product that grants them puts its rule here. */
  daily: (account: Account) => Partial<Record<Allowance, number>> = () => ({});

  private readonly used = new Map<string, number>();

  constructor(private readonly exchange: Exchange) {}

  left(account: Account, allowance: Allowance): number {
    const used = this.used.get(this.keyOf(account, allowance)) ?? 0;
    return Math.max(0, (this.daily(account)[allowance] ?? 0) - used);
  }

  use(account: Account, allowance: Allowance): void {
    const key = this.keyOf(account, allowance);
    this.used.set(key, (this.used.get(key) ?? 0) + 1);
  }

  /** Undoes a use, on the day when it was made. */
  restore(account: Account, allowance: Allowance, usedAt: number): void {
    const key = this.keyOf(account, allowance, usedAt);
    this.used.set(key, (this.used.get(key) ?? 1) - 1);
  }

  private keyOf(account: Account, allowance: Allowance, at = this.exchange.clock.now()): string {
    return `${account.id}/${allowance}/${Math.floor(at / DAY)}`;
  }
}
