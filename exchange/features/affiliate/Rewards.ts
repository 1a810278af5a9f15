import type { Account } from '../../engine/accounts';
import { DAY } from '../../engine/clock';
import { Decimal } from '../../engine/decimal';
import type { Exchange } from '../../engine/Exchange';
import { type Invitation, Invitations } from '../../engine/invitations';
import type { Deposit } from '../../engine/money/Deposits';
import { Records } from '../../engine/records';
import { Signal } from '../../engine/signal';
import type { Execution } from '../../engine/trading/Order';
import { KxtProgramme } from '../kxt/KxtProgramme';
import { Verifications } from '../verification/Verifications';

export const STABLE = 'USDT';
const REFERRAL_PERCENT = 40;
/** In the stable coin: for less than this nobody has to wait before they delete their account. */
const REWARD_KEPT = 1;

/** What one fill of an invited user has earned the inviter. Worth and volume are in the stable coin. */
export type Accrual = {
  at: number;
  ticker: string;
  amount: Decimal;
  worth: Decimal;
  volume: Decimal;
};

/** An affiliate's share, a referrer's, or what comes back to the invited user. */
type RewardKind = 'bonus' | 'referral' | 'discount';

type Owed = { account: Account; kind: RewardKind; amounts: Map<string, Decimal>; worth: Decimal };

/** One day's rewards of one kind, with a deposit for each currency. */
type Payout = Pick<Owed, 'account' | 'kind' | 'worth'> & {
  id: number;
  createdAt: number;
  deposits: Deposit[];
};

export function accrualsSum(accruals: Accrual[], figure: 'worth' | 'volume'): Decimal {
  return accruals.reduce((sum, accrual) => sum.plus(accrual[figure]), new Decimal(0));
}

/** An amount of the stable coin as answers tell it. */
export function stableText(amount: Decimal): string {
  return amount.toDecimalPlaces(8).toFixed();
}

/** The shares of invited users' fees: they accrue with each fill and are paid at midnight UTC. */
export class Rewards {
  readonly payouts = new Records<Payout>();
  /** A day with fills of invited users is over, and has been paid. */
  readonly dayClosed = new Signal<void>();
  private readonly invitations: Invitations;
  private readonly accruals = new Map<Invitation, Accrual[]>();
  /** By the midnight at which they are paid. */
  private readonly owed = new Map<number, Owed[]>();
  private lastId = 7000;

  constructor(private readonly exchange: Exchange) {
    this.invitations = exchange.product(Invitations);
    this.invitations.isVerified = (account) => exchange.product(Verifications).isVerified(account);
    exchange.trading.executed.listen((execution) => this.executionHear(execution));
  }

  /** The share of a referral's fees that an account earns now. */
  referralRate(account: Account): Decimal {
    const held = this.exchange.product(KxtProgramme).holdingLevel(account);
    return new Decimal(held?.referralRate ?? REFERRAL_PERCENT).div(100);
  }

  /** The oldest first. */
  of(invitation: Invitation): Accrual[] {
    return this.accruals.get(invitation) ?? [];
  }

  /** What the coming midnight pays so far. */
  next(account: Account, kind: RewardKind): { at: number; worth: Decimal } {
    const at = this.midnight();
    return { at, worth: this.owedFind(at, account, kind)?.worth ?? new Decimal(0) };
  }

  owes(account: Account): string | undefined {
    const due = this.owed.get(this.midnight())?.filter((each) => each.account === account) ?? [];
    return Decimal.sum(0, ...due.map(({ worth }) => worth)).gte(REWARD_KEPT)
      ? 'Today’s rewards for your friends’ trades are paid at midnight UTC. Then try again.'
      : undefined;
  }

  /** An invited user has paid a fee for a volume, which is in the stable coin. */
  accrue(invitation: Invitation, ticker: string, fee: Decimal, volume: Decimal): void {
    const { account, campaign, inviter } = invitation;
    const rate = this.rateOf(ticker);
    const amount = fee.times(campaign?.bonus ?? this.referralRate(inviter));
    const at = this.exchange.clock.now();
    const accruals = this.of(invitation);
    accruals.push({ at, ticker, amount, worth: amount.times(rate), volume });
    this.accruals.set(invitation, accruals);
    this.owe(inviter, campaign ? 'bonus' : 'referral', ticker, amount, rate);
    const discount = fee.times(this.invitations.discountOf(invitation));
    if (discount.gt(0)) this.owe(account, 'discount', ticker, discount, rate);
  }

  private executionHear({ amount, fee, order, price }: Execution): void {
    const invitation = this.invitations.of(order.account);
    if (!invitation) return;
    const { isBuy, market, mode, owner } = order;
    const money = this.exchange.trading.collateral.money(market, price, amount);
    const volume = money.times(this.rateOf(market.money));
    // Practice money has no rate, and earns nothing.
    if (volume.isZero()) return;
    const isPaidInStock = mode === 'spot' && isBuy && !owner;
    this.accrue(invitation, isPaidInStock ? market.stock : market.money, fee, volume);
  }

  private owe(account: Account, kind: RewardKind, ticker: string, amount: Decimal, rate: string) {
    const at = this.midnight();
    if (!this.owed.has(at)) {
      this.owed.set(at, []);
      this.exchange.scheduler.at(at, () => this.dayClose(at));
    }
    let owed = this.owedFind(at, account, kind);
    if (!owed) {
      owed = { account, kind, amounts: new Map(), worth: new Decimal(0) };
      this.owed.get(at)!.push(owed);
    }
    owed.amounts.set(ticker, amount.plus(owed.amounts.get(ticker) ?? 0));
    owed.worth = owed.worth.plus(amount.times(rate));
  }

  private dayClose(at: number): void {
    const due = this.owed.get(at)!;
    this.owed.delete(at);
    for (const owed of due) this.pay(owed);
    this.dayClosed.emit();
  }

  private pay({ account, amounts, kind, worth }: Owed): void {
    const { clock, deposits } = this.exchange;
    const type = kind === 'referral' ? 'referralReward' : 'affiliateReward';
    const credited = [...amounts].flatMap(
      ([ticker, amount]) => deposits.creditShare({ account, ticker, amount, type }) ?? [],
    );
    if (credited.length === 0) return;
    const id = ++this.lastId;
    this.payouts.add({ id, account, kind, worth, createdAt: clock.now(), deposits: credited });
  }

  private owedFind(at: number, account: Account, kind: RewardKind): Owed | undefined {
    return this.owed.get(at)?.find((each) => each.account === account && each.kind === kind);
  }

  private midnight(): number {
    return (Math.floor(this.exchange.clock.now() / DAY) + 1) * DAY;
  }

  private rateOf(ticker: string): string {
    return ticker === STABLE ? '1' : this.exchange.markets.rate(ticker);
  }
}
