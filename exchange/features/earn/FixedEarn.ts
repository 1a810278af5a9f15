/*
 * Runs fixed-term deposits from opening to closing. Opening checks the request against the plan,
 * places the deposit and schedules the payouts and the end; from then on an investment closes in
 * one of three ways: on time, early by its owner, or when its currency is delisted. All three go
 * through end, which gives the deposit back and sets closed, the mark that the timers still
 * waiting look at before they act. Interest goes through interestPay, which may pay in another
 * currency but counts in the plan’s own. Each movement of money is also noted in the investment’s
 * operations.
 */
import { randomUUID } from 'node:crypto';
import {
  EarnFixedCloseFeeReason as FeeReason,
  EarnFixedOperationType as Operation,
  EarnFixedInvestmentResult as Result,
} from '#/shared/api/core/enums/earnEnums';
import type { Account } from '../../engine/accounts';
import { DAY, HOUR, MINUTE } from '../../engine/clock';
import { Decimal } from '../../engine/decimal';
import type { Exchange } from '../../engine/Exchange';
import { fail, failField } from '../../engine/fail';
import { amountRead } from '../../engine/ledger';
import { moneyRead } from '../../engine/money/Movements';
import { KxtProgramme } from '../kxt/KxtProgramme';
import { type FixedTerms, fixedTermsMake } from './fixedTerms';
import { DECIMALS, type FixedPlan, fixedPlansMake } from './plans';
import { Earn, planIsOffered } from './principal';
import { RewardCurrencies } from './RewardCurrencies';

/** So shortly before its end a plan is left to close by itself. */
const CLOSING_TIME = 5 * MINUTE;
/**
 * Goes out with the 422 of closeEarly, so the app can tell a changed quote from other refusals.
 */
const CODE_BREAKDOWN_CHANGED = 6;

/**
 * The terms are part of the investment itself, as worked out at its opening, so later rates of the
 * plan don’t reach it.
 */
export type FixedInvestment = FixedTerms & {
  kind: 'earn-fixed';
  id: string;
  account: Account;
  plan: FixedPlan;
  createdAt: number;
  closed?: { at: number; result: Result };
  /** In the plan's currency, whatever it was paid in. */
  interestPaid: Decimal;
  /**
   * A log in the order of events. The ticker is kept per entry because interest may be paid in
   * another currency than the deposit.
   */
  operations: { type: Operation; amount: Decimal; ticker: string; at: number }[];
};

/** An opening, as it came from outside. */
type FixedRequest = {
  id?: unknown;
  amount?: unknown;
  periodicPayouts?: unknown;
  periodicTermsVersion?: unknown;
  rateBandVersion?: unknown;
};

/** Plans that keep a deposit for a term, at rates that are fixed when they are opened. */
export class FixedEarn extends Earn<FixedInvestment> {
  /**
   * Made once. Investments are matched to their plan by identity, so these objects must not be
   * replaced while the exchange runs.
   */
  readonly plans: FixedPlan[];

  constructor(exchange: Exchange) {
    super(exchange);
    this.plans = fixedPlansMake(exchange.clock.present.now());
    exchange.scheduler.every(HOUR, () => this.delistedEnd());
  }

  plan(id: unknown): FixedPlan {
    return this.plans.find((plan) => plan.id === id) ?? fail(404, 'This plan doesn’t exist');
  }

  active(account: Account): FixedInvestment[] {
    return this.records.of(account).filter(({ closed }) => !closed);
  }

  /** By which fraction of itself the plan's rate rises for the account. */
  benefit(account: Account | null, plan: FixedPlan): string {
    if (!account || !plan.hasBonus) return '0';
    return this.exchange.product(KxtProgramme).holdingLevel(account)?.cryptoLendingBenefit ?? '0';
  }

  /** What everybody together has put into a plan. */
  invested(plan: FixedPlan): Decimal {
    // Closed investments count too, so closing one frees no room in a special plan.
    const amounts = this.records.list((each) => each.plan === plan).map(({ amount }) => amount);
    return Decimal.sum(plan.special?.taken ?? 0, ...amounts);
  }

  /** One investment at a time in each plan; in a special one, one ever. */
  canInvest(account: Account | null, plan: FixedPlan): boolean {
    if (!planIsOffered(this.exchange, plan)) return false;
    // A visitor without an account has no investments, so only the plan itself decides for them.
    const own = account ? this.records.of(account).filter((each) => each.plan === plan) : [];
    if (!plan.special) return own.every(({ closed }) => closed);
    return own.length === 0 && this.exchange.clock.now() < plan.special.endsAt;
  }

  /**
   * Moves no money and stores nothing: it only checks the amount and the payout choice and works
   * out the terms.
   */
  terms(account: Account, plan: FixedPlan, request: FixedRequest): FixedTerms {
    const { clock, currencies } = this.exchange;
    const { amount } = moneyRead(currencies, plan.ticker, request.amount);
    this.boundsCheck(amount, plan);
    const isPeriodic = request.periodicPayouts === true;
    if (isPeriodic && plan.periodicFeePercent === null) {
      failField('periodicPayouts', 'This plan pays its interest at the end of the term');
    }
    const benefit = this.benefit(account, plan);
    return fixedTermsMake(plan, { amount, benefit, isPeriodic, openedAt: clock.now() });
  }

  open(account: Account, request: FixedRequest): FixedInvestment {
    const { clock, scheduler } = this.exchange;
    const plan = this.plan(request.id);
    if (!this.canInvest(account, plan)) {
      fail(409, plan.special ? 'This offer is no longer available' : 'You already have this plan');
    }
    const terms = this.terms(account, plan, request);
    // Filling the capacity exactly is allowed: with 1000 in all and 960 taken, 40 still fits and
    // 41 doesn’t.
    if (plan.special && this.invested(plan).plus(terms.amount).gt(plan.special.capacity)) {
      failField('amount', 'This offer has no room left for that much');
    }
    // The caller sends back the version of the rates it showed. If they have changed since, the
    // opening is refused, and no money has moved yet.
    if (request.rateBandVersion !== plan.bandVersion) {
      failField('rateBandVersion', 'The rates have changed. Check them and try again');
    }
    if (terms.periodic && request.periodicTermsVersion !== plan.termsVersion) {
      failField('periodicTermsVersion', 'The payout terms have changed. Check them and try again');
    }
    const investment: FixedInvestment = {
      ...terms,
      kind: 'earn-fixed',
      id: randomUUID(),
      account,
      plan,
      createdAt: clock.now(),
      interestPaid: new Decimal(0),
      operations: [],
    };
    this.place(investment, terms.amount);
    this.note(investment, Operation.Invest, terms.amount);
    // Payouts are scheduled before the end. One that falls on endsAt itself is paid only if it
    // runs before complete has closed the investment.
    for (const payout of terms.periodic?.payouts ?? []) {
      scheduler.at(payout.at, () => {
        if (investment.closed) return;
        payout.paid = this.interestPay(investment, Operation.PeriodicPayout, payout.amount);
      });
    }
    scheduler.at(terms.endsAt, () => this.complete(investment));
    return this.records.add(investment);
  }

  /** What closing now would cost. */
  closeFee({ periodic }: FixedInvestment): { reason: FeeReason | null; fee: Decimal } {
    // The order of these tests decides which reason is told. A plan without periodic payouts has
    // neither fee nor reason; otherwise the fee applies once a payout has been made and until
    // feeEndsAt.
    const free = (reason: FeeReason | null) => ({ reason, fee: new Decimal(0) });
    if (!periodic) return free(null);
    if (periodic.fee.isZero()) return free(FeeReason.NoFee);
    if (!periodic.payouts.some(({ paid }) => paid)) return free(FeeReason.NoPayoutYet);
    if (this.exchange.clock.now() >= periodic.feeEndsAt) return free(FeeReason.WaiverPassed);
    return { reason: FeeReason.Applies, fee: periodic.fee };
  }

  running(account: Account, id: unknown): FixedInvestment {
    const investment = this.records.get(account, id);
    return investment.closed ? fail(409, 'This plan is already closed') : investment;
  }

  closeEarly(account: Account, id: unknown, expectedReturn: unknown): void {
    const { clock, ledger } = this.exchange;
    const investment = this.running(account, id);
    const { amount, checkpoints, createdAt, endsAt, periodic, plan } = investment;
    // With exactly five minutes left, closing is still allowed.
    if (endsAt - clock.now() < CLOSING_TIME) fail(409, 'This plan is about to close by itself');
    const { fee } = this.closeFee(investment);
    // With periodic payouts the caller must always name the sum it expects back; otherwise it is
    // checked only if sent. For a deposit of 1000 and a fee of 5 it has to be 995. This comes
    // before end, so a refusal leaves the investment running.
    const isQuoted = periodic !== null || expectedReturn !== undefined;
    if (isQuoted && !amountRead(expectedReturn, 'expectedReturnAmount').eq(amount.minus(fee))) {
      const message = 'The amount to return has changed';
      fail(422, message, {
        code: CODE_BREAKDOWN_CHANGED,
        errors: { expectedReturnAmount: [message] },
      });
    }
    this.end(investment, Result.ClosedEarly, Operation.EarlyClosureRefund);
    // Taken after the deposit has come back to the main balance, so the fee can be paid out of it.
    if (fee.gt(0)) {
      ledger.debit(account, 'main', plan.ticker, fee, investment, Operation.EarlyUnlockFee);
      this.note(investment, Operation.EarlyUnlockFee, fee);
    }
    // Pays for the last checkpoint passed and nothing for the days beyond: with checkpoints at 30
    // and 60 days, closing on day 45 earns the interest of 30. findLast relies on their rising
    // order.
    const reached = checkpoints.findLast(({ days }) => clock.now() >= createdAt + days * DAY);
    if (reached) this.interestPay(investment, Operation.InterestPayment, reached.interest);
  }

  /**
   * The timer also fires for an investment that was closed before its term, hence the check.
   * Periodic plans have had their interest through the payouts, so only the others are paid here.
   */
  private complete(investment: FixedInvestment): void {
    if (investment.closed) return;
    const { interest, periodic } = investment;
    this.end(investment, Result.Completed, Operation.CloseInvestment);
    if (!periodic) this.interestPay(investment, Operation.InterestPayment, interest);
  }

  /** Interest ends with its currency: the time until then earns the full rate. */
  private delistedEnd(): void {
    const { clock } = this.exchange;
    const ended = this.records.list((each) => !each.closed && this.isDelisted(each));
    for (const investment of ended) {
      // The share of the term that has passed, less what was already paid. With 12 for 60 days,
      // after 15 days 3 is earned; if payouts have given 1, 2 is due. If they have given more than
      // was earned, nothing is taken back.
      const { createdAt, endsAt, interest, interestPaid } = investment;
      const earned = interest
        .times(clock.now() - createdAt)
        .div(endsAt - createdAt)
        .toDecimalPlaces(DECIMALS);
      this.end(investment, Result.Completed, Operation.CloseInvestment);
      const due = Decimal.max(earned.minus(interestPaid), 0);
      this.interestPay(investment, Operation.InterestPayment, due);
      this.delistingTell(investment);
    }
  }

  private end(investment: FixedInvestment, result: Result, type: Operation): void {
    this.giveBack(investment, investment.amount);
    this.note(investment, type, investment.amount);
    investment.closed = { at: this.exchange.clock.now(), result };
  }

  private interestPay(investment: FixedInvestment, type: Operation, interest: Decimal) {
    const { account, plan } = investment;
    // The ledger and the log get the converted sum, while interestPaid grows by the unconverted
    // one, which delistedEnd compares with the plan’s interest. The result is returned because
    // open keeps it as the payout’s paid, the mark that closeFee looks for.
    const paid = this.exchange.product(RewardCurrencies).convert(account, plan, interest);
    if (paid.amount.gt(0)) {
      this.exchange.ledger.credit(account, 'main', paid.ticker, paid.amount, investment, type);
      this.note(investment, type, paid.amount, paid.ticker);
    }
    investment.interestPaid = investment.interestPaid.plus(interest);
    return paid;
  }

  private note(of: FixedInvestment, type: Operation, amount: Decimal, ticker = of.plan.ticker) {
    of.operations.push({ type, amount, ticker, at: this.exchange.clock.now() });
  }
}
