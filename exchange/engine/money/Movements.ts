import { randomUUID } from 'node:crypto';
import type { Account } from '../accounts';
import type { Clock } from '../clock';
import type { Currency } from '../currencies';
import { Decimal } from '../decimal';
import { fail, failField } from '../fail';
import { amountRead, type Ledger } from '../ledger';
import { Records } from '../records';
import type { Cancel, Scheduler } from '../scheduler';
import { Signal } from '../signal';
import type { Network } from './networks';

/** The parts of the exchange that money records stand on. */
export type Books = {
  clock: Clock;
  scheduler: Scheduler;
  ledger: Ledger;
  currencies: Currency[];
};

/** Why money waits: for a check of its origin, or for the travel rule's questions. */
export type HeldStatus =
  'aml_wait' | 'aml_frozen' | 'travel_rule_frozen' | 'travel_rule_processing';

export type MovementStatus =
  HeldStatus | 'unconfirmed' | 'pending' | 'success' | 'partially' | 'canceled';

/** Money that enters or leaves a main balance. */
export type Movement<Kind extends string, Status extends string> = {
  kind: Kind;
  id: string;
  account: Account;
  ticker: string;
  /** With the fee: what was sent to the exchange, or what leaves the balance. */
  amount: Decimal;
  fee: Decimal;
  /** What was asked for, when only a part of it went through. */
  requestedAmount: Decimal | null;
  status: Status;
  /** The product behind it ("p2p", "quick_send", "crypto_card" …); `null` for a plain one. */
  type: string | null;
  network: Network | null;
  address: string | null;
  memo: string | null;
  transactionHash: string | null;
  /** What its product wants the history to tell: a counterpart, a merchant. */
  details: Record<string, unknown>;
  /** Milliseconds since 1970. */
  createdAt: number;
  changedAt: number;
};

type AnyMovement = Movement<string, string>;

export type MovementDraft = Pick<AnyMovement, 'account' | 'ticker'> &
  Partial<Pick<AnyMovement, 'id' | 'type' | 'network' | 'address' | 'memo' | 'details'>> & {
    amount: unknown;
    fee?: Decimal | string;
  };

/** Reads an amount of a currency; refuses more decimals than the currency has. */
export function moneyRead(currencies: Currency[], ticker: unknown, value: unknown) {
  const currency =
    currencies.find((each) => each.ticker === ticker) ?? failField('ticker', 'Choose a currency');
  const amount = amountRead(value);
  if (amount.decimalPlaces() > currency.precision) {
    failField('amount', `Use at most ${currency.precision} decimals`);
  }
  return { currency, amount };
}

const FINISHED = new Set(['success', 'partially', 'canceled']);

/** What deposits and withdrawals have in common. */
export abstract class Movements<Item extends AnyMovement> extends Records<Item> {
  /** A record was made or has changed; its money has moved already. */
  readonly changed = new Signal<Item>();
  private readonly nextSteps = new Map<Item, Cancel>();

  constructor(protected readonly books: Books) {
    super();
  }

  isFinished({ status }: Item): boolean {
    return FINISHED.has(status);
  }

  protected draftRead(draft: MovementDraft): Omit<AnyMovement, 'kind' | 'status'> {
    const { amount } = moneyRead(this.books.currencies, draft.ticker, draft.amount);
    const fee = new Decimal(draft.fee ?? 0);
    if (fee.lt(0) || fee.gte(amount)) failField('amount', 'The amount must be above the fee');
    const now = this.books.clock.now();
    return {
      id: draft.id ?? randomUUID(),
      account: draft.account,
      ticker: draft.ticker,
      amount,
      fee,
      requestedAmount: null,
      type: draft.type ?? null,
      network: draft.network ?? null,
      address: draft.address ?? null,
      memo: draft.memo ?? null,
      transactionHash: null,
      details: draft.details ?? {},
      createdAt: now,
      changedAt: now,
    };
  }

  /** So that no money moves twice. */
  protected unfinishedCheck(item: Item): void {
    if (this.isFinished(item)) fail(409, `This ${item.kind} is finished already`);
  }

  /** Only a part of the amount goes through. */
  protected reduce(item: Item, part: unknown): void {
    const { amount } = moneyRead(this.books.currencies, item.ticker, part);
    if (amount.gt(item.amount) || amount.lte(item.fee)) failField('amount', 'Enter a valid amount');
    if (amount.eq(item.amount)) return;
    const { amount: requestedAmount } = item;
    Object.assign(item, { amount, requestedAmount });
    this.books.ledger.back(() => {
      Object.assign(item, { amount: requestedAmount, requestedAmount: null });
    });
  }

  /** A new status takes the step that was planned off the schedule. */
  protected statusSet(
    item: Item,
    status: Item['status'],
    next?: [delay: number, () => void],
  ): Item {
    const { clock, ledger, scheduler } = this.books;
    const { changedAt, id, status: known } = item;
    const isNew = !this.items.has(id);
    item.status = status;
    item.changedAt = clock.now();
    this.add(item);
    ledger.back(() => {
      Object.assign(item, { changedAt, status: known });
      if (isNew) this.drop(id);
    });
    ledger.whenWhole(() => {
      this.nextSteps.get(item)?.();
      this.nextSteps.delete(item);
      if (next) this.nextSteps.set(item, scheduler.after(...next));
      this.changed.emit(item);
    });
    return item;
  }
}
