import type { Account } from './accounts';
import type { Clock } from './clock';
import { Decimal } from './decimal';
import { fail, failField } from './fail';
import { Signal } from './signal';

/**
 * Where an account keeps its money. `hold` is the token locked for benefits; `kxCard` lies with the
 * card's bank and counts in no total.
 */
export type Wallet = 'main' | 'spot' | 'margin' | 'earn' | 'bots' | 'hold' | 'kxCard';

export type Holding = {
  /** Free to use. */
  available: Decimal;
  /** Set aside: in open orders, in a withdrawal on its way. */
  frozen: Decimal;
  /** Owed; only in the margin wallet. */
  borrowed: Decimal;
};

/** What caused an entry: a deposit, an order, a product's own record. */
export type LedgerRecord = { kind: string; id: string | number };

/** One line of the ledger: what a wallet gained or lost and what it holds since. */
export type LedgerEntry = {
  account: Account;
  wallet: Wallet;
  ticker: string;
  /** The change of what is available. */
  amount: Decimal;
  change: Holding;
  holding: Holding;
  record: LedgerRecord;
  /** What the app is told: "freezeUpdate" and "investment" mean something to it. */
  type: string;
  at: number;
};

type Move = {
  from: Wallet;
  to: Wallet;
  ticker: string;
  amount: unknown;
  record: LedgerRecord;
  type?: string;
};

/** The entry's `type` is the record's kind unless it is given. */
type Booking = [
  account: Account,
  wallet: Wallet,
  ticker: string,
  amount: unknown,
  record: LedgerRecord,
  type?: string,
];

const ZERO = new Decimal(0);
const EMPTY: Holding = { available: ZERO, frozen: ZERO, borrowed: ZERO };

/** Reads an amount that came from outside, or a decimal; refuses all but positive ones. */
export function amountRead(value: unknown, field = 'amount'): Decimal {
  const text = typeof value === 'number' || Decimal.isDecimal(value) ? String(value) : value;
  if (typeof text !== 'string' || !/^\d{1,30}(\.\d{1,30})?$/.test(text)) {
    return failField(field, 'Enter a valid amount');
  }
  const amount = new Decimal(text);
  return amount.isZero() ? failField(field, 'Enter an amount above zero') : amount;
}

export function failShortBalance(): never {
  return fail(422, 'Not enough balance', { errors: { amount: ['Not enough balance'] } });
}

function holdingAdd(holding: Holding, change: Holding): Holding {
  return {
    available: holding.available.plus(change.available),
    frozen: holding.frozen.plus(change.frozen),
    borrowed: holding.borrowed.plus(change.borrowed),
  };
}

/** Every balance of every account. All money moves through here, and nothing goes below zero. */
export class Ledger {
  private readonly wallets = new Map<string, Map<string, Holding>>();
  private readonly journals = new Map<Account, LedgerEntry[]>();
  readonly changed = new Signal<LedgerEntry>();
  /** While the past is written, money may be spent before the entry that brings it is known. */
  isPastOpen = false;

  constructor(private readonly clock: Clock) {}

  holding(account: Account, wallet: Wallet, ticker: string): Holding {
    return this.holdings(account, wallet).get(ticker) ?? EMPTY;
  }

  /** Every ticker that the wallet ever held, with what it holds now. */
  wallet(account: Account, wallet: Wallet): [ticker: string, holding: Holding][] {
    return [...this.holdings(account, wallet)];
  }

  /** The account's entries, the newest last. */
  entries(account: Account): readonly LedgerEntry[] {
    return this.journals.get(account) ?? [];
  }

  credit(...[account, wallet, ticker, amount, record, type]: Booking) {
    return this.write(account, wallet, ticker, { available: amountRead(amount) }, record, type);
  }

  debit(...[account, wallet, ticker, amount, record, type]: Booking) {
    const change = { available: amountRead(amount).neg() };
    return this.write(account, wallet, ticker, change, record, type);
  }

  /** Moves money between two wallets of one account. */
  move(account: Account, { from, to, ticker, amount, record, type }: Move): void {
    this.debit(account, from, ticker, amount, record, type);
    this.credit(account, to, ticker, amount, record, type);
  }

  freeze(...[account, wallet, ticker, amount, record]: Booking) {
    const value = amountRead(amount);
    const change = { available: value.neg(), frozen: value };
    return this.write(account, wallet, ticker, change, record, 'freezeUpdate');
  }

  unfreeze(...[account, wallet, ticker, amount, record]: Booking) {
    const value = amountRead(amount);
    const change = { available: value, frozen: value.neg() };
    return this.write(account, wallet, ticker, change, record, 'freezeUpdate');
  }

  /** Frozen money leaves for good. */
  spendFrozen(...[account, wallet, ticker, amount, record]: Booking) {
    const change = { frozen: amountRead(amount).neg() };
    return this.write(account, wallet, ticker, change, record, 'freezeUpdate');
  }

  /** Changes a holding by what is given; refused when a part of it would go below zero. */
  write(
    account: Account,
    wallet: Wallet,
    ticker: string,
    parts: Partial<Holding>,
    { kind, id }: LedgerRecord,
    type = kind,
  ): LedgerEntry {
    const change = { ...EMPTY, ...parts };
    const holding = holdingAdd(this.holding(account, wallet, ticker), change);
    const isShort = holding.available.lt(0) && !this.isPastOpen;
    if (isShort || holding.frozen.lt(0) || holding.borrowed.lt(0)) failShortBalance();
    const entry: LedgerEntry = {
      account,
      wallet,
      ticker,
      amount: change.available,
      change,
      holding,
      record: { kind, id },
      type,
      at: this.clock.now(),
    };
    this.append(entry);
    this.changed.emit(entry);
    return entry;
  }

  /** For seeds: puts an account's entries in the order of their times and adds them up anew. */
  replay(account: Account, isKept: (entry: LedgerEntry) => boolean = () => true): void {
    const entries = this.entries(account);
    for (const { wallet } of entries) this.holdings(account, wallet).clear();
    this.journals.delete(account);
    for (const entry of entries.filter(isKept).sort((a, b) => a.at - b.at)) {
      entry.holding = holdingAdd(this.holding(account, entry.wallet, entry.ticker), entry.change);
      this.append(entry);
    }
  }

  private append(entry: LedgerEntry): void {
    const { account, wallet, ticker, holding } = entry;
    this.holdings(account, wallet).set(ticker, holding);
    const journal = this.journals.get(account) ?? [];
    journal.push(entry);
    this.journals.set(account, journal);
  }

  private holdings({ id }: Account, wallet: Wallet): Map<string, Holding> {
    const key = `${id}/${wallet}`;
    const holdings = this.wallets.get(key) ?? new Map();
    this.wallets.set(key, holdings);
    return holdings;
  }
}
