/*
 * Runs the life of a strategy and moves its money between the `main` and `bots` wallets. A launch
 * is checked, funded and recorded, then a scheduled callback makes it active and starts its looks
 * at the market; a stop closes the position at once and pays out in a second callback. Deposits,
 * claims and withdrawals share one gate that needs an active strategy. Reading a strategy first
 * fills a take-profit or stop-loss that the price has passed, so a read can change balances.
 */
import type {
  CognaraFundMovementStatus,
  CognaraRisk,
  CognaraStopReason,
} from '#/features/cognara/core/api/cognaraEnums';
import type { Account } from '../../engine/accounts';
import { SECOND } from '../../engine/clock';
import { Decimal } from '../../engine/decimal';
import type { Exchange } from '../../engine/Exchange';
import { fail, failField } from '../../engine/fail';
import { amountRead } from '../../engine/ledger';
import { Records } from '../../engine/records';
import { rightRequire } from '../../engine/rights';
import { LEVERAGES, MIN_CAPITAL, type Offer, RISK_MAX_LEVERAGE } from './Offers';
import { ASSET, DECIMALS, Strategy } from './Strategy';

export const SLOTS = 3;
/** How long a strategy is activating, and how long stopping. */
const CHANGE_TIME = 3 * SECOND;
/** A strategy that has lost all but this share of its floor is stopped. */
const RISK_LIMIT = 0.5;

type Profile = {
  risk: CognaraRisk;
  acceptedTerms?: number;
  nextMovement?: CognaraFundMovementStatus;
};

type Launch = { allocatedCapital?: unknown; leverage?: unknown; reinvestMode?: unknown };

/**
 * Finer amounts are refused, not rounded: 100.001 fails, 100.01 passes.
 */
function centsRead(value: unknown, field = 'amount'): Decimal {
  const amount = amountRead(value, field);
  return amount.decimalPlaces() > DECIMALS
    ? failField(field, `Use at most ${DECIMALS} decimals`)
    : amount;
}

/** Everybody's strategies, and the money that moves into and out of them. */
export class Strategies {
  readonly records = new Records<Strategy>();
  /**
   * An account must have accepted exactly this number to launch. Raising it makes earlier
   * acceptances void, and an account that never accepted has `undefined`, which doesn't match
   * either.
   */
  termsVersion = 2;
  isUnderMaintenance = false;
  private readonly profiles = new Map<Account, Profile>();
  private lastId = 0;

  constructor(private readonly exchange: Exchange) {}

  /**
   * The default is stored on first use, so callers may change the returned object and the change
   * lasts.
   */
  profile(account: Account): Profile {
    const profile = this.profiles.get(account) ?? { risk: 'medium' };
    this.profiles.set(account, profile);
    return profile;
  }

  /** The newest first, with what the price has triggered since their last look. */
  of(account: Account): Strategy[] {
    return this.records.of(account).map((strategy) => this.caughtUp(strategy));
  }

  get(account: Account, id: unknown): Strategy {
    return this.caughtUp(this.records.get(account, id));
  }

  /**
   * Strategies that are activating or stopping count as live too, so they still take up a slot.
   */
  live(account: Account): Strategy[] {
    return this.of(account).filter(({ isLive }) => isLive);
  }

  freeCapital(account: Account): Decimal {
    const { deposits, ledger } = this.exchange;
    const { available } = ledger.holding(account, 'main', ASSET);
    return Decimal.max(available.minus(deposits.pendingAmount(account, ASSET)), 0).toDecimalPlaces(
      DECIMALS,
    );
  }

  /**
   * With a capital of 500 and a floor of 100 this gives 400. It is 0 while a position is open, and
   * also when losses have brought the capital below the floor.
   */
  withdrawable({ capital, position, state, terms }: Strategy): Decimal {
    return Decimal.max(state === 'active' && !position ? capital.minus(terms.floor) : 0, 0);
  }

  activate(account: Account, { card, plan }: Offer, launch: Launch): Strategy {
    const { clock, scheduler } = this.exchange;
    const { acceptedTerms, risk } = this.profile(account);
    rightRequire(account, 'collateralEnabled');
    if (acceptedTerms !== this.termsVersion)
      fail(403, 'Accept the current terms to launch a strategy', { code: 'terms_not_accepted' });
    if (this.live(account).length >= SLOTS) fail(409, `You can run ${SLOTS} strategies at once`);
    const amount = centsRead(launch.allocatedCapital, 'allocatedCapital');
    // Becomes part of the strategy's terms, so the same figure later limits withdrawals and sets
    // the point of the risk stop.
    const floor = Decimal.max(MIN_CAPITAL, card.minCapital ?? 0);
    if (amount.lt(floor)) failField('allocatedCapital', `The least budget is ${floor} ${ASSET}`);
    // Must be a listed number and within the account's risk level. At medium risk, 10 fails
    // because the cap is 5, and 4 fails because it isn't listed; the string '2' fails the strict
    // comparison.
    const leverage =
      LEVERAGES.find((each) => each === launch.leverage && each <= RISK_MAX_LEVERAGE[risk]) ??
      failField('leverage', 'Your risk level doesn’t allow this leverage');

    const strategy = new Strategy(
      `s${this.lastId + 1}`,
      { account, floor, leverage, plan, risk },
      this.exchange,
    );
    // Comes after every check and before the id is used up and the record added, so a transfer
    // that throws leaves no strategy behind.
    this.fund(strategy, amount);
    this.lastId += 1;
    strategy.isReinvesting = launch.reinvestMode === true;
    // A strategy can be stopped while it is still activating. Without the state check this
    // callback would then set it back to active and let it trade during its stop.
    scheduler.after(CHANGE_TIME, () => {
      if (strategy.state !== 'activating') return;
      strategy.state = 'active';
      strategy.activatedAt = clock.now();
      this.follow(strategy);
    });
    return this.records.add(strategy);
  }

  follow(strategy: Strategy): void {
    // Runs after each look, when a fill may have just lowered the capital. With a floor of 100, a
    // capital of 49.99 is stopped and 50 is not; unclaimed profit and the open position's result
    // don't count.
    strategy.follow(() => {
      if (strategy.capital.lt(strategy.terms.floor.times(RISK_LIMIT)))
        this.stop(strategy, 'risk_limit');
    });
  }

  /** Closes the position at once; all that is left returns a moment later. */
  stop(strategy: Strategy, reason: CognaraStopReason): void {
    const { clock, scheduler } = this.exchange;
    if (!strategy.isLive || strategy.state === 'stopping')
      fail(409, 'This strategy has already been stopped');
    // Ends the looks first, so none can open a new position before the payout.
    strategy.rest();
    strategy.close(strategy.price(), 'stop');
    strategy.state = 'stopping';
    strategy.stopReason = reason;
    scheduler.after(CHANGE_TIME, () => {
      // The sum is taken when the callback runs. Nothing changes it in the meantime, because
      // movements are refused in this state and no position is left. Zeroing both parts afterwards
      // keeps `capital + profit` equal to the strategy's share of `bots`.
      this.payOut(strategy, strategy.capital.plus(strategy.profit));
      strategy.capital = new Decimal(0);
      strategy.profit = new Decimal(0);
      strategy.state = 'stopped';
      strategy.stoppedAt = clock.now();
    });
  }

  reinvestSet(strategy: Strategy, isOn: unknown): void {
    this.activeRequire(strategy);
    strategy.isReinvesting =
      typeof isOn === 'boolean' ? isOn : failField('enabled', 'Choose on or off');
  }

  increase(strategy: Strategy, value: unknown) {
    const amount = centsRead(value);
    rightRequire(strategy.account, 'collateralEnabled');
    return this.movement(strategy, () => this.fund(strategy, amount));
  }

  claim(strategy: Strategy, value: unknown) {
    const amount = centsRead(value);
    // The limit is checked inside the move, so a movement set to fail reports `failed` without
    // looking at the profit. An unreadable amount is refused before that and leaves the set status
    // unused.
    return this.movement(strategy, () => {
      if (amount.gt(strategy.profit))
        failField('amount', `You can claim ${strategy.profit} ${ASSET}`);
      this.payOut(strategy, amount);
      strategy.profit = strategy.profit.minus(amount);
    });
  }

  withdraw(strategy: Strategy, value: unknown) {
    const amount = centsRead(value);
    return this.movement(strategy, () => {
      if (strategy.position)
        fail(409, 'You can’t withdraw while a position is open', { code: 'position_open' });
      if (amount.gt(this.withdrawable(strategy)))
        failField('amount', `${strategy.terms.floor} ${ASSET} must stay in the strategy`);
      // Money moves before the capital is lowered, so a transfer that throws leaves the strategy's
      // figures as they were.
      this.payOut(strategy, amount);
      strategy.capital = strategy.capital.minus(amount);
    });
  }

  private caughtUp(strategy: Strategy): Strategy {
    strategy.protect();
    return strategy;
  }

  private activeRequire({ state }: Strategy): void {
    if (state !== 'active') fail(409, 'This strategy isn’t running');
  }

  private movement(strategy: Strategy, move: () => void) {
    this.activeRequire(strategy);
    const profile = this.profile(strategy.account);
    // A status set on the profile holds for one movement and is cleared before the move, even if
    // that then throws. Only `failed` keeps the money in place; with another status the move runs
    // and the status is just reported.
    const status = profile.nextMovement ?? 'completed';
    profile.nextMovement = undefined;
    if (status !== 'failed') move();
    return { status };
  }

  private fund(strategy: Strategy, amount: Decimal): void {
    const { account } = strategy;
    this.exchange.transfers.make({
      account,
      from: 'main',
      to: 'bots',
      ticker: ASSET,
      amount,
      product: strategy,
    });
    // `invested` grows only here and isn't lowered by withdrawals, unlike `capital`.
    strategy.capital = strategy.capital.plus(amount);
    strategy.invested = strategy.invested.plus(amount);
  }

  private payOut(strategy: Strategy, amount: Decimal): void {
    // Nothing may be left after a total loss, and then no transfer is made.
    if (amount.isZero()) return;
    const { account } = strategy;
    this.exchange.transfers.make({
      account,
      from: 'bots',
      to: 'main',
      ticker: ASSET,
      amount,
      product: strategy,
    });
  }
}
