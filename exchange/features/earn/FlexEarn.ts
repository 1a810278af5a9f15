/*
 * Keeps flexible positions whose interest builds up hour by hour until it is paid. `invest`
 * creates or tops up a position and starts one hourly timer for it. Each tick runs `accrue`, which
 * turns the amount held over time into interest, then pays at midnight or ends the position if its
 * currency is delisted. Changes of the amount go through `change`, which must settle `held` at the
 * old amount first. `close` and a delisting share `end`, which returns the money, pays what has
 * accrued and stops the timer.
 */
import { randomUUID } from 'node:crypto';
import { EarnFlexOperationType as Operation } from '#/shared/api/core/enums/earnEnums';
import type { Account } from '../../engine/accounts';
import { DAY, HOUR } from '../../engine/clock';
import { Decimal } from '../../engine/decimal';
import { fail, failField } from '../../engine/fail';
import { moneyRead } from '../../engine/money/Movements';
import type { Cancel } from '../../engine/scheduler';
import { DECIMALS, FLEX_PLANS, type FlexPlan, flexRateAt, YEAR } from './plans';
import { Earn, planIsOffered } from './principal';

/**
 * Finer than a payment, so that small hourly sums keep their digits: 1000 at 5 % brings 50 ÷ 8760
 * = 0.005707762557 an hour.
 */
const ACCRUAL_DECIMALS = 12;
const ZERO = new Decimal(0);

export type FlexPosition = {
  kind: 'earn-flex';
  id: string;
  account: Account;
  plan: FlexPlan;
  /** After the close, what it held last. */
  amount: Decimal;
  isAutoReinvest: boolean;
  createdAt: number;
  lastDepositAt: number;
  closedAt?: number;
  earned: Decimal;
  /** Not yet paid. */
  accrued: Decimal;
  /** Amount × milliseconds from the last accrual until `at`: money earns only while it is in. */
  held: { sum: Decimal; at: number };
  /** These three have the oldest first. */
  accruals: { at: number; amount: Decimal; rate: Decimal }[];
  payments: { at: number; amount: Decimal; isReinvested: boolean }[];
  operations: { at: number; amount: Decimal; type: Operation }[];
};

/** Plans without a term: interest accrues every hour and is paid at 00:00 UTC. */
export class FlexEarn extends Earn<FlexPosition> {
  /** Who has accepted the disclaimer. */
  readonly consents = new Set<Account>();
  /**
   * Has an entry from the first deposit until `end`. Calling the entry stops the hourly tick.
   */
  private readonly accrualStops = new Map<FlexPosition, Cancel>();

  plan(ticker: unknown): FlexPlan {
    const plan = FLEX_PLANS.find((each) => each.ticker === ticker);
    return plan ?? fail(404, 'There is no flexible plan for this currency');
  }

  find(account: Account, ticker: unknown): FlexPosition | undefined {
    // Closed positions stay in the records, so they are skipped here. As `invest` reuses what this
    // finds, an account has at most one open position per plan.
    return this.records
      .of(account)
      .find(({ closedAt, plan }) => plan.ticker === ticker && !closedAt);
  }

  running(account: Account, ticker: unknown): FlexPosition {
    return this.find(account, ticker) ?? fail(404, 'You have nothing in this plan');
  }

  invest(account: Account, ticker: unknown, value: unknown, isAutoReinvest: boolean): void {
    const { clock, currencies, scheduler } = this.exchange;
    const plan = this.plan(ticker);
    const { amount } = moneyRead(currencies, ticker, value);
    const known = this.find(account, ticker);
    const position = known ?? this.positionMake(account, plan);
    // Checked on the total after the deposit, so a top-up counts together with what is already in.
    // It comes before `place`, so a refusal moves no money.
    this.boundsCheck(position.amount.plus(amount), plan);
    this.place(position, amount);
    this.change(position, known ? Operation.Invest : Operation.OpenInvestment, amount);
    // Set on a top-up too: the latest deposit decides whether interest is reinvested.
    Object.assign(position, { isAutoReinvest, lastDepositAt: clock.now() });
    // A known position already has its record and timer. A second timer would add another accrual
    // each hour, and `end` could stop just the one in the map.
    if (known) return;
    this.records.add(position);
    this.accrualStops.set(
      position,
      scheduler.every(HOUR, () => this.accrue(position)),
    );
  }

  withdraw(account: Account, ticker: unknown, value: unknown): void {
    const position = this.running(account, ticker);
    const { min } = position.plan;
    const { amount } = moneyRead(this.exchange.currencies, ticker, value);
    const left = position.amount.minus(amount);
    if (left.lt(0)) failField('amount', 'The plan doesn’t hold that much');
    // Taking everything out leaves 0, which is refused here when the minimum is above it. `close`
    // is the way to empty a plan.
    if (left.lt(min)) failField('minAmountLeft', `At least ${min} ${ticker} must stay in the plan`);
    this.giveBack(position, amount);
    this.change(position, Operation.WithdrawFromInvestment, amount.neg());
  }

  /** Returns the whole position and pays what has accrued. */
  close(account: Account, ticker: unknown): void {
    this.end(this.running(account, ticker));
  }

  private end(position: FlexPosition): void {
    this.giveBack(position, position.amount);
    // Pays the hours already accrued to main. The time since the last tick is not part of
    // `accrued`.
    this.pay(position, false);
    this.note(position, Operation.CloseInvestment, position.amount);
    position.closedAt = this.exchange.clock.now();
    this.accrualStops.get(position)?.();
    this.accrualStops.delete(position);
  }

  private positionMake(account: Account, plan: FlexPlan): FlexPosition {
    const now = this.exchange.clock.now();
    return {
      kind: 'earn-flex',
      id: randomUUID(),
      account,
      plan,
      amount: ZERO,
      isAutoReinvest: false,
      createdAt: now,
      lastDepositAt: now,
      earned: ZERO,
      accrued: ZERO,
      held: { sum: ZERO, at: now },
      accruals: [],
      payments: [],
      operations: [],
    };
  }

  /**
   * Adds the time since `held.at` at the current amount, without storing the result. 1000 for half
   * an hour and 1500 for the other half give 1000 × 1800000 + 1500 × 1800000 = 4500000000, the
   * same as 1250 for the full hour. A clock behind `held.at` adds nothing.
   */
  private heldNow({ amount, held }: FlexPosition): FlexPosition['held'] {
    const at = this.exchange.clock.now();
    return { sum: held.sum.plus(amount.times(Math.max(at - held.at, 0))), at };
  }

  private change(position: FlexPosition, type: Operation, difference: Decimal): void {
    // Must come before the new amount is set, or the time already past would be counted at that
    // amount.
    position.held = this.heldNow(position);
    position.amount = position.amount.plus(difference);
    this.note(position, type, difference.abs());
  }

  private accrue(position: FlexPosition): void {
    const { at, sum } = this.heldNow(position);
    // The tick comes at the end of its hour, so the rate is looked up for the hour's start.
    const rate = flexRateAt(position.plan, at - HOUR);
    const amount = sum.times(rate).div(YEAR).toDecimalPlaces(ACCRUAL_DECIMALS);
    position.held = { sum: ZERO, at };
    position.accrued = position.accrued.plus(amount);
    position.accruals.push({ at, amount, rate });
    // Checked after the accrual, so that `end` pays the last hour too. It takes the place of the
    // daily payment.
    if (this.isDelisted(position)) {
      this.end(position);
      this.delistingTell(position);
    } else if (at % DAY === 0) this.pay(position, position.isAutoReinvest);
  }

  /** What is too small to pay waits for the next day. A full plan pays to the main balance. */
  private pay(position: FlexPosition, isReinvestWanted: boolean): void {
    const { clock, ledger } = this.exchange;
    const { account, plan } = position;
    const amount = position.accrued.toDecimalPlaces(DECIMALS);
    if (amount.isZero()) return;
    const hasRoom = position.amount.plus(amount).lte(plan.max);
    const isReinvested = isReinvestWanted && hasRoom && planIsOffered(this.exchange, plan);
    // Interest reaches main in either case. A reinvestment then moves it into the plan the way a
    // deposit does.
    ledger.credit(account, 'main', plan.ticker, amount, position, 'interest_payment');
    // Takes off just what was paid, so digits beyond DECIMALS carry over to the next payment.
    position.accrued = position.accrued.minus(amount);
    position.earned = position.earned.plus(amount);
    position.payments.push({ at: clock.now(), amount, isReinvested });
    this.note(position, Operation.DailyEarning, amount);
    if (!isReinvested) return;
    this.place(position, amount);
    this.change(position, Operation.Reinvest, amount);
  }

  private note(position: FlexPosition, type: Operation, amount: Decimal): void {
    position.operations.push({ at: this.exchange.clock.now(), amount, type });
  }
}
