/*
 * Appends each sign-in attempt to one list in memory and filters it by account when asked.
 */
import type { Account } from './accounts';
import type { Clock } from './clock';
import type { Visitor } from './sessions';

export type SignInRecord = {
  id: number;
  account: Account;
  visitor: Visitor;
  isSuccessful: boolean;
  at: number;
};

/** Every attempt to enter an account. */
export class SignInHistory {
  private readonly list: SignInRecord[] = [];

  constructor(private readonly clock: Clock) {}

  add(account: Account, visitor: Visitor, isSuccessful: boolean): void {
    // Unique across accounts, since records are never removed.
    const id = this.list.length + 1;
    this.list.push({ id, account, visitor, isSuccessful, at: this.clock.now() });
  }

  /** The newest first. */
  of(account: Account): SignInRecord[] {
    // `reverse` works in place, but on the copy that `filter` made.
    return this.list.filter((record) => record.account === account).reverse();
  }
}
