import type { Account } from './accounts';
import type { Clock } from './clock';
import { Decimal } from './decimal';
import { fail, failField } from './fail';
import { Signal } from './signal';

/** Where an account keeps its money. `hold` is the token locked for benefits. */
export type Wallet = 'main' | 'spot' | 'margin' | 'earn' | 'bots' | 'hold';

export type Holding = {
  /** Free to use. */
  available: Decimal;
  /** Set aside: in open orders, in a withdrawal on its way. */
  frozen: Decimal;
  /** Owed; only in the margin wallet. */
  borrowed: Decimal;
};

/** One line of the ledger: what a wallet gained or lost and what it holds since. */
type LedgerEntry = {
  id: number;
  account: Account;
  wallet: Wallet;
  ticker: string;
  /** The change of what is available. */
  amount: Decimal;
  holding: Holding;
  /** What it was for: "deposit", "transfer", "investment", "freezeUpdate" … */
  type: string;
  at: number;
};

type Move = {
  from: Wallet;
  to: Wallet;
  ticker: string;
  amount: unknown;
  type?: string;
};

const ZERO = new Decimal(0);
const EMPTY: Holding = { available: ZERO, frozen: ZERO, borrowed: ZERO };

/** Reads an amount that came from outside; refuses all but positive decimals. */
export function amountRead(value: unknown, field = 'amount'): Decimal {
  const text = typeof value === 'number' ? String(value) : value;
  if (typeof text !== 'string' || !/^\d{1,30}(\.\d{1,30})?$/.test(text)) {
    return failField(field, 'Enter a valid amount');
  }
  const amount = new Decimal(text);
  return amount.isZero() ? failField(field, 'Enter an amount above zero') : amount;
}

/** Every balance of every account. All money moves through here, and nothing goes below zero. */
export class Ledger {
  private readonly holdings = new Map<string, Holding>();
  private readonly tickers = new Map<string, Set<string>>();
  private readonly journal: LedgerEntry[] = [];
  readonly changed = new Signal<LedgerEntry>();

  constructor(private readonly clock: Clock) {}

  holding(account: Account, wallet: Wallet, ticker: string): Holding {
    return this.holdings.get(`${account.id}/${wallet}/${ticker}`) ?? EMPTY;
  }

  /** Every ticker that the wallet ever held, with what it holds now. */
  wallet(account: Account, wallet: Wallet): [ticker: string, holding: Holding][] {
    const tickers = this.tickers.get(`${account.id}/${wallet}`) ?? [];
    return [...tickers].map((ticker) => [ticker, this.holding(account, wallet, ticker)]);
  }

  /** The account's entries, the newest last. */
  entries(account: Account): LedgerEntry[] {
    return this.journal.filter((entry) => entry.account === account);
  }

  credit(account: Account, wallet: Wallet, ticker: string, amount: unknown, type = 'deposit') {
    return this.write(account, wallet, ticker, { available: amountRead(amount) }, type);
  }

  debit(account: Account, wallet: Wallet, ticker: string, amount: unknown, type = 'withdraw') {
    return this.write(account, wallet, ticker, { available: amountRead(amount).neg() }, type);
  }

  /** Moves money between two wallets of one account. */
  move(account: Account, { from, to, ticker, amount, type = 'transfer' }: Move): void {
    const value = amountRead(amount);
    this.write(account, from, ticker, { available: value.neg() }, type);
    this.write(account, to, ticker, { available: value }, type);
  }

  freeze(account: Account, wallet: Wallet, ticker: string, amount: unknown) {
    const value = amountRead(amount);
    return this.write(
      account,
      wallet,
      ticker,
      { available: value.neg(), frozen: value },
      'freezeUpdate',
    );
  }

  unfreeze(account: Account, wallet: Wallet, ticker: string, amount: unknown) {
    const value = amountRead(amount);
    return this.write(
      account,
      wallet,
      ticker,
      { available: value, frozen: value.neg() },
      'freezeUpdate',
    );
  }

  /** Changes a holding by what is given; refused when a part of it would go below zero. */
  write(
    account: Account,
    wallet: Wallet,
    ticker: string,
    change: Partial<Holding>,
    type: string,
  ): LedgerEntry {
    const old = this.holding(account, wallet, ticker);
    const holding = {
      available: old.available.plus(change.available ?? 0),
      frozen: old.frozen.plus(change.frozen ?? 0),
      borrowed: old.borrowed.plus(change.borrowed ?? 0),
    };
    if (Object.values(holding).some((part) => part.lt(0))) {
      return fail(422, 'Not enough balance', { errors: { amount: ['Not enough balance'] } });
    }
    const walletKey = `${account.id}/${wallet}`;
    this.holdings.set(`${walletKey}/${ticker}`, holding);
    this.tickers.set(walletKey, (this.tickers.get(walletKey) ?? new Set()).add(ticker));
    const entry: LedgerEntry = {
      id: this.journal.length + 1,
      account,
      wallet,
      ticker,
      amount: change.available ?? ZERO,
      holding,
      type,
      at: this.clock.now(),
    };
    this.journal.push(entry);
    this.changed.emit(entry);
    return entry;
  }
}
