import type { Account } from '../accounts';
import { Decimal } from '../decimal';
import type { Ledger, LedgerRecord, Wallet } from '../ledger';

/** Money set aside in a wallet for an order, or for the two orders of a pair. */
export class Lock {
  left = new Decimal(0);
  /** Orders that may still spend it. */
  holders = 1;

  constructor(
    private readonly ledger: Ledger,
    private readonly account: Account,
    private readonly wallet: Wallet,
    readonly ticker: string,
    amount: Decimal,
    private readonly record: LedgerRecord,
  ) {
    this.resize(amount);
  }

  /** Sets aside more, or gives back what is no longer needed. */
  resize(amount: Decimal): void {
    const more = amount.minus(this.left);
    if (!more.isZero()) {
      const change = { available: more.neg(), frozen: more };
      this.ledger.write(
        this.account,
        this.wallet,
        this.ticker,
        change,
        this.record,
        'freezeUpdate',
      );
      this.left = amount;
    }
  }

  spend(amount: Decimal, order: LedgerRecord): void {
    const change = { frozen: amount.neg() };
    this.ledger.write(this.account, this.wallet, this.ticker, change, order, 'trade');
    this.left = this.left.minus(amount);
  }

  /** One order less needs it; the last one gives the rest back. */
  leave(): void {
    this.holders -= 1;
    if (this.holders === 0) this.resize(new Decimal(0));
  }
}
