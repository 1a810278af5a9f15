import { TradeFormBboType } from '#/features/trade/core/order/tradeOrderEnums';
import { TradePositionSide } from '#/features/trade/core/position/TradePositionSide';
import type { Account } from '../accounts';
import type { Clock } from '../clock';
import { Decimal } from '../decimal';
import { fail, failField } from '../fail';
import type { Ledger } from '../ledger';
import type { Market, Markets } from '../markets';
import type { Scheduler } from '../scheduler';
import { Signal } from '../signal';
import { Collateral } from './Collateral';
import { type FeeDiscounts, feeDiscountsBest } from './fees';
import {
  type Execution,
  hasLimit,
  isStop,
  type Order,
  type OrderDraft,
  type OrderPair,
  pairOther,
  traderOf,
} from './Order';
import { OrderCheck } from './OrderCheck';
import { OrderDealing } from './OrderDealing';
import { OrderLocks } from './OrderLocks';
import { PositionGuards } from './PositionGuards';
import { PositionKeeper } from './PositionKeeper';
import { PriceWatch } from './PriceWatch';

export type ChangeType = 'put' | 'update' | 'finish';

/** The changes that an open order takes. */
type OrderEdit = {
  amount?: number;
  budget?: Decimal;
  price?: number;
  activation?: number;
};

const ZERO = new Decimal(0);

/** Everybody's orders, from the moment they are placed until they are finished. */
export class Trading {
  readonly collateral: Collateral;
  readonly changed = new Signal<{ type: ChangeType; order: Order }>();
  /** A new order has passed the engine's checks; a listener may still refuse it. */
  readonly placing = new Signal<Order>();
  /** An order has made way for a newer one of its own trader. */
  readonly overtaken = new Signal<Order>();
  /** A stop order has found too few offers, and waits with the rest. */
  readonly starved = new Signal<Order>();
  /** Pairs of collateral orders. */
  readonly pairChanged = new Signal<{ type: ChangeType; pair: OrderPair }>();
  /** What became of finished orders, and every deal that users had a part in; the oldest first. */
  readonly finished: Order[] = [];
  readonly executions: Execution[] = [];
  /** A deal of a user's, or of a product that trades for one; its money has moved. */
  readonly executed = new Signal<Execution>();
  /** The products that grant them put their rules here. */
  readonly feeDiscountRules: ((account: Account) => FeeDiscounts | undefined)[] = [];
  readonly feeDiscounts = (account: Account) =>
    feeDiscountsBest(this.feeDiscountRules.map((rule) => rule(account)));
  readonly guards: PositionGuards;
  private readonly keeper: PositionKeeper;
  readonly locks: OrderLocks;
  readonly prices: PriceWatch;
  private readonly checks: OrderCheck;
  readonly dealing: OrderDealing;
  private readonly open = new Set<Order>();
  private readonly due: (() => void)[] = [];
  private isRunning = false;
  private lastId = 1000;

  constructor(
    ledger: Ledger,
    private readonly markets: Markets,
    private readonly clock: Clock,
    scheduler: Scheduler,
  ) {
    this.collateral = new Collateral(ledger, markets, clock, (account) =>
      this.orders(account).filter(({ mode }) => mode !== 'spot'),
    );
    this.guards = new PositionGuards(this);
    this.keeper = new PositionKeeper(this, markets, clock, scheduler);
    this.locks = new OrderLocks(ledger, markets, this.collateral);
    this.checks = new OrderCheck(markets, this.collateral, this.locks);
    this.dealing = new OrderDealing(this, this.locks, ledger, markets, clock);
    this.prices = new PriceWatch(this, this.keeper, markets, clock);
    markets.beat.listen(() => {
      this.closedLeave();
      this.keeper.beat();
      this.prices.beat([...this.open]);
    });
  }

  /** The open orders that an account has placed itself, the oldest first. */
  orders(account: Account, market?: Market): Order[] {
    return [...this.open].filter(
      (order) => order.account === account && !order.owner && (!market || order.market === market),
    );
  }

  /** Everybody's open orders on a market. */
  waiting(market: Market): Order[] {
    return [...this.open].filter((order) => order.market === market);
  }

  find(account: Account, id: number): Order {
    const order = this.orders(account).find((each) => each.id === id);
    return order ?? fail(404, 'The order is no longer open');
  }

  place(draft: OrderDraft): Order {
    return this.placeAll([draft])[0]!;
  }

  /** Places all of the orders, or none. */
  placeAll(drafts: OrderDraft[]): Order[] {
    return this.run(() => {
      const orders = drafts.map((draft) => this.make(draft));
      try {
        for (const order of orders) {
          this.checks.check(order);
          this.placing.emit(order);
          order.lock = this.locks.make(order);
          // The next one's margin is counted on top of it.
          this.open.add(order);
        }
      } catch (error) {
        for (const order of orders) if (this.open.delete(order)) order.lock?.leave();
        throw error;
      }
      this.start(...orders);
      return orders;
    });
  }

  /** Places a limit order and a stop order of which the first that fires ends the other. */
  placePair(limitDraft: OrderDraft, stopDraft: OrderDraft): OrderPair {
    return this.run(() => {
      const takeProfit = this.make(limitDraft);
      const stopLoss = this.make(stopDraft);
      const last = this.collateral.mark(takeProfit.market);
      const isBetter = takeProfit.isBuy ? takeProfit.price < last : takeProfit.price > last;
      const book = this.markets.floor(takeProfit.market).quoted();
      const isLimitRight = isBetter && !book.crosses(takeProfit);
      const isStopRight = stopLoss.isBuy ? stopLoss.activation > last : stopLoss.activation < last;
      if (!isLimitRight) failField('price', 'The limit price must be better than the market price');
      if (!isStopRight) {
        failField('activationPrice', 'The stop price must be worse than the market price');
      }
      this.checks.check(takeProfit);
      this.checks.check(stopLoss);
      this.placing.emit(takeProfit);
      const [first, second] = [takeProfit, stopLoss].map((order) => this.locks.need(order));
      if (first && second) {
        takeProfit.lock = this.locks.make(takeProfit, Decimal.max(first, second));
        takeProfit.lock!.holders = 2;
        stopLoss.lock = takeProfit.lock;
      }
      return this.pairStart(takeProfit, stopLoss);
    });
  }

  cancel(account: Account, id: number): void {
    this.run(() => this.end(this.find(account, id)));
  }

  cancelAll(account: Account, market?: Market): void {
    this.run(() => {
      for (const order of this.orders(account, market)) this.end(order);
    });
  }

  modify(account: Account, id: number, edit: OrderEdit): void {
    this.run(() => {
      const order = this.find(account, id);
      if (order.pair && !order.tpsl) fail(422, 'An order of a pair can’t be changed');
      const { amount, budget: sum } = { ...order, ...edit };
      if (sum ? sum.lte(order.filledMoney) : amount <= order.filled) {
        failField('amount', 'More than this is already filled');
      }
      const changed: Order = {
        ...order,
        ...edit,
        amount,
        left: sum ? 0 : amount - order.filled,
        activation: (!order.isActivated && edit.activation) || order.activation,
      };
      this.checks.check(changed, order);
      const need = this.locks.need(changed);
      if (need) order.lock!.resize(need);
      this.leaveBook(order);
      const { price, left, activation, budget } = changed;
      // A guard of which the user has said the size keeps it.
      const isPart = order.isPart || changed.amount !== order.amount;
      const isMoved = activation !== order.activation;
      Object.assign(order, { amount: changed.amount, price, left, activation, budget, isPart });
      if (isMoved) order.isStarved = false;
      if (isMoved && !order.tpsl) order.isRising = activation > this.collateral.mark(order.market);
      order.changedAt = this.clock.now();
      this.tell('update', order);
      this.guards.follow(order);
      if (order.isActivated) this.dealing.execute(order);
      this.prices.reached(order.market);
    });
  }

  /** Runs a change and then all that follows from it. */
  run<T>(change: () => T): T {
    if (this.isRunning) return change();
    this.isRunning = true;
    try {
      return change();
    } finally {
      while (this.due.length > 0) {
        try {
          this.due.shift()!();
        } catch (error) {
          console.error(error);
        }
      }
      this.isRunning = false;
    }
  }

  /** Runs a change after the one that is running. */
  later(change: () => void): void {
    this.due.push(change);
    this.run(() => {});
  }

  make(draft: OrderDraft): Order {
    const now = this.clock.now();
    const { market, isBuy, bboRole } = draft;
    const floor = this.markets.floor(market);
    const trader = traderOf(draft);
    const price = bboRole
      ? floor.quoted().best(bboRole === TradeFormBboType.Queue ? isBuy : !isBuy, trader)
      : (draft.price ?? 0);
    if (price === undefined) fail(422, 'Nobody offers anything at the moment');
    const last = this.collateral.mark(market);
    this.lastId += 1;
    const order: Order = {
      ...draft,
      id: this.lastId,
      price,
      activation: draft.activation ?? 0,
      isRising: (draft.activation ?? 0) > last,
      isActivated: !isStop(draft),
      isStarved: false,
      positionSide: draft.positionSide ?? TradePositionSide.OneWay,
      left: draft.amount,
      filled: 0,
      filledMoney: ZERO,
      fee: ZERO,
      lock: null,
      pair: null,
      isPart: draft.isPart ?? false,
      tpslScope: null,
      isFinished: false,
      trader,
      createdAt: now,
      changedAt: now,
      onFill: (deal) => this.run(() => this.dealing.fill(order, deal, true)),
    };
    return order;
  }

  start(...orders: Order[]): void {
    for (const order of orders) {
      this.open.add(order);
      this.prices.watch(order.market);
      this.tell('put', order);
    }
    for (const order of orders) {
      if (order.isActivated && !order.isFinished) this.dealing.execute(order);
    }
  }

  pairStart(takeProfit: Order, stopLoss: Order): OrderPair {
    this.lastId += 1;
    const pair = { id: this.lastId, takeProfit, stopLoss };
    takeProfit.pair = pair;
    stopLoss.pair = pair;
    stopLoss.createdAt = takeProfit.createdAt;
    if (takeProfit.mode !== 'spot') this.pairChanged.emit({ type: 'put', pair });
    this.start(takeProfit, stopLoss);
    return pair;
  }

  /** Dissolves an order's pair, if it has one, and gives the other order. */
  private pairLeave(order: Order): Order | undefined {
    const { pair } = order;
    if (!pair) return undefined;
    const other = pairOther(order);
    pair.takeProfit.pair = null;
    pair.stopLoss.pair = null;
    if (order.mode !== 'spot') this.pairChanged.emit({ type: 'finish', pair });
    return other;
  }

  /** The first order of a pair that fires ends the other. Guards go by what they have closed. */
  fired(order: Order): void {
    const other = order.tpsl ? undefined : this.pairLeave(order);
    if (!other) return;
    this.finish(other);
    // The dearer of the two has set the money aside.
    const need = this.locks.need(order);
    if (need) order.lock!.resize(need);
  }

  /**
   * Nobody trades with themselves: what stands in the way of an order that is about to wait leaves
   * the book, since the newer one counts. Of a pair the other order stays. Products know what they
   * have in the book.
   */
  overtake(order: Order): void {
    const { isBuy, market, owner, price, trader } = order;
    if (owner) return;
    const overtaken = this.waiting(market).filter(
      (each) =>
        each.trader === trader &&
        each.isBuy !== isBuy &&
        each.isActivated &&
        hasLimit(each) &&
        (isBuy ? each.price <= price : each.price >= price),
    );
    for (const each of overtaken) {
      const other = pairOther(each);
      if (other) this.fired(other);
      else this.finish(each);
      if (other) this.tell('update', other);
      this.overtaken.emit(each);
    }
  }

  /** Takes an order back, with the other one of its pair. */
  end(order: Order): void {
    const other = this.pairLeave(order);
    if (other) this.finish(other);
    this.finish(order);
  }

  finish(order: Order): void {
    if (order.isFinished) return;
    this.pairLeave(order);
    order.isFinished = true;
    order.changedAt = this.clock.now();
    this.leaveBook(order);
    this.open.delete(order);
    if (!order.owner) this.finished.push(order);
    order.lock?.leave();
    this.prices.watch(order.market);
    this.tell('finish', order);
    if (order.tpsl) this.guards.scopesMark(order);
    order.owner?.finished(order);
  }

  /** Takes an order out of the market without ending it; `start` brings it back. */
  suspend(order: Order): void {
    this.leaveBook(order);
    this.open.delete(order);
    this.prices.watch(order.market);
  }

  /** A market that closes for good gives back what its orders had set aside. */
  private closedLeave(): void {
    const left = [...this.open].filter(({ market }) => !this.markets.floor(market).isOpen);
    this.run(() => {
      for (const order of left) this.end(order);
    });
  }

  private leaveBook(order: Order): void {
    this.markets.floor(order.market).book.remove(order);
  }

  tell(type: ChangeType, order: Order): void {
    if (!order.owner) this.changed.emit({ type, order });
  }
}
