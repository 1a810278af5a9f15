/*
 * Remembers, per account and fixed plan, the currency chosen for interest, and turns interest into
 * it at payment. `choose` and `clear` both write through `store`, which refuses while the setting
 * is blocked. `chosen` reads the choice or falls back on the plan's own currency, and `convert`
 * builds on it. The shared state is one map per account, which `of` hands out itself and not as a
 * copy.
 */
import type { EarnRewardCurrencyEditBlockedReason } from '#/shared/api/core/enums/earnEnums';
import type { Account } from '../../engine/accounts';
import type { Decimal } from '../../engine/decimal';
import type { Exchange } from '../../engine/Exchange';
import { fail, failField } from '../../engine/fail';
import { Conversions } from '../convert/Conversions';
import { DECIMALS, type FixedPlan } from './plans';
import { planIsOffered } from './principal';

export const REWARD_LIMITS = { ticker: 'USDT', minAmount: '1', maxAmount: '50000' };

type Setting = { ticker?: string; blockedBy?: EarnRewardCurrencyEditBlockedReason | null };

/** The currency in which an account has a fixed plan's interest paid. */
export class RewardCurrencies {
  /**
   * Made once at construction, so a later delisting doesn't shorten it. `convert` asks again at
   * payment.
   */
  readonly tickers: string[];
  private readonly settings = new Map<Account, Map<FixedPlan, Setting>>();

  constructor(private readonly exchange: Exchange) {
    this.tickers = exchange.currencies
      .filter(({ delistedAt, kind }) => (kind === 'coin' || kind === 'stable') && !delistedAt)
      .map(({ ticker }) => ticker);
  }

  of(account: Account): Map<FixedPlan, Setting> {
    const settings = this.settings.get(account) ?? new Map();
    // Stored even when just made, so that what a caller sets in the returned map is kept.
    this.settings.set(account, settings);
    return settings;
  }

  /** `interest` is that of the account's running investment in the plan, if there is one. */
  choose(account: Account, plan: FixedPlan, choice: unknown, interest?: Decimal): void {
    const ticker =
      this.tickers.find((each) => each === choice) ??
      failField('rewardCurrencyTicker', 'Interest can’t be paid in this currency');
    const { maxAmount, minAmount } = REWARD_LIMITS;
    // Without a running investment `worth` is undefined, both comparisons are too, and the choice
    // passes. The limits themselves are allowed: exactly 1 or 50000 passes.
    const worth = interest?.times(this.exchange.markets.rate(plan.ticker));
    if (worth?.lt(minAmount) || worth?.gt(maxAmount)) {
      fail(422, `The interest must be worth between ${minAmount} and ${maxAmount} USDT`);
    }
    this.store(account, plan, { ticker });
  }

  clear(account: Account, plan: FixedPlan): void {
    this.store(account, plan, {});
  }

  /** What the account has chosen for the plan. */
  chosen(account: Account, plan: FixedPlan): string {
    return this.of(account).get(plan)?.ticker ?? plan.ticker;
  }

  /** Interest as it is paid now. What is too little to convert stays in the plan's currency. */
  convert(account: Account, plan: FixedPlan, interest: Decimal) {
    const own = { amount: interest, ticker: plan.ticker };
    const ticker = this.chosen(account, plan);
    if (ticker === plan.ticker || !planIsOffered(this.exchange, { ticker })) return own;
    const price = this.exchange.product(Conversions).price(plan.ticker, ticker);
    const amount = interest.times(price).toDecimalPlaces(DECIMALS);
    // At 8 decimals, 0.0001 × 0.00001 = 0.000000001 becomes 0, and the interest is then paid
    // unconverted.
    return amount.isZero() ? own : { amount, ticker };
  }

  private store(account: Account, plan: FixedPlan, setting: Setting): void {
    const settings = this.of(account);
    if (settings.get(plan)?.blockedBy) fail(409, 'The reward currency can’t be changed right now');
    // Replaces the whole setting, so `clear` leaves an empty entry rather than none.
    settings.set(plan, setting);
  }
}
