import type { BotHistoryOrder } from '#/features/bots/core/api/botHistory';
import type { Account } from '../../engine/accounts';
import { HOUR } from '../../engine/clock';
import { Decimal } from '../../engine/decimal';
import type { Exchange } from '../../engine/Exchange';
import { fail } from '../../engine/fail';
import type { MarketFloor } from '../../engine/market/MarketFloor';
import type { Execution, Order, OrderDraft } from '../../engine/trading/Order';
import type { PriceAlarm } from '../../engine/trading/PriceWatch';
import { type Venue, ZERO } from './terms';

type Role = BotHistoryOrder['type'];

const COST_DECIMALS = 20;

/** What an order is for, and who wants to hear of it. */
type Errand = {
  role: Role;
  /** In the middle of each of its deals: for counting only. */
  dealt?: (execution: Execution) => void;
  /** Once it is filled, when new orders can be placed. */
  filled?: (order: Order) => void;
};

type Listener = {
  /** The desk's money or stock has changed by a deal at a price. */
  dealt: (price: number) => void;
  /** What had to follow from a deal or an alarm was refused. */
  failed: (error: unknown) => void;
};

/**
 * Where one bot trades: its share of the `bots` wallet, its orders and its alarms.
 *
 * Its orders stand in the market's book, but for the time that it is **away**: in the seeded past
 * and across a leap of the clock. A book that holds an order has to live through every minute of
 * such a time, which takes ten seconds for a month. Away, the desk meets the price of each full
 * hour instead, and only when somebody asks; its orders are filled through the same dealing.
 */
export class BotDesk {
  /** Both count what is set aside for orders too. */
  money = ZERO;
  stock = 0;
  /** What the stock was bought for, fees included. */
  private cost = ZERO;
  /** What stock has brought beyond its cost: once none is left, the whole profit. */
  realized = ZERO;
  readonly open = new Map<Order, Errand>();
  /** Finished orders that have traded, the oldest first. */
  readonly trades: { role: Role; order: Order }[] = [];
  private readonly alarms = new Set<PriceAlarm>();
  private readonly floor: MarketFloor;
  /** How far the desk has come while it is away, and the price there. */
  private away: { at: number; price: number } | null = null;
  /** Rises when all is cleared: what was to follow from the old orders no longer does. */
  private round = 0;

  constructor(
    private readonly exchange: Exchange,
    private readonly account: Account,
    private readonly venue: Venue,
    private readonly listener: Listener,
  ) {
    this.floor = exchange.markets.floor(venue.market);
    if (exchange.ledger.isPastOpen) this.leave(exchange.clock.now());
  }

  price(): number {
    return this.away?.price ?? this.venue.lastPrice();
  }

  /** Whether an order at the price would trade at once. */
  crosses(isBuy: boolean, price: number): boolean {
    if (!this.away) return this.floor.quoted().crosses({ isBuy, price, trader: this });
    return isBuy ? this.away.price <= price : this.away.price >= price;
  }

  /** The money that no order has set aside. */
  free(): Decimal {
    let free = this.money;
    for (const { isBuy, lock } of this.open.keys()) if (isBuy) free = free.minus(lock!.left);
    return free;
  }

  limit(isBuy: boolean, price: number, amount: number, errand: Errand): Order {
    // The wallet is shared: the ledger alone would let one bot spend another's money.
    if (isBuy && this.venue.cost(price, amount).gt(this.free())) {
      fail(422, 'The bot has no money for its next order');
    }
    const draft = this.draft({ kind: 'limit', isBuy, price, amount }, errand);
    const order = this.away ? this.awayMake(draft) : this.exchange.trading.place(draft);
    if (!order.isFinished) this.open.set(order, errand);
    return order;
  }

  /** Buys at once for at most so much money, the fee included; no more than `most` steps' worth. */
  buy(money: Decimal, errand: Errand, most?: number): void {
    const { trading } = this.exchange;
    const { fee, market } = this.venue;
    const amount = Math.min(this.venue.affordable(this.price(), money), most ?? Infinity);
    if (amount <= 0) return;
    if (this.away) {
      this.awayTrade(true, amount, errand);
      return;
    }
    const budget = money
      .div(fee.plus(1))
      .toDecimalPlaces(market.moneyPrecision + market.stockPrecision);
    const draft = this.draft({ kind: 'market', isBuy: true, amount: 0, budget }, errand);
    if (most) draft.budget = Decimal.min(budget, trading.locks.estimate(draft, most).money);
    trading.place(draft);
  }

  sell(amount: number, errand: Errand): void {
    if (amount <= 0) return;
    if (this.away) this.awayTrade(false, amount, errand);
    else this.exchange.trading.place(this.draft({ kind: 'market', isBuy: false, amount }, errand));
  }

  /** Stock leaves, sold or handed over for what it is worth. Its cost is the mean of all. */
  stockLeave(amount: number, proceeds: Decimal): void {
    if (amount === 0) return;
    const cost = this.cost.times(amount).div(this.stock).toDecimalPlaces(COST_DECIMALS);
    this.cost = this.cost.minus(cost);
    this.realized = this.realized.plus(proceeds).minus(cost);
    this.stock -= amount;
  }

  alarm(price: number, isRising: boolean, act: () => void): void {
    const alarm: PriceAlarm = {
      market: this.venue.market,
      price,
      isRising,
      act: () => {
        this.alarms.delete(alarm);
        this.later(act);
      },
    };
    this.alarms.add(alarm);
    if (!this.away) this.exchange.trading.prices.alarmSet(alarm);
  }

  cancel(isMeant: (order: Order, role: Role) => boolean): void {
    for (const [order, { role }] of [...this.open]) {
      if (isMeant(order, role)) this.exchange.trading.end(order);
    }
  }

  alarmsClear(): void {
    for (const alarm of this.alarms) this.exchange.trading.prices.alarmClear(alarm);
    this.alarms.clear();
  }

  clear(): void {
    this.round += 1;
    this.cancel(() => true);
    this.alarmsClear();
  }

  /** Acts when the running deal is over. */
  later(act: () => void): void {
    const { round } = this;
    this.exchange.trading.later(() => {
      try {
        if (round === this.round) act();
      } catch (error) {
        this.listener.failed(error);
      }
    });
  }

  /** Takes its orders out of the market, where they have seen all up to a moment. */
  leave(at: number): boolean {
    if (this.away) return false;
    const { trading } = this.exchange;
    this.away = { at, price: this.floor.fairPriceAt(at / 1000) };
    for (const order of this.open.keys()) trading.suspend(order);
    for (const alarm of this.alarms) trading.prices.alarmClear(alarm);
    return true;
  }

  /** Does all that is due by now. Unless the past is being written, it is in the market afterwards. */
  catchUp(): void {
    const { clock, ledger, trading } = this.exchange;
    this.floor.advance();
    const { away } = this;
    if (!away) return;
    const until = Math.min(clock.now(), (this.venue.market.delistAt ?? Infinity) * 1000);
    while (away.at < until && this.open.size + this.alarms.size > 0) {
      away.at = Math.min(until, (Math.floor(away.at / HOUR) + 1) * HOUR);
      clock.at(away.at, () => this.awayMove(this.floor.fairPriceAt(away.at / 1000)));
    }
    if (ledger.isPastOpen || !this.floor.isOpen) return;
    this.away = null;
    trading.run(() => {
      for (const alarm of this.alarms) trading.prices.alarmSet(alarm);
      trading.start(...this.open.keys());
    });
  }

  /** The price goes straight to a new one, and meets orders and alarms in their order. */
  private awayMove(target: number): void {
    const away = this.away!;
    for (;;) {
      const [next] = [
        ...[...this.open.keys()].filter(({ isBuy, price }) =>
          isBuy ? price >= target : price <= target,
        ),
        ...[...this.alarms].filter(({ isRising, price }) =>
          isRising ? price <= target : price >= target,
        ),
      ].sort((a, b) => Math.abs(a.price - away.price) - Math.abs(b.price - away.price));
      if (!next) break;
      away.price = next.price;
      if ('act' in next) next.act();
      else this.awayFill(next, true);
    }
    away.price = target;
  }

  private awayMake(draft: OrderDraft): Order {
    const { trading } = this.exchange;
    const order = trading.make(draft);
    order.lock = trading.locks.make(order);
    return order;
  }

  private awayTrade(isBuy: boolean, amount: number, errand: Errand): void {
    const draft = this.draft({ kind: 'limit', isBuy, price: this.price(), amount }, errand);
    this.awayFill(this.awayMake(draft), false);
  }

  private awayFill(order: Order, isMaker: boolean): void {
    const { clock, trading } = this.exchange;
    const { id, isBuy, left: amount, price } = order;
    // A waiting order's rest is counted down by its book.
    if (isMaker) order.left = 0;
    const deal = { id, at: clock.now(), price, amount, isBuy };
    trading.run(() => trading.dealing.fill(order, deal, isMaker));
  }

  private draft(
    terms: Pick<OrderDraft, 'amount' | 'budget' | 'isBuy' | 'kind' | 'price'>,
    errand: Errand,
  ): OrderDraft {
    const { account, venue } = this;
    const dealt = (execution: Execution) => {
      const { amount, fee, price } = execution;
      const worth = venue.worth(price, amount);
      if (terms.isBuy) {
        this.stock += amount;
        this.cost = this.cost.plus(worth).plus(fee);
        this.money = this.money.minus(worth).minus(fee);
      } else {
        this.stockLeave(amount, worth.minus(fee));
        this.money = this.money.plus(worth).minus(fee);
      }
      errand.dealt?.(execution);
      this.listener.dealt(price);
    };
    const finished = (order: Order) => {
      this.open.delete(order);
      if (order.filled > 0) this.trades.push({ role: errand.role, order });
      if (errand.filled && order.left === 0) this.later(() => errand.filled?.(order));
    };
    const owner = { wallet: 'bots', trader: this, dealt, finished } as const;
    return { ...terms, account, market: venue.market, mode: 'spot', owner };
  }
}
