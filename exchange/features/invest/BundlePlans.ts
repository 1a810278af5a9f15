/*
 * Buys a fixed basket of currencies on a schedule, paid in USDT from the main balance. `create`
 * and `update` turn a request body into checked settings and hand them to the inherited
 * scheduling, which calls `purchase` whenever one is due. A purchase divides its amount with
 * `split`, records itself on the plan even when it fails, and moves money only if the whole basket
 * can be bought. `holdings` adds those records up again, so there is no separate running total to
 * keep in step.
 */
import { randomUUID } from 'node:crypto';
import type { BundleTransaction } from '#/features/bundles/core/api/bundlePlans';
import type { Account } from '../../engine/accounts';
import type { Decimal } from '../../engine/decimal';
import { failField } from '../../engine/fail';
import { moneyRead } from '../../engine/money/Movements';
import { bookReceive } from '../convert/bookPrices';
import { convertibles } from '../convert/Conversions';
import { PRESETS, type Preset } from './presets';
import {
  AMOUNT_DECIMALS,
  type Body,
  nameRead,
  type Outcome,
  type RecurringPlan,
  RecurringPlans,
  type Result,
  sum,
} from './RecurringPlans';
import type { Interval } from './schedule';

export const QUOTE_CURRENCY = 'USDT';
/**
 * In USDT and inclusive: 50 is accepted, 49.99 isn't.
 */
const AMOUNT_MIN = 50;

type Part = { ticker: string; amount: Decimal; paid: Decimal };

export type BundlePurchase = {
  kind: 'bundle';
  id: string;
  planId: string;
  createdAt: number;
  amount: Decimal;
  /**
   * Null once bought, `funds` when the balance was short, `tooLarge` when it wasn't but `split`
   * came back empty.
   */
  failure: BundleTransaction['reason'];
  /** None of a failed one. */
  parts: Part[];
};

export type Plan = RecurringPlan & {
  name: string;
  preset: Preset;
  amount: Decimal;
  /** The oldest first. */
  purchases: BundlePurchase[];
};

/** Plans that buy a whole basket from the main balance, or nothing of it. */
export class BundlePlans extends RecurringPlans<Plan> {
  protected readonly route = 'korvex://bundles';
  protected readonly intervals: Interval[] = ['1h', '2h', '4h', '12h', '1d', '1w', '1mo'];

  /** Those of which each currency can still be bought. */
  presets(): Preset[] {
    const left = new Set(convertibles(this.exchange).map(({ ticker }) => ticker));
    return PRESETS.filter(({ shares }) => Object.keys(shares).every((each) => left.has(each)));
  }

  /**
   * The balance has to cover one purchase only, and nothing is debited yet; each later purchase
   * checks the balance again.
   */
  create(account: Account, body: Body, timeZone?: string): Plan {
    this.openCheck(account);
    const preset =
      this.presets().find(({ id }) => id === body.bundleId) ??
      failField('bundleId', 'No such bundle');
    const settings = this.settingsRead(body, timeZone);
    // `nameRead` trims, so a name of spaces comes back empty, and `||` rather than `??` lets the
    // bundle's title replace it.
    const name = nameRead(body.name) || preset.title[account.language];
    this.coverCheck(account, 'main', QUOTE_CURRENCY, settings.amount);
    return this.open(account, { ...settings, name, preset, purchases: [] });
  }

  /**
   * The body has to carry the amount, interval and start again, as each is read anew. A name or
   * bundle in it is ignored, and past purchases keep their own amounts.
   */
  update(plan: Plan, body: Body, timeZone: string): void {
    this.changeableCheck(plan);
    this.change(plan, this.settingsRead(body, timeZone));
  }

  /** What the plan has bought of each currency, in the basket's order. */
  holdings(plan: Plan): (Part & Result)[] {
    const parts = plan.purchases.flatMap((purchase) => purchase.parts);
    // Otherwise a plan that has bought nothing would list its whole basket with zeros.
    if (parts.length === 0) return [];
    return this.tickersBought(plan).map((ticker) => {
      const own = parts.filter((part) => part.ticker === ticker);
      const amount = sum(own.map((part) => part.amount));
      const paid = sum(own.map((part) => part.paid));
      return { ticker, amount, paid, worth: this.worth(plan, ticker, amount) };
    });
  }

  /**
   * The order of the keys matters: holdings are listed in it, and `split` gives what is left to
   * the last one.
   */
  protected tickersBought({ preset }: Plan): string[] {
    return Object.keys(preset.shares);
  }

  protected tickerPaid(): string {
    return QUOTE_CURRENCY;
  }

  protected purchase(plan: Plan): Outcome {
    const { clock, ledger } = this.exchange;
    const { account, amount } = plan;
    const isCovered = this.isCovered(account, 'main', QUOTE_CURRENCY, amount);
    const parts = isCovered ? this.split(plan) : [];
    const isBought = parts.length > 0;
    const purchase: BundlePurchase = {
      kind: 'bundle',
      id: randomUUID(),
      planId: plan.id,
      createdAt: clock.now(),
      amount,
      failure: isBought ? null : isCovered ? 'tooLarge' : 'funds',
      parts,
    };
    plan.purchases.push(purchase);
    // Only `short` counts towards the shortfalls that pause a plan; `skipped` sets that count back
    // to zero.
    if (!isCovered) return 'short';
    if (!isBought) return 'skipped';
    ledger.whole(() => {
      ledger.debit(account, 'main', QUOTE_CURRENCY, amount, purchase);
      for (const part of parts) {
        ledger.credit(account, 'main', part.ticker, part.amount, purchase);
      }
    });
    return 'bought';
  }

  /**
   * The last currency gets what cutting the others' shares has left over. All are bought, or none.
   */
  private split({ amount, preset }: Plan): Part[] {
    const { markets } = this.exchange;
    let rest = amount;
    // With shares of 50, 30 and 20, an amount of 75 pays 37.5 and 22.5, and the last currency
    // takes the remaining 15. So the parts add up to exactly what `purchase` debits. Each entry is
    // a list of one part or none, which lets a currency that can't be bought show as an empty
    // list.
    const parts = Object.entries(preset.shares).map(([ticker, share], index, { length }) => {
      const paid =
        index === length - 1 ? rest : amount.times(share).div(100).toDecimalPlaces(AMOUNT_DECIMALS);
      rest = rest.minus(paid);
      const booked = bookReceive(markets, QUOTE_CURRENCY, ticker, paid);
      // At a rate of 100, paying 50 is exactly 0.5. A booked 0.4996 is within 0.1% of that and
      // counts as 0.5, while a booked 0.49 stays 0.49.
      const bought = booked && this.fair(paid.div(markets.rate(ticker)), booked);
      return bought ? [{ ticker, paid, amount: bought.toDecimalPlaces(AMOUNT_DECIMALS) }] : [];
    });
    return parts.every(({ length }) => length > 0) ? parts.flat() : [];
  }

  private settingsRead(body: Body, timeZone?: string) {
    const { amount } = moneyRead(this.exchange.currencies, QUOTE_CURRENCY, body.amount);
    if (amount.lt(AMOUNT_MIN)) {
      failField('amount', `The minimum is ${AMOUNT_MIN} ${QUOTE_CURRENCY}`);
    }
    return { amount, ...this.scheduleRead(body, timeZone) };
  }
}
