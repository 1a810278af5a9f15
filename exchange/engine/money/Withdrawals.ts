import { SECOND } from '../clock';
import { fail } from '../fail';
import type { Deposits } from './Deposits';
import {
  type Books,
  type HeldStatus,
  type Movement,
  type MovementDraft,
  type MovementStatus,
  Movements,
} from './Movements';
import { transactionHashMake } from './networkTable';

/** Its amount is frozen from its confirmation until it is finished. */
export type Withdrawal = Movement<'withdrawal', MovementStatus>;

/** From its confirmation until a withdrawal has left. */
export const SENDING_TIME = 5 * SECOND;

/** Money that leaves main balances. */
export class Withdrawals extends Movements<Withdrawal> {
  constructor(
    books: Books,
    private readonly deposits: Deposits,
  ) {
    super(books);
  }

  /** Debits at once: a fee, a card payment, a gift. */
  debit(draft: MovementDraft): Withdrawal {
    const withdrawal = this.make(draft);
    const { account, ticker, amount } = withdrawal;
    this.books.ledger.debit(account, 'main', ticker, amount, withdrawal);
    return this.finish(withdrawal);
  }

  /** A withdrawal that waits for its owner's confirmation: nothing moves. */
  open(draft: MovementDraft): Withdrawal {
    return this.statusSet(this.make(draft), 'unconfirmed');
  }

  /** Confirms it, once: the amount is frozen until it is settled or cancelled. */
  freeze(withdrawal: Withdrawal): Withdrawal {
    this.setAside(withdrawal);
    return this.statusSet(withdrawal, 'pending');
  }

  /** The same, and it settles by the clock. */
  send(withdrawal: Withdrawal): Withdrawal {
    this.setAside(withdrawal);
    return this.statusSet(withdrawal, 'pending', [SENDING_TIME, () => this.settle(withdrawal)]);
  }

  /** The frozen money leaves; with `part` only so much of it, and the rest comes back. */
  settle(withdrawal: Withdrawal, part?: unknown): Withdrawal {
    this.frozenCheck(withdrawal);
    const { ledger } = this.books;
    return ledger.whole(() => {
      if (part !== undefined) this.reduce(withdrawal, part);
      const { account, ticker, amount, requestedAmount } = withdrawal;
      ledger.spendFrozen(account, 'main', ticker, amount, withdrawal);
      if (requestedAmount) {
        ledger.unfreeze(account, 'main', ticker, requestedAmount.minus(amount), withdrawal);
      }
      return this.finish(withdrawal);
    });
  }

  /** It stays so, its money frozen, until it is settled or cancelled. */
  hold(withdrawal: Withdrawal, status: HeldStatus | 'pending'): Withdrawal {
    this.frozenCheck(withdrawal);
    return this.statusSet(withdrawal, status);
  }

  cancel(withdrawal: Withdrawal): Withdrawal {
    this.unfinishedCheck(withdrawal);
    const { account, ticker, amount, status } = withdrawal;
    if (status !== 'unconfirmed') {
      this.books.ledger.unfreeze(account, 'main', ticker, amount, withdrawal);
    }
    return this.statusSet(withdrawal, 'canceled');
  }

  private make(draft: MovementDraft): Withdrawal {
    const withdrawal = this.draftRead(draft);
    this.deposits.spendableCheck(withdrawal.account, withdrawal.ticker, withdrawal.amount);
    return { ...withdrawal, kind: 'withdrawal', status: 'unconfirmed' };
  }

  private setAside(withdrawal: Withdrawal): void {
    this.unfinishedCheck(withdrawal);
    const { account, ticker, amount, status } = withdrawal;
    if (status !== 'unconfirmed') fail(409, 'This withdrawal is confirmed already');
    this.deposits.spendableCheck(account, ticker, amount);
    this.books.ledger.freeze(account, 'main', ticker, amount, withdrawal);
  }

  private frozenCheck(withdrawal: Withdrawal): void {
    this.unfinishedCheck(withdrawal);
    if (withdrawal.status === 'unconfirmed') fail(409, 'This withdrawal is not confirmed');
  }

  private finish(withdrawal: Withdrawal): Withdrawal {
    const { id, network, requestedAmount } = withdrawal;
    if (network?.isBank === false)
      withdrawal.transactionHash = transactionHashMake(network.code, id);
    return this.statusSet(withdrawal, requestedAmount ? 'partially' : 'success');
  }
}
