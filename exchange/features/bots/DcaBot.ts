import {
  BotDirectionType,
  BotReinvestType,
  BotStatus,
  BotType,
} from '#/shared/api/core/enums/botEnums';
import type { Account } from '../../engine/accounts';
import { Decimal } from '../../engine/decimal';
import type { Exchange } from '../../engine/Exchange';
import { fail, failField } from '../../engine/fail';
import type { Execution } from '../../engine/trading/Order';
import { Bot, SETTINGS_CHANGED } from './Bot';
import {
  boundedRead,
  cyclesRead,
  type DcaTerms,
  dcaCheck,
  dcaInvestment,
  dcaTermsRead,
  FACTOR_DECIMALS,
  priceBelow,
  safetyDepths,
  safetySizes,
  takeProfitPrice,
} from './dcaPlan';
import { type Body, decimalRead, isBlank, reinvestRead, type Venue, ZERO } from './terms';

/** From an initial order to the sale of all that was bought. */
type Cycle = {
  /** The price that the safety orders and the stop loss are measured from. */
  entry: number;
  held: number;
  /** Of what is held, in ticks. */
  average: Decimal;
  /** Money that came in less money that went out, with the fees. */
  result: Decimal;
  /** What manual buys have brought in; it is free once they are sold. */
  added: Decimal;
  /** By the index of the safety order: the money that it has spent, and whether it is done. */
  spent: Decimal[];
  done: Set<number>;
};

/** Buys, buys more as the price falls, and sells all at a profit on the average; then again. */
export class DcaBot extends Bot {
  readonly type = BotType.SpotDca;
  terms: DcaTerms;
  cyclesMost: number | null;
  readonly startPrice: number | null;
  cycle: Cycle | null = null;
  /** The money that a cycle's orders may take. Fewer safety orders leave some of it unused. */
  private capital: Decimal;

  constructor(exchange: Exchange, account: Account, venue: Venue, body: Body) {
    super(exchange, account, venue);
    this.terms = dcaTermsRead(venue, body);
    this.cyclesMost = cyclesRead(body.stopExecution);
    this.startPrice = venue.optionalPriceRead(body.startPrice, 'startPrice');
    this.reinvest = reinvestRead(this.type, body.reinvest);
    this.capital = dcaInvestment(venue, this.terms);
    this.open(this.capital, this.startPrice);
  }

  /** The terms that an edit asks for: all but the orders' sizes may be others. */
  edited(body: Body): DcaTerms {
    this.changeCheck();
    const { cycle, terms: old, venue } = this;
    const maxSafetyOrders = body.maxSafetyOrders ?? old.maxSafetyOrders;
    if (old.maxSafetyOrders === 0 && Number(maxSafetyOrders) > 0) {
      failField('maxSafetyOrders', 'This bot was created without safety orders');
    }
    const { amountMultiplier, initialOrder, safetyOrder } = old;
    const sizes = { amountMultiplier, initialOrder, safetyOrder: safetyOrder.toFixed() };
    const terms = dcaTermsRead(venue, { ...body, ...sizes, maxSafetyOrders });
    if (dcaInvestment(venue, terms).gt(this.capital)) {
      failField('maxSafetyOrders', 'The bot’s funds don’t cover so many safety orders');
    }
    if (cycle && terms.stopLoss && priceBelow(cycle.entry, terms.stopLoss) >= this.desk.price()) {
      failField('stopLoss', 'The price has already fallen farther than this');
    }
    if (cycle) this.passedCheck(cycle, terms);
    return terms;
  }

  /** Moves no money, and trades nothing at once. */
  edit(body: Body): void {
    const terms = this.edited(body);
    const cyclesMost = cyclesRead(body.stopExecution);
    if (cyclesMost !== null && cyclesMost <= this.cycles) {
      failField('stopExecution', `Must be above the ${this.cycles} that are finished`);
    }
    this.reinvest = reinvestRead(this.type, body.reinvest);
    this.terms = terms;
    this.cyclesMost = cyclesMost;
    this.note('edited', SETTINGS_CHANGED);
    this.renew();
  }

  /** The terms with the additions of a request, and what they take from the main balance. */
  increased(body: Body): { investment: Decimal; terms: DcaTerms } {
    this.changeCheck();
    const { terms: old, venue } = this;
    const addition = (field: string, decimals: number) =>
      isBlank(body[field]) || Number(body[field]) === 0
        ? ZERO
        : decimalRead(body[field], field, decimals);
    const initial = addition('initialOrder', venue.moneyDecimals);
    const safety = addition('safetyOrder', venue.moneyDecimals);
    const multiplier = addition('amountMultiplier', FACTOR_DECIMALS);
    if (Decimal.sum(initial, safety, multiplier).isZero())
      failField('initialOrder', 'Enter what to add');
    if (old.maxSafetyOrders === 0 && safety.plus(multiplier).gt(0)) {
      const field = safety.gt(0) ? 'safetyOrder' : 'amountMultiplier';
      failField(field, 'This bot was created without safety orders');
    }
    const terms = dcaCheck(venue, {
      ...old,
      initialOrder: old.initialOrder.plus(initial),
      safetyOrder: old.safetyOrder.plus(safety),
      amountMultiplier: boundedRead(old.amountMultiplier.plus(multiplier), 'amountMultiplier'),
    });
    return { investment: Decimal.max(0, dcaInvestment(venue, terms).minus(this.capital)), terms };
  }

  /** Waiting safety orders grow at once, the initial order with the next cycle. */
  increase(body: Body): void {
    const { investment, terms } = this.increased(body);
    this.fund(investment);
    this.capital = this.capital.plus(investment);
    this.terms = terms;
    this.increaseNote(investment);
    this.renew();
  }

  manualBuy(body: Body): void {
    this.changeCheck();
    const { desk, venue } = this;
    const cycle = this.cycle ?? fail(409, 'The bot hasn’t started yet');
    const amount = venue.moneyRead(body.amount, 'amount');
    const least = new Decimal(venue.market.minTotal);
    if (amount.lt(least)) failField('amount', `Enter at least ${venue.moneyWords(least)}`);
    this.fund(amount);
    cycle.added = cycle.added.plus(amount);
    const spent = venue.moneyWords(amount);
    this.note('manual_buy', {
      en: `Bought for ${spent} by hand`,
      uk: `Куплено вручну на ${spent}`,
      zh: `手动买入 ${spent}`,
    });
    desk.later(() => desk.buy(amount, { role: 'manual', dealt: this.dealt }));
  }

  protected begin(): void {
    const { desk } = this;
    desk.clear();
    const cycle: Cycle = {
      entry: desk.price(),
      held: 0,
      average: ZERO,
      result: ZERO,
      added: ZERO,
      spent: [],
      done: new Set(),
    };
    this.cycle = cycle;
    desk.buy(this.terms.initialOrder, { role: 'initial', dealt: this.dealt });
    if (cycle.held === 0) fail(422, 'The initial order found nothing to buy');
    cycle.entry = cycle.average.round().toNumber();
    this.ladderPlace(cycle);
  }

  private renew(): void {
    const { cycle, desk } = this;
    if (this.status !== BotStatus.Active || !cycle) return;
    desk.later(() => {
      desk.clear();
      this.ladderPlace(cycle);
      this.follow();
    });
  }

  /** Refuses new places for orders that the price has passed already: they would trade at once. */
  private passedCheck(cycle: Cycle, terms: DcaTerms): void {
    const { desk, terms: old } = this;
    const [before, after] = [safetyDepths(old), safetyDepths(terms)];
    const isPassed = after.some(
      (depth, index) =>
        !cycle.done.has(index) &&
        !before[index]?.eq(depth) &&
        desk.crosses(true, priceBelow(cycle.entry, depth)),
    );
    if (isPassed) {
      const steps = ['priceSteps', 'orderMultiplier'] as const;
      const field = steps.find((name) => !terms[name].eq(old[name])) ?? 'maxSafetyOrders';
      failField(field, 'The price has already fallen past one of these orders');
    }
    const price = takeProfitPrice(terms, cycle.average);
    if (!terms.takeProfit.eq(old.takeProfit) && desk.crosses(false, price)) {
      failField('takeProfit', 'The price has already risen farther than this');
    }
  }

  /** The safety orders that some terms leave for the rest of a cycle. */
  safetyLeft(cycle: Cycle, terms: DcaTerms) {
    const { venue } = this;
    const depths = safetyDepths(terms);
    return safetySizes(venue, terms)
      .map((size, index) => {
        const price = priceBelow(cycle.entry, depths[index]!);
        const amount = venue.affordable(price, size.minus(cycle.spent[index] ?? 0));
        return { amount, index, price };
      })
      .filter(({ amount, index }) => amount > 0 && !cycle.done.has(index));
  }

  /** The safety orders that are still to come, and the stop loss. */
  private ladderPlace(cycle: Cycle): void {
    const { desk, terms, venue } = this;
    for (const { amount, index, price } of this.safetyLeft(cycle, terms)) {
      const dealt = (deal: Execution) => {
        const paid = venue.worth(deal.price, deal.amount).plus(deal.fee);
        cycle.spent[index] = paid.plus(cycle.spent[index] ?? 0);
        this.dealt(deal);
      };
      desk.limit(true, price, amount, {
        role: 'safety',
        dealt,
        filled: () => cycle.done.add(index),
      });
    }
    if (terms.stopLoss) {
      desk.alarm(priceBelow(cycle.entry, terms.stopLoss), false, () => this.finish('stop_loss'));
    }
  }

  private readonly dealt = ({ amount, fee, order: { isBuy }, price }: Execution): void => {
    const cycle = this.cycle!;
    const worth = this.venue.worth(price, amount);
    cycle.result = cycle.result.plus(isBuy ? worth.neg() : worth).minus(fee);
    if (isBuy) {
      const before = cycle.average.times(cycle.held);
      cycle.average = before.plus(new Decimal(price).times(amount)).div(cycle.held + amount);
    }
    cycle.held += isBuy ? amount : -amount;
    this.desk.later(() => this.follow());
  };

  /** Keeps one take-profit order for all that is held; when nothing is, the cycle is over. */
  private follow(): void {
    const { desk, terms } = this;
    const cycle = this.cycle!;
    if (cycle.held === 0) {
      this.cycleEnd(cycle);
      return;
    }
    const price = takeProfitPrice(terms, cycle.average);
    desk.cancel(
      (order, role) => role === 'tp' && (order.price !== price || order.left !== cycle.held),
    );
    if (![...desk.open.values()].some(({ role }) => role === 'tp')) {
      desk.limit(false, price, cycle.held, { role: 'tp', dealt: this.dealt });
    }
  }

  private cycleEnd({ added, result }: Cycle): void {
    const { desk, spare } = this;
    desk.clear();
    this.cycles += 1;
    const earned = this.venue.moneyWords(result);
    this.note('cycle_completed', {
      en: `Cycle ${this.cycles} earned ${earned}`,
      uk: `Цикл ${this.cycles} приніс ${earned}`,
      zh: `第 ${this.cycles} 轮盈利 ${earned}`,
    });
    if (this.cycles === this.cyclesMost) {
      this.finish('cycles_completed');
      return;
    }
    spare.money = spare.money.plus(result);
    if (this.reinvest?.mode === BotReinvestType.Hodl) this.hodl(result);
    if (this.reinvest?.mode === BotReinvestType.ReinvestProfit) this.ordersEnlarge(result);
    spare.money = spare.money.plus(added);
    this.begin();
  }

  private ordersEnlarge(profit: Decimal): void {
    const { spare, terms: old, venue } = this;
    const before = dcaInvestment(venue, old);
    const forSafety = before.minus(old.initialOrder);
    const direction = forSafety.isZero() ? BotDirectionType.InitialOrder : this.reinvest?.direction;
    const isInitial = direction !== BotDirectionType.SafetyOrders;
    const isSafety = direction !== BotDirectionType.InitialOrder;
    const growing = Decimal.sum(isInitial ? old.initialOrder : 0, isSafety ? forSafety : 0);
    // Rounding each size on its own must not make their sum grow by more than the profit.
    const slack = new Decimal(10).pow(-venue.moneyDecimals).times(2 * old.maxSafetyOrders);
    const factor = profit.minus(slack).div(growing).plus(1);
    const grown = (size: Decimal) => size.times(factor).toDecimalPlaces(venue.moneyDecimals);
    const terms = {
      ...old,
      initialOrder: isInitial ? grown(old.initialOrder) : old.initialOrder,
      safetyOrder: isSafety ? grown(old.safetyOrder) : old.safetyOrder,
    };
    const more = dcaInvestment(venue, terms).minus(before);
    if (more.lte(0) || more.gt(profit)) return;
    this.terms = terms;
    this.capital = this.capital.plus(more);
    spare.money = spare.money.minus(more);
    const spent = venue.moneyWords(more);
    this.note('reinvested', {
      en: `${spent} went into the orders`,
      uk: `${spent} додано до ордерів`,
      zh: `${spent} 已投入订单`,
    });
  }
}
