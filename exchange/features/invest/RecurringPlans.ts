// What auto-invest and bundles share: plans that buy on a schedule until they are stopped.
import { randomUUID } from 'node:crypto';
import type { InvestSummary } from '#/features/autoInvest/core/api/autoInvestPlans';
import type { Account } from '../../engine/accounts';
import { DAY, MINUTE, SECOND, secondsOf } from '../../engine/clock';
import { Decimal } from '../../engine/decimal';
import type { Exchange } from '../../engine/Exchange';
import { fail, failField } from '../../engine/fail';
import { Notices } from '../../engine/notices';
import { Records } from '../../engine/records';
import { rightRequire } from '../../engine/rights';
import type { Cancel } from '../../engine/scheduler';
import { Conversions, convertibles } from '../convert/Conversions';
import { type Interval, momentAfter, type Schedule, scheduleChange } from './schedule';

const STATUSES = ['active', 'pause', 'inactive'] as const;
const NAME_LENGTH_MAX = 40;
/** So many purchases in a row that lack funds pause a plan. */
const SHORTFALLS_MAX = 3;
/** A request takes time, and a phone's clock is never quite right. */
const START_TOLERANCE = MINUTE;
const START_AHEAD_MAX = 366 * DAY;
const CODE_NOT_ENOUGH_BALANCE = 37;
/** As much as a trade's fee: no plan is a cheaper way to trade. */
const BORNE = '0.001';

export const AMOUNT_DECIMALS = 8;

type Status = (typeof STATUSES)[number];
export type PlanWallet = 'main' | 'spot';
export type Body = Record<string, unknown>;

export type RecurringPlan = Schedule & {
  id: string;
  account: Account;
  createdAt: number;
  status: Status;
  /** Purchases in a row that lacked funds. */
  shortfalls: number;
  /** When it first and last came to buy. */
  ran: { first: number; last: number } | null;
  /** Its profit stands still at these rates. */
  ended: { at: number; rates: Map<string, string> } | null;
};

/** `short` lacked funds, `skipped` failed otherwise, and `last` completes the plan. */
export type Outcome = 'bought' | 'last' | 'short' | 'skipped';

export function nameRead(name: unknown = ''): string {
  return typeof name === 'string' && name.length <= NAME_LENGTH_MAX
    ? name.trim()
    : failField('name', `Use at most ${NAME_LENGTH_MAX} characters`);
}

export function sum(amounts: Decimal[]): Decimal {
  return amounts.reduce((total, amount) => total.plus(amount), new Decimal(0));
}

/** Both in USDT. */
export type Result = { paid: Decimal; worth: Decimal };

export function resultSum(results: Result[]): Result {
  return {
    paid: sum(results.map(({ paid }) => paid)),
    worth: sum(results.map(({ worth }) => worth)),
  };
}

export function resultAnswer({ paid, worth }: Result): InvestSummary {
  const pnl = worth.minus(paid);
  const percent = paid.isZero() ? paid : pnl.div(paid).times(100);
  return {
    invested: paid.toDecimalPlaces(AMOUNT_DECIMALS).toFixed(),
    pnl: pnl.toDecimalPlaces(AMOUNT_DECIMALS).toFixed(),
    pnlPerc: percent.toDecimalPlaces(2).toFixed(),
  };
}

export abstract class RecurringPlans<Plan extends RecurringPlan & { name: string }> {
  readonly records = new Records<Plan>();
  readonly termsAccepted = new Set<Account>();
  private readonly upcoming = new Map<Plan, { at: number; cancel: Cancel }>();

  protected abstract readonly intervals: Interval[];
  /** The link to the product's plans. */
  protected abstract readonly route: string;

  constructor(protected readonly exchange: Exchange) {}

  /** Makes one purchase at the clock's time, and records it whether it succeeds or not. */
  protected abstract purchase(plan: Plan): Outcome;

  protected abstract tickersBought(plan: Plan): string[];

  protected abstract tickerPaid(plan: Plan): string;

  /** `statuses` are separated by commas; without them, all plans. */
  list(account: Account, statuses?: string): Plan[] {
    const wanted = statuses?.split(',') ?? STATUSES;
    return this.records.of(account).filter(({ status }) => wanted.includes(status));
  }

  statusSet(plan: Plan, asked: unknown): void {
    const status = STATUSES.find((each) => each === asked) ?? failField('status', 'No such status');
    if (status === plan.status) return;
    this.changeableCheck(plan);
    const { clock, markets } = this.exchange;
    if (status === 'active') {
      rightRequire(plan.account, 'spotEnabled');
      plan.shortfalls = 0;
    }
    if (status === 'inactive') {
      const rates = this.tickersBought(plan).map((each) => [each, markets.rate(each)] as const);
      plan.ended = { at: clock.now(), rates: new Map(rates) };
    }
    plan.status = status;
    this.nextSchedule(plan, clock.now());
  }

  intervalSet(plan: Plan, interval: unknown): void {
    this.changeableCheck(plan);
    plan.interval = this.intervalRead(interval);
    this.nextSchedule(plan, this.exchange.clock.now());
  }

  /** Has the plan paused itself? */
  isStarved(plan: Plan): boolean {
    return plan.status === 'pause' && plan.shortfalls >= SHORTFALLS_MAX;
  }

  /** The times that both products answer with. */
  times(plan: Plan) {
    const next = this.upcoming.get(plan)?.at ?? momentAfter(plan, this.exchange.clock.now());
    return {
      startDate: secondsOf(plan.ran?.first ?? plan.start),
      nextPurchaseAt: plan.ended ? null : secondsOf(next),
      deactivatedAt: plan.ended && secondsOf(plan.ended.at),
    };
  }

  /** What an amount that the plan has bought is worth in USDT. */
  worth(plan: Plan, ticker: string, amount: Decimal): Decimal {
    return amount.times(plan.ended?.rates.get(ticker) ?? this.exchange.markets.rate(ticker));
  }

  protected openCheck(account: Account): void {
    rightRequire(account, 'spotEnabled');
    if (!this.termsAccepted.has(account)) fail(422, 'Accept the terms first');
  }

  protected changeableCheck(plan: Plan): void {
    if (plan.ended) fail(422, 'This plan has ended');
  }

  protected scheduleRead({ interval, startDate }: Body, timeZone = 'UTC'): Schedule {
    const start = Number.isInteger(startDate) ? Number(startDate) * SECOND : Number.NaN;
    const ahead = start - this.exchange.clock.now();
    if (ahead < -START_TOLERANCE) failField('startDate', 'The start time has passed');
    if (!(ahead <= START_AHEAD_MAX)) failField('startDate', 'Choose a start time');
    return { interval: this.intervalRead(interval), start, timeZone };
  }

  protected isCovered(account: Account, wallet: PlanWallet, ticker: string, cost: Decimal) {
    const { ledger, product } = this.exchange;
    return ledger.isPastOpen || product(Conversions).spendable(account, wallet, ticker).gte(cost);
  }

  /**
   * What counts of an amount at the market's price, and the one that the order books would take or
   * give. The exchange bears what lies between them as a rule.
   */
  protected fair(exact: Decimal, booked = exact): Decimal {
    return booked.minus(exact).abs().lte(exact.times(BORNE)) ? exact : booked;
  }

  protected coverCheck(account: Account, wallet: PlanWallet, ticker: string, cost: Decimal): void {
    if (!this.isCovered(account, wallet, ticker, cost)) {
      fail(422, `Not enough ${ticker} for one purchase`, { code: CODE_NOT_ENOUGH_BALANCE });
    }
  }

  protected open(account: Account, settings: Omit<Plan, keyof RecurringPlan> & Schedule): Plan {
    const common: Omit<RecurringPlan, keyof Schedule> = {
      id: randomUUID(),
      account,
      createdAt: this.exchange.clock.now(),
      status: 'active',
      shortfalls: 0,
      ran: null,
      ended: null,
    };
    const plan = this.records.add({ ...settings, ...common } as Plan);
    this.nextSchedule(plan, plan.start - 1);
    return plan;
  }

  protected change(plan: Plan, settings: Partial<Plan> & Schedule): void {
    const { start } = settings;
    Object.assign(plan, settings, scheduleChange(plan, settings));
    // An edit may arrive just after the purchase that it names as its start.
    this.nextSchedule(plan, Math.max(start - 1, plan.ran?.last ?? 0));
  }

  private intervalRead(interval: unknown): Interval {
    return (
      this.intervals.find((each) => each === interval) ??
      failField('interval', 'Choose how often to buy')
    );
  }

  /** Puts the first purchase after a moment on the schedule, in place of the one that was there. */
  private nextSchedule(plan: Plan, after: number): void {
    const { clock, scheduler } = this.exchange;
    this.upcoming.get(plan)?.cancel();
    this.upcoming.delete(plan);
    if (plan.status !== 'active') return;
    const at = momentAfter(plan, after);
    const cancel = scheduler.at(Math.max(at, clock.now()), () => this.run(plan));
    this.upcoming.set(plan, { at, cancel });
  }

  /** The first of its currencies that can't be converted any more. */
  private delistedOf(plan: Plan): string | undefined {
    const left = new Set(convertibles(this.exchange).map(({ ticker }) => ticker));
    return [this.tickerPaid(plan), ...this.tickersBought(plan)].find((each) => !left.has(each));
  }

  private delistingTell({ account, name }: Plan, ticker: string): void {
    this.exchange.product(Notices).send(account, {
      kind: 'earn',
      title: { en: 'Your plan has ended', uk: 'Ваш план завершено', zh: '您的计划已结束' },
      text: {
        en: `${[name, ticker].filter(Boolean).join(': ')} can’t be bought or sold any more.`,
        uk: `${[name, ticker].filter(Boolean).join(': ')} більше не можна купувати й продавати.`,
        zh: `${[name, ticker].filter(Boolean).join('：')} 已无法买卖。`,
      },
      route: this.route,
    });
  }

  private run(plan: Plan): void {
    const { accounts, clock } = this.exchange;
    const now = clock.now();
    this.nextSchedule(plan, now);
    const delisted = this.delistedOf(plan);
    if (delisted) {
      this.statusSet(plan, 'inactive');
      this.delistingTell(plan, delisted);
      return;
    }
    // Whoever had their account frozen may not be the only one who uses it. The plan goes on with the
    // account.
    if (!plan.account.rights.spotEnabled || accounts.stateOf(plan.account) !== 'open') return;
    plan.ran = { first: plan.ran?.first ?? now, last: now };
    const outcome = this.purchase(plan);
    plan.shortfalls = outcome === 'short' ? plan.shortfalls + 1 : 0;
    if (outcome === 'last') this.statusSet(plan, 'inactive');
    else if (plan.shortfalls >= SHORTFALLS_MAX) this.statusSet(plan, 'pause');
  }
}
