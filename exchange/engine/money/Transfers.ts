import { randomUUID } from 'node:crypto';
import type { Account } from '../accounts';
import { Decimal } from '../decimal';
import { failField } from '../fail';
import { amountRead, type LedgerRecord, type Wallet } from '../ledger';
import { Records } from '../records';
import { Signal } from '../signal';
import type { Deposits } from './Deposits';
import { type Books, moneyRead } from './Movements';

/** Money that moved between two wallets of an account, or between two accounts of a family. */
export type Transfer = {
  kind: 'transfer';
  id: string;
  /** The sender. */
  account: Account;
  toAccount: Account;
  from: Wallet;
  to: Wallet;
  ticker: string;
  amount: Decimal;
  /** The bot or strategy that it pays into or out of. */
  product: LedgerRecord | null;
  /** Milliseconds since 1970. */
  createdAt: number;
};

type TransferDraft = Pick<Transfer, 'account' | 'from' | 'to' | 'ticker'> &
  Partial<Pick<Transfer, 'id' | 'toAccount' | 'product'>> & {
    /**
     * A text must fit the currency's decimals. What a product has worked out moves to its last one, and
     * the transfer has what came.
     */
    amount: unknown;
  };

function entryTypeOf({ account, toAccount }: Transfer): string {
  if (account === toAccount) return 'transfer';
  return toAccount.mainAccountExternalId ? 'toSubAccount' : 'fromSubAccount';
}

export class Transfers extends Records<Transfer> {
  /** Told before the money moves: whoever needs it where it is refuses. */
  readonly asked = new Signal<Omit<Transfer, 'kind' | 'id' | 'product' | 'createdAt'>>();
  readonly made = new Signal<Transfer>();

  constructor(
    private readonly books: Books,
    private readonly deposits: Deposits,
  ) {
    super();
  }

  /** Moves the money at once. Who may move it, and the free margin, are the caller's to check. */
  make({ id = randomUUID(), ...draft }: TransferDraft): Transfer {
    const { clock, currencies, ledger } = this.books;
    const { account, toAccount = account, from, to, ticker, product = null } = draft;
    const amount = Decimal.isDecimal(draft.amount)
      ? amountRead(draft.amount)
      : moneyRead(currencies, ticker, draft.amount).amount;
    if (account === toAccount && from === to) failField('to', 'Choose another balance');
    if (from === 'main') this.deposits.spendableCheck(account, ticker, amount);
    this.asked.emit({ account, toAccount, from, to, ticker, amount });
    const transfer: Transfer = {
      kind: 'transfer',
      id,
      account,
      toAccount,
      from,
      to,
      ticker,
      amount,
      product: product && { kind: product.kind, id: product.id },
      createdAt: clock.now(),
    };
    const type = entryTypeOf(transfer);
    ledger.whole(() => {
      ledger.debit(account, from, ticker, amount, transfer, type);
      transfer.amount = ledger.credit(toAccount, to, ticker, amount, transfer, type).amount;
      if (transfer.amount.isZero()) return;
      this.add(transfer);
      ledger.back(() => this.drop(id));
      ledger.whenWhole(() => this.made.emit(transfer));
    });
    return transfer;
  }

  /** Both sides see a transfer. The newest first. */
  override of(account: Account): Transfer[] {
    return this.list((each) => each.account === account || each.toAccount === account);
  }

  override find(account: Account, id: unknown): Transfer | undefined {
    return this.of(account).find((each) => each.id === id);
  }
}
