import { randomUUID } from 'node:crypto';
import type { AutoInvestFailureReason } from '#/features/autoInvest/core/api/autoInvestPlans';
import type { Account } from '../../engine/accounts';
import type { Currency } from '../../engine/currencies';
import { Decimal } from '../../engine/decimal';
import { failField } from '../../engine/fail';
import { moneyRead } from '../../engine/money/Movements';
import { CreditLines } from '../borrow/creditLines';
import { bookGive, bookReceive } from '../convert/bookPrices';
import { convertibles, tooMuchRefuse } from '../convert/Conversions';
import {
  type Body,
  nameRead,
  type Outcome,
  type PlanWallet,
  type RecurringPlan,
  RecurringPlans,
  type Result,
  sum,
} from './RecurringPlans';
import type { Interval } from './schedule';

export const PRICE_DIGITS = 12;

/** What each purchase is to be. */
type Order = { give: Currency; receive: Currency; amount: Decimal; direction: 'from' | 'to' };

export type AutoInvestPurchase = {
  kind: 'autoInvest';
  id: string;
  createdAt: number;
  failure: AutoInvestFailureReason | null;
  give: Decimal;
  receive: Decimal;
  /** Of the currency bought, in the currency paid. */
  price: Decimal;
  /** In USDT, at its time. */
  paid: Decimal;
};

export type Plan = RecurringPlan &
  Order & {
    name: string;
    lowerPrice: Decimal | null;
    upperPrice: Decimal | null;
    iterations: number | null;
    source: PlanWallet;
    destination: PlanWallet;
    /** The oldest first. */
    purchases: AutoInvestPurchase[];
    completedCount: number;
  };

function positiveRead(body: Body, field: string, form: RegExp, message: string): Decimal | null {
  const value = body[field];
  if (value === undefined || value === null) return null;
  const number = form.test(String(value)) ? new Decimal(String(value)) : null;
  return number?.gt(0) ? number : failField(field, message);
}

function limitsRead(body: Body) {
  const priceRead = (field: string) =>
    positiveRead(body, field, /^\d{1,15}(\.\d{1,18})?$/, 'Enter a price above zero');
  const lowerPrice = priceRead('lowerPrice');
  const upperPrice = priceRead('upperPrice');
  if (upperPrice && lowerPrice?.gt(upperPrice)) {
    failField('lowerPrice', 'The lowest price can’t be above the highest');
  }
  const count = positiveRead(body, 'iterationsNum', /^\d{1,6}$/, 'Enter a number of purchases');
  return { lowerPrice, upperPrice, iterations: count?.toNumber() ?? null };
}

function walletRead(body: Body, field: string): PlanWallet {
  const wallet = body[field] ?? 'spot';
  return wallet === 'main' || wallet === 'spot' ? wallet : failField(field, 'No such balance');
}

export function completedOf({ purchases }: Plan): AutoInvestPurchase[] {
  return purchases.filter(({ failure }) => !failure);
}

/** Plans that buy one currency with another, at the market's rate and without a fee. */
export class AutoInvestPlans extends RecurringPlans<Plan> {
  protected readonly route = 'korvex://auto-invest/overview';
  protected readonly intervals: Interval[] = ['1m', '1h', '4h', '12h', '1d', '1w', '1mo'];

  create(account: Account, body: Body, timeZone?: string): Plan {
    this.openCheck(account);
    const settings = this.settingsRead(body, timeZone);
    const source = walletRead(body, 'balanceSource');
    const destination = walletRead(body, 'balanceDestination');
    this.coverCheck(account, source, settings.give.ticker, this.quote(settings).give);
    return this.open(account, {
      ...settings,
      source,
      destination,
      purchases: [],
      completedCount: 0,
    });
  }

  /** Never changes the status; the pair stays too, since the plan's figures are about it. */
  update(plan: Plan, body: Body, timeZone: string): void {
    this.changeableCheck(plan);
    const settings = this.settingsRead(body, timeZone);
    if (settings.give !== plan.give || settings.receive !== plan.receive) {
      failField('receiveCurrency', 'Start a new plan for other currencies');
    }
    if (settings.iterations !== null && settings.iterations <= plan.completedCount) {
      failField(
        'iterationsNum',
        `Enter more than the ${plan.completedCount} purchases made so far`,
      );
    }
    this.change(plan, settings);
  }

  price({ give, receive }: Pick<Order, 'give' | 'receive'>): Decimal {
    const { markets } = this.exchange;
    const price = new Decimal(markets.rate(receive.ticker)).div(markets.rate(give.ticker));
    return price.toSignificantDigits(PRICE_DIGITS);
  }

  result(plan: Plan, purchases = completedOf(plan)): Result {
    const bought = sum(purchases.map(({ receive }) => receive));
    return {
      paid: sum(purchases.map(({ paid }) => paid)),
      worth: this.worth(plan, plan.receive.ticker, bought),
    };
  }

  protected tickersBought({ receive }: Plan): string[] {
    return [receive.ticker];
  }

  protected tickerPaid({ give }: Plan): string {
    return give.ticker;
  }

  protected purchase(plan: Plan): Outcome {
    const { clock, ledger, markets } = this.exchange;
    const { account, give, receive } = plan;
    const { isOffered, ...quote } = this.quote(plan);
    const purchase: AutoInvestPurchase = {
      ...quote,
      kind: 'autoInvest',
      id: randomUUID(),
      createdAt: clock.now(),
      failure: isOffered ? this.failureOf(plan, quote) : 'tooLarge',
      paid: quote.give.times(markets.rate(give.ticker)),
    };
    plan.purchases.push(purchase);
    if (purchase.failure) return purchase.failure === 'funds' ? 'short' : 'skipped';
    ledger.whole(() => {
      ledger.debit(account, plan.source, give.ticker, quote.give, purchase);
      ledger.credit(account, plan.destination, receive.ticker, quote.receive, purchase);
    });
    plan.completedCount += 1;
    return plan.completedCount === plan.iterations ? 'last' : 'bought';
  }

  private failureOf(
    plan: Plan,
    { give, price, receive }: Pick<AutoInvestPurchase, 'give' | 'price' | 'receive'>,
  ): AutoInvestFailureReason | null {
    if (plan.upperPrice?.lt(price)) return 'priceAbove';
    if (plan.lowerPrice?.gt(price)) return 'priceBelow';
    if (give.isZero() || receive.isZero()) return 'tooSmall';
    const { account, destination, source } = plan;
    const { ticker } = plan.give;
    // What leaves the spot balance may back a credit line.
    const left = { wallet: source, ticker, amount: give.neg() };
    const isBacked =
      destination === 'spot' || this.exchange.product(CreditLines).isBacked(account, [left]);
    return isBacked && this.isCovered(account, source, ticker, give) ? null : 'funds';
  }

  /** Amounts are cut. Only a part of a cent is paid in full: cutting it would give coins away. */
  private quote(order: Order) {
    const { amount, direction, give, receive } = order;
    const { markets } = this.exchange;
    const last = this.price(order);
    const pair = [give.ticker, receive.ticker] as const;
    const priceOf = (paid: Decimal, bought: Decimal) =>
      paid.div(bought).toSignificantDigits(PRICE_DIGITS);
    const booked = (direction === 'from' ? bookReceive : bookGive)(markets, ...pair, amount);
    const isOffered = booked !== undefined;
    if (direction === 'from') {
      const bought = this.fair(amount.div(last), booked);
      const price = priceOf(amount, bought);
      const received = bought.toDecimalPlaces(receive.precision);
      return { isOffered, price, give: amount, receive: received };
    }
    const paid = this.fair(amount.times(last), booked);
    const rounding = give.kind === 'fiat' ? Decimal.ROUND_UP : Decimal.ROUND_DOWN;
    const cost = paid.toDecimalPlaces(give.precision, rounding);
    return { isOffered, price: priceOf(paid, amount), give: cost, receive: amount };
  }

  private settingsRead(body: Body, timeZone?: string) {
    const { currencies } = this.exchange;
    const currencyRead = (field: string) =>
      convertibles(this.exchange).find(({ ticker }) => ticker === body[field]) ??
      failField(field, 'Auto-Invest doesn’t support this currency');
    const give = currencyRead('giveCurrency');
    const receive = currencyRead('receiveCurrency');
    if (give === receive) failField('receiveCurrency', 'Choose another currency');
    if (give.kind === 'fiat' && receive.kind === 'fiat') {
      failField('receiveCurrency', 'One of the two currencies must be a cryptocurrency');
    }
    const { direction } = body;
    if (direction !== 'from' && direction !== 'to') failField('direction', 'Choose a side');
    const { ticker } = direction === 'from' ? give : receive;
    const { amount } = moneyRead(currencies, ticker, body.amount);
    const order: Order = { give, receive, amount, direction };
    const quote = this.quote(order);
    if (!quote.isOffered) tooMuchRefuse();
    if (quote.give.isZero() || quote.receive.isZero()) {
      failField('amount', 'This amount is too small');
    }
    const schedule = this.scheduleRead(body, timeZone);
    return { ...order, ...limitsRead(body), ...schedule, name: nameRead(body.name) };
  }
}
