import type {
  CognaraRisk,
  CognaraSignalEventType,
  CognaraStopReason,
  CognaraStrategyState,
} from '#/features/cognara/core/api/cognaraEnums';
import type { CognaraOrder, CognaraSignal } from '#/features/cognara/core/api/cognaraStrategies';
import type { Account } from '../../engine/accounts';
import { Decimal } from '../../engine/decimal';
import type { Exchange } from '../../engine/Exchange';
import type { Cancel } from '../../engine/scheduler';
import { feesOf } from '../../engine/trading/fees';
import { type Direction, directionOf, type Plan, RULES, STEP, strengthAt } from './rules';

export const ASSET = 'USDT';
/** Strategies count in cents. */
export const DECIMALS = 2;

const ZERO = new Decimal(0);

type Position = {
  direction: Direction;
  amount: Decimal;
  entry: Decimal;
  takeProfit: Decimal;
  stopLoss: Decimal;
  /** Of the entry; booked with the result. */
  fee: Decimal;
  openedAt: number;
};

type StrategyTerms = {
  account: Account;
  plan: Plan;
  leverage: number;
  risk: CognaraRisk;
  /** Below this the capital is never withdrawn. */
  floor: Decimal;
};

/**
 * One strategy and its dealings. Its share of the `bots` wallet is always `capital + profit`; it
 * deals at its market's prices and fees, apart from the user's own positions.
 */
export class Strategy {
  readonly kind = 'cognara';
  readonly account: Account;
  readonly createdAt: number;
  state: CognaraStrategyState = 'activating';
  activatedAt: number | null = null;
  stoppedAt: number | null = null;
  stopReason: CognaraStopReason | null = null;
  sessionId: number | null = null;
  isDegraded = false;
  isReinvesting = false;
  capital = ZERO;
  /** Realised, and neither claimed nor reinvested. */
  profit = ZERO;
  invested = ZERO;
  realized = ZERO;
  feesPaid = ZERO;
  position: Position | null = null;
  /** The newest last. */
  readonly orders: CognaraOrder[] = [];
  readonly signals: CognaraSignal[] = [];
  private unfollow: Cancel | undefined;

  constructor(
    readonly id: string,
    readonly terms: StrategyTerms,
    private readonly exchange: Exchange,
  ) {
    this.account = terms.account;
    this.createdAt = exchange.clock.now();
  }

  get isLive(): boolean {
    return this.state !== 'stopped' && this.state !== 'failed';
  }

  price(): Decimal {
    return this.onTick(new Decimal(this.pathPrice()));
  }

  strength(): number {
    const { clock, prices } = this.exchange;
    return strengthAt(this.terms.plan, this.pathPrice(), clock.now(), prices);
  }

  /** What the open position would bring at a price, before the fee of closing it. */
  pnlAt(price: Decimal): Decimal {
    if (!this.position) return ZERO;
    const { amount, direction, entry, fee } = this.position;
    const gain = price.minus(entry).times(amount).times(direction);
    return gain.toDecimalPlaces(DECIMALS, Decimal.ROUND_FLOOR).minus(fee);
  }

  /** Looks at the market once a step from now on, and calls `afterLook` each time. */
  follow(afterLook: () => void): void {
    const { clock, scheduler } = this.exchange;
    const look = () => {
      if (this.position) this.protect();
      else if (!this.isDegraded) {
        const direction = directionOf(this.strength());
        if (direction) this.open(direction);
      }
      afterLook();
    };
    this.rest();
    this.unfollow = scheduler.every(STEP, look, clock.now() + STEP);
  }

  rest(): void {
    this.unfollow?.();
  }

  open(direction: Direction): void {
    const { leverage, plan } = this.terms;
    const { stopLoss, takeProfit } = RULES[plan.rule];
    const entry = this.price();
    const amount = this.capital
      .times(leverage)
      .div(entry)
      .toDecimalPlaces(plan.market.stockPrecision);
    if (amount.isZero()) return;
    const away = (share: number) => this.onTick(entry.plus(entry.times(share).times(direction)));
    this.position = {
      amount,
      direction,
      entry,
      fee: this.deal('entry', direction, amount, entry),
      openedAt: this.exchange.clock.now(),
      stopLoss: away(-stopLoss),
      takeProfit: away(takeProfit),
    };
  }

  /** Fills the take-profit or the stop-loss if the price has passed it. */
  protect(): void {
    if (!this.position) return;
    const { direction, stopLoss, takeProfit } = this.position;
    const price = this.price();
    if (price.cmp(takeProfit) * direction >= 0) this.close(takeProfit);
    else if (price.cmp(stopLoss) * direction <= 0) this.close(stopLoss);
  }

  /** A loss comes out of the unclaimed profit first, and never takes more than the strategy has. */
  close(price: Decimal, event: CognaraSignalEventType = 'exit'): void {
    if (!this.position) return;
    const { amount, direction } = this.position;
    const fee = this.deal(event, direction === 1 ? -1 : 1, amount, price);
    const result = Decimal.max(this.pnlAt(price).minus(fee), this.capital.plus(this.profit).neg());
    this.position = null;
    this.realized = this.realized.plus(result);
    const profit =
      this.isReinvesting && result.gt(0) ? this.profit : Decimal.max(this.profit.plus(result), 0);
    this.capital = this.capital.plus(result).plus(this.profit).minus(profit);
    this.profit = profit;
    this.exchange.ledger.write(this.account, 'bots', ASSET, { available: result }, this);
  }

  /** The orders that guard the open position. */
  activeOrders(): CognaraOrder[] {
    if (!this.position) return [];
    const { amount, direction, openedAt, stopLoss, takeProfit } = this.position;
    const guard = (name: string, price: Decimal, way: number): CognaraOrder => ({
      activation: { condition: way > 0 ? 'gte' : 'lte', price: price.toFixed() },
      amount: amount.toFixed(),
      createdAt: openedAt,
      dealMoney: '0',
      dealStock: '0',
      id: `${this.id}-${this.orders.length}-${name}`,
      market: this.terms.plan.market.name,
      price: '0',
      side: direction === 1 ? 'sell' : 'buy',
    });
    return [guard('tp', takeProfit, direction), guard('sl', stopLoss, -direction)];
  }

  /** At the clock's own time, which lies in the past while a jump is caught up with. */
  private pathPrice(): number {
    const { clock, prices } = this.exchange;
    const { stock } = this.terms.plan.market;
    return prices.isPinned(stock) ? prices.priceNow(stock) : prices.priceAt(stock, clock.seconds());
  }

  private onTick(price: Decimal): Decimal {
    return price.toDecimalPlaces(this.terms.plan.market.moneyPrecision);
  }

  /** Notes a signal and its order; gives the order's fee. */
  private deal(eventType: CognaraSignalEventType, way: Direction, amount: Decimal, price: Decimal) {
    const { market } = this.terms.plan;
    const money = amount.times(price);
    const fee = money.times(feesOf(market).takerFee).toDecimalPlaces(DECIMALS, Decimal.ROUND_UP);
    const side = way === 1 ? 'buy' : 'sell';
    const orderRefs = { dealMoney: money.toFixed(), dealStock: amount.toFixed() };
    const id = `${this.id}-${this.orders.length + 1}`;
    const common = { createdAt: this.exchange.clock.now(), id, market: market.name };
    this.orders.push({
      ...common,
      ...orderRefs,
      activation: null,
      amount: amount.toFixed(),
      price: '0',
      side,
    });
    this.signals.push({
      ...common,
      action: eventType === 'entry' ? side : 'close',
      eventType,
      orderRefs,
      outcome: 'executed',
      price: price.toFixed(),
    });
    this.feesPaid = this.feesPaid.plus(fee);
    return fee;
  }
}
