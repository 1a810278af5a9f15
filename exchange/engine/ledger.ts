import type { Account } from './accounts';
import type { Clock } from './clock';
import type { Currency } from './currencies';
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
/** What is set aside or owed never shows as less than it is, what is free never as more. */
const ROUNDINGS = {
  available: Decimal.ROUND_FLOOR,
  frozen: Decimal.ROUND_CEIL,
  borrowed: Decimal.ROUND_CEIL,
};
const PARTS = ['available', 'frozen', 'borrowed'] as const;
/** What products work out may have more digits than anybody ever needs. */
const DECIMALS_MOST = 30;

/** Reads an amount that came from outside, or a decimal; refuses all but positive ones. */
export function amountRead(value: unknown, field = 'amount'): Decimal {
  const text = Decimal.isDecimal(value)
    ? value.toDecimalPlaces(DECIMALS_MOST).toFixed()
    : typeof value === 'number'
      ? String(value)
      : value;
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

/**
 * Every balance of every account. All money moves through here, and nothing goes below zero.
 *
 * A balance only has the digits that its currency knows, whatever is written: what is too small for
 * them is carried over until it makes a whole one. An entry tells what has moved.
 */
export class Ledger {
  private readonly wallets = new Map<string, Map<string, Holding>>();
  private readonly journals = new Map<Account, LedgerEntry[]>();
  private readonly decimals: Map<string, number>;
  /** What is carried over, by account, wallet, currency and part of the holding. */
  private readonly rests = new Map<string, Decimal>();
  /** Of the payment that is being made: how its steps are undone, and what follows from them. */
  private readonly undoings: (() => void)[] = [];
  private readonly sequels: (() => void)[] = [];
  private isPaying = false;
  readonly changed = new Signal<LedgerEntry>();
  /** While the past is written, money may be spent before the entry that brings it is known. */
  isPastOpen = false;

  constructor(
    private readonly clock: Clock,
    currencies: Currency[],
  ) {
    this.decimals = new Map(currencies.map(({ precision, ticker }) => [ticker, precision]));
  }

  /**
   * Makes all of a payment or, when a step of it is refused, nothing: what has moved goes back, and
   * nobody hears of it. Whoever takes a step outside of the ledger says `back` how it is undone.
   */
  whole<Result>(payment: () => Result): Result {
    const { isPaying, sequels, undoings } = this;
    const [firstSequel, firstUndoing] = [sequels.length, undoings.length];
    this.isPaying = true;
    try {
      return payment();
    } catch (error) {
      for (const undo of undoings.splice(firstUndoing).reverse()) undo();
      sequels.splice(firstSequel);
      throw error;
    } finally {
      this.isPaying = isPaying;
      if (!isPaying) {
        undoings.splice(0);
        for (const act of sequels.splice(0)) {
          try {
            act();
          } catch (error) {
            // The payment is made, whatever its listeners think of it.
            console.error(error);
          }
        }
      }
    }
  }

  /** How a step is undone if the running payment fails. */
  back(undo: () => void): void {
    if (this.isPaying) this.undoings.push(undo);
  }

  /** Does what follows from a step once the payment that it belongs to is certain. */
  whenWhole(act: () => void): void {
    if (this.isPaying) this.sequels.push(act);
    else act();
  }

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
    this.whole(() => {
      this.debit(account, from, ticker, amount, record, type);
      this.credit(account, to, ticker, amount, record, type);
    });
  }

  /** What of an amount can be credited now; the rest is carried over to the next one. */
  share(account: Account, wallet: Wallet, ticker: string, amount: Decimal): Decimal {
    const { place, rest, whole } = this.cut(account, wallet, ticker, 'available', amount);
    this.restSet(place, rest);
    return whole;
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
    const known = this.holding(account, wallet, ticker);
    const change = { ...EMPTY };
    const cuts = PARTS.map((part) => this.cut(account, wallet, ticker, part, parts[part] ?? ZERO));
    for (const { part, whole } of cuts) change[part] = whole;
    const holding = holdingAdd(known, change);
    const isShort = holding.available.lt(0) && !this.isPastOpen;
    if (isShort || holding.frozen.lt(0) || holding.borrowed.lt(0)) failShortBalance();
    for (const { place, rest } of cuts) this.restSet(place, rest);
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
    if (PARTS.every((part) => change[part].isZero())) return entry;
    this.append(entry);
    this.back(() => {
      this.journals.get(account)!.pop();
      this.holdings(account, wallet).set(ticker, known);
    });
    this.whenWhole(() => this.changed.emit(entry));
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

  /** What of a change its currency can express, with what was carried over before. */
  private cut(
    account: Account,
    wallet: Wallet,
    ticker: string,
    part: keyof Holding,
    change: Decimal,
  ) {
    const decimals = this.decimals.get(ticker);
    if (decimals === undefined) throw new Error(`There is no currency ${ticker}`);
    const place = `${account.id}/${wallet}/${ticker}/${part}`;
    const rest = this.rests.get(place) ?? ZERO;
    if (change.decimalPlaces() <= decimals) return { part, place, rest, whole: change };
    const sum = change.plus(rest);
    const whole = sum.toDecimalPlaces(decimals, ROUNDINGS[part]);
    return { part, place, rest: sum.minus(whole), whole };
  }

  private restSet(place: string, rest: Decimal): void {
    const known = this.rests.get(place) ?? ZERO;
    if (known.eq(rest)) return;
    this.rests.set(place, rest);
    this.back(() => this.rests.set(place, known));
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
