import type { Clock } from '../clock';
import type { Market, Markets } from '../markets';
import type { Order } from './Order';
import type { PositionKeeper } from './PositionKeeper';
import type { Trading } from './Trading';

/** Goes off once, when a market's price has risen or fallen to so many ticks. */
export type PriceAlarm = { market: Market; price: number; isRising: boolean; act: () => void };

/** Tells orders, positions and alarms of the prices that they wait for. */
export class PriceWatch {
  private readonly alarms = new Set<PriceAlarm>();

  constructor(
    private readonly trading: Trading,
    private readonly keeper: PositionKeeper,
    private readonly markets: Markets,
    private readonly clock: Clock,
  ) {}

  alarmSet(alarm: PriceAlarm): void {
    this.alarms.add(alarm);
    this.watch(alarm.market);
  }

  /** Whether it was still set. */
  alarmClear(alarm: PriceAlarm): boolean {
    const wasSet = this.alarms.delete(alarm);
    if (wasSet) this.watch(alarm.market);
    return wasSet;
  }

  private alarmsOn(market: Market): PriceAlarm[] {
    return [...this.alarms].filter((alarm) => alarm.market === market);
  }

  /** Keeps a market going as long as an order, a position or an alarm hangs on it. */
  watch(market: Market): void {
    const { collateral } = this.trading;
    const orders = this.trading.waiting(market);
    const positions = collateral.list().filter((position) => position.market === market);
    const floor = this.markets.floor(market);
    const alarms = this.alarmsOn(market);
    if (orders.length + positions.length + alarms.length === 0) {
      floor.guests = null;
      return;
    }
    floor.guests = {
      feel: (low, high) =>
        orders.some((order) => {
          const { isActivated, isBuy, isRising, isStarved, price, activation } = order;
          if (isStarved) return true;
          if (!isActivated) return isRising ? activation <= high : activation >= low;
          return isBuy ? price >= low : price <= high;
        }) ||
        alarms.some(({ isRising, price }) => (isRising ? price <= high : price >= low)) ||
        positions.some((position) => {
          const price = collateral.liquidationPrice(position);
          if (price === null) return false;
          return price < collateral.mark(market) ? price >= low : price <= high;
        }),
      priceMoved: (price) => {
        this.trading.later(() => this.reached(market, price));
      },
    };
  }

  /** Offers come without a deal, too: stop orders that have found too few go on with them. */
  beat(orders: Order[]): void {
    const starved = orders.filter(({ isStarved }) => isStarved).map(({ market }) => market);
    for (const market of new Set(starved)) this.trading.later(() => this.reached(market));
  }

  private isDue(order: Order, price: number): boolean {
    const { activation, isActivated, isBuy, isRising, isStarved, market, trader } = order;
    if (isActivated) return false;
    if (isStarved) return this.markets.floor(market).quoted().best(!isBuy, trader) !== undefined;
    return isRising ? price >= activation : price <= activation;
  }

  /** Sets off the stop orders that wait for the price, and closes what lost its cover. */
  reached(market: Market, price = this.trading.collateral.mark(market)): void {
    const { collateral, dealing } = this.trading;
    const due = this.trading.waiting(market).filter((order) => this.isDue(order, price));
    for (const order of due) {
      if (order.isFinished) continue;
      order.isActivated = true;
      if (!order.isStarved) {
        order.changedAt = this.clock.now();
        this.trading.fired(order);
        this.trading.tell('update', order);
      }
      dealing.execute(order);
    }
    for (const alarm of this.alarmsOn(market)) {
      const isDue = alarm.isRising ? price >= alarm.price : price <= alarm.price;
      if (isDue && this.alarmClear(alarm)) alarm.act();
    }
    const here = collateral.list().filter((position) => position.market === market);
    for (const account of new Set(here.map((position) => position.account))) {
      this.keeper.check(account);
    }
  }
}
