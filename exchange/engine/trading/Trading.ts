import { TradeFormBboType } from '#/features/trade/core/order/TradeFormBboType';
import { TradePositionSide } from '#/features/trade/core/position/TradePositionSide';
import type { Account } from '../accounts';
import type { Clock } from '../clock';
import { Decimal } from '../decimal';
import { fail, failField } from '../fail';
import type { Ledger } from '../ledger';
import type { Deal } from '../market/Tape';
import { unitsDecimal } from '../market/units';
import type { Market, Markets } from '../markets';
import { Signal } from '../signal';
import { Collateral, feeOf } from './Collateral';
import { Lock } from './Lock';
import type { Execution, Order, OrderDraft, OrderPair } from './Order';
import { OrderCheck } from './OrderCheck';
import { PositionGuards } from './PositionGuards';
import { PositionKeeper } from './PositionKeeper';

export type ChangeType = 'put' | 'update' | 'finish';

/** The changes that an open order takes. */
interface OrderEdit {
  amount?: number;
  budget?: Decimal;
  price?: number;
  activation?: number;
}

const ZERO = new Decimal(0);

const isStop = ({ kind }: OrderDraft) => kind === 'stop_limit' || kind === 'stop_market';
const hasLimit = ({ kind }: OrderDraft) => kind === 'limit' || kind === 'stop_limit';

/** Everybody's orders, from the moment they are placed until they are finished. */
export class Trading {
  readonly collateral: Collateral;
  readonly changed = new Signal<{ type: ChangeType; order: Order }>();
  /** Pairs of collateral orders. */
  readonly pairChanged = new Signal<{ type: ChangeType; pair: OrderPair }>();
  /** What became of finished orders, and every deal that users had a part in; the oldest first. */
  readonly finished: Order[] = [];
  readonly executions: Execution[] = [];
  readonly guards: PositionGuards;
  private readonly keeper: PositionKeeper;
  private readonly checks: OrderCheck;
  private readonly open = new Set<Order>();
  private readonly due: (() => void)[] = [];
  private isRunning = false;
  private lastId = 1000;

  constructor(
    private readonly ledger: Ledger,
    private readonly markets: Markets,
    private readonly clock: Clock,
  ) {
    this.collateral = new Collateral(ledger, markets, clock, (account) =>
      this.orders(account).filter(({ mode }) => mode !== 'spot'),
    );
    this.guards = new PositionGuards(this);
    this.keeper = new PositionKeeper(this, markets, clock);
    this.checks = new OrderCheck(markets, this.collateral);
    markets.beat.listen(() => {
      this.closedLeave();
      this.keeper.beat();
    });
  }

  /** An account's open orders, the oldest first. */
  orders(account: Account, market?: Market): Order[] {
    return [...this.open].filter(
      (order) => order.account === account && (!market || order.market === market),
    );
  }

  find(account: Account, id: number): Order {
    const order = this.orders(account).find((each) => each.id === id);
    return order ?? fail(404, 'The order is no longer open');
  }

  place(draft: OrderDraft): Order {
    return this.run(() => {
      const order = this.make(draft);
      this.checks.check(order);
      order.lock = this.lockMake(order);
      this.start(order);
      return order;
    });
  }

  /** Places a limit order and a stop order of which the first that fires ends the other. */
  placePair(limitDraft: OrderDraft, stopDraft: OrderDraft): OrderPair {
    return this.run(() => {
      const takeProfit = this.make(limitDraft);
      const stopLoss = this.make(stopDraft);
      const last = this.collateral.mark(takeProfit.market);
      const isLimitRight = takeProfit.isBuy ? takeProfit.price < last : takeProfit.price > last;
      const isStopRight = stopLoss.isBuy ? stopLoss.activation > last : stopLoss.activation < last;
      if (!isLimitRight) {
        failField('price', 'The limit price must be better than the market price');
      }
      if (!isStopRight) {
        failField('activationPrice', 'The stop price must be worse than the market price');
      }
      this.checks.check(takeProfit);
      this.checks.check(stopLoss);
      const [first, second] = [takeProfit, stopLoss].map((order) => this.lockNeed(order));
      if (first && second) {
        takeProfit.lock = this.lockMake(takeProfit, Decimal.max(first, second));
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
      for (const order of this.orders(account, market)) {
        this.end(order);
      }
    });
  }

  modify(account: Account, id: number, edit: OrderEdit): void {
    this.run(() => {
      const order = this.find(account, id);
      if (order.pair && !order.tpsl) {
        fail(422, 'An order of a pair can’t be changed');
      }
      const amount = edit.amount ?? order.amount;
      if (amount <= order.filled && !order.budget) {
        failField('amount', 'More than this is already filled');
      }
      const changed: Order = {
        ...order,
        ...edit,
        amount,
        left: amount - order.filled,
        activation: (!order.isActivated && edit.activation) || order.activation,
      };
      this.checks.check(changed, order);
      const need = this.lockNeed(changed);
      if (need) {
        order.lock!.resize(need);
      }
      this.leaveBook(order);
      const { price, left, activation, budget } = changed;
      Object.assign(order, { amount: changed.amount, price, left, activation, budget });
      if (!order.tpsl) {
        order.isRising = activation >= this.collateral.mark(order.market);
      }
      order.changedAt = this.clock.now();
      this.tell('update', order);
      if (order.isActivated) {
        this.execute(order);
      }
      this.priceReached(order.market, this.collateral.mark(order.market));
    });
  }

  /** What an amount, or a sum of money, would trade for now. */
  estimate(market: Market, isBuy: boolean, amount: number, budget?: Decimal) {
    const side = this.markets.floor(market).quoted().side(!isBuy);
    let steps = 0;
    let money = ZERO;
    for (const price of side.levels()) {
      const unit = this.collateral.money(market, price, 1);
      const wanted = budget ? budget.minus(money).div(unit).floor().toNumber() : amount - steps;
      const taken = Math.min(wanted, side.amount(price));
      if (taken <= 0) {
        break;
      }
      steps += taken;
      money = money.plus(unit.times(taken));
    }
    return { steps, money, best: side.levels()[0] ?? 0 };
  }

  /** Runs a change and then all that follows from it. */
  run<T>(change: () => T): T {
    if (this.isRunning) {
      return change();
    }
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

  make(draft: OrderDraft): Order {
    const now = this.clock.now();
    const { market, isBuy, bboRole } = draft;
    const floor = this.markets.floor(market);
    const best = bboRole
      ? floor.quoted().best(bboRole === TradeFormBboType.Queue ? isBuy : !isBuy)
      : undefined;
    const last = this.collateral.mark(market);
    this.lastId += 1;
    const order: Order = {
      ...draft,
      id: this.lastId,
      price: best ?? draft.price ?? 0,
      activation: draft.activation ?? 0,
      isRising: (draft.activation ?? 0) >= last,
      isActivated: !isStop(draft),
      positionSide: draft.positionSide ?? TradePositionSide.OneWay,
      left: draft.amount,
      filled: 0,
      filledMoney: ZERO,
      fee: ZERO,
      lock: null,
      pair: null,
      isFinished: false,
      createdAt: now,
      changedAt: now,
      onFill: (deal) => this.run(() => this.fill(order, deal, true)),
    };
    return order;
  }

  /** What a spot order may cost at most, in the currency that it pays with. */
  private lockNeed(order: Order): Decimal | null {
    const { market, mode, isBuy, left, budget } = order;
    if (mode !== 'spot') {
      return null;
    }
    if (!isBuy) {
      return unitsDecimal(left, market.stockPrecision);
    }
    if (budget) {
      return budget.minus(order.filledMoney);
    }
    return order.price
      ? this.collateral.money(market, order.price, left)
      : this.estimate(market, true, left).money;
  }

  private lockMake(order: Order, amount = this.lockNeed(order)): Lock | null {
    const { account, market, isBuy } = order;
    return amount && new Lock(this.ledger, account, isBuy ? market.money : market.stock, amount);
  }

  start(...orders: Order[]): void {
    for (const order of orders) {
      this.open.add(order);
      this.seat(order.market);
      this.tell('put', order);
    }
    for (const order of orders) {
      if (order.isActivated && !order.isFinished) {
        this.execute(order);
      }
    }
  }

  pairStart(takeProfit: Order, stopLoss: Order): OrderPair {
    this.lastId += 1;
    const pair = { id: this.lastId, takeProfit, stopLoss };
    takeProfit.pair = pair;
    stopLoss.pair = pair;
    stopLoss.createdAt = takeProfit.createdAt;
    if (takeProfit.mode !== 'spot') {
      this.pairChanged.emit({ type: 'put', pair });
    }
    this.start(takeProfit, stopLoss);
    return pair;
  }

  /** Trades with the book; what is left of a limit order waits there. */
  private execute(order: Order): void {
    const floor = this.markets.floor(order.market);
    floor.quoted();
    floor.take({
      isBuy: order.isBuy,
      limit: hasLimit(order) ? order.price : null,
      wanted: (price) => this.wanted(order, price),
      onFill: (deal) => this.fill(order, deal, false),
    });
    if (order.isFinished) {
      return;
    }
    if (hasLimit(order) && !order.ioc) {
      floor.book.add(order);
      const need = this.lockNeed(order);
      if (need && order.lock?.holders === 1) {
        order.lock.resize(need);
      }
      if (order.filled > 0) {
        this.tell('update', order);
      }
    } else {
      this.finish(order);
    }
  }

  private wanted(order: Order, price: number): number {
    if (order.isFinished) {
      return 0;
    }
    if (order.budget) {
      const unit = this.collateral.money(order.market, price, 1);
      return order.budget.minus(order.filledMoney).div(unit).floor().toNumber();
    }
    if (order.lock && order.isBuy && !order.price) {
      const unit = this.collateral.money(order.market, price, 1);
      return Math.min(order.left, order.lock.left.div(unit).floor().toNumber());
    }
    return order.left;
  }

  private fill(order: Order, deal: Deal, isMaker: boolean): void {
    const { market, mode, isBuy } = order;
    const money = this.collateral.money(market, deal.price, deal.amount);
    const stock = unitsDecimal(deal.amount, market.stockPrecision);
    const fee = feeOf(market, isMaker, mode === 'spot' && isBuy ? stock : money);
    let profit: Decimal | null = null;
    if (mode === 'spot') {
      const [ticker, brought] = isBuy ? [market.stock, stock] : [market.money, money];
      order.lock!.spend(isBuy ? money : stock);
      const change = { available: brought.minus(fee) };
      this.ledger.write(order.account, 'spot', ticker, change, 'trade');
    } else {
      profit = this.collateral.trade(order, deal.price, deal.amount, fee);
    }
    order.filled += deal.amount;
    order.filledMoney = order.filledMoney.plus(money);
    order.fee = order.fee.plus(fee);
    order.changedAt = this.clock.now();
    if (!order.budget && !isMaker) {
      order.left -= deal.amount;
    }
    const { id: dealId, at, price, amount } = deal;
    this.executions.push({ order, dealId, at, price, amount, isMaker, fee, profit });
    this.pairEnd(order);
    if (order.left === 0 && !order.budget) {
      this.finish(order);
    } else if (isMaker) {
      this.tell('update', order);
    }
    if (mode !== 'spot') {
      this.seat(market);
      this.guards.follow(order);
    }
  }

  /** Ends the other order of a pair. */
  private pairEnd(order: Order): void {
    const { pair } = order;
    if (pair) {
      const other = pair.takeProfit === order ? pair.stopLoss : pair.takeProfit;
      order.pair = null;
      other.pair = null;
      if (order.mode !== 'spot') {
        this.pairChanged.emit({ type: 'finish', pair });
      }
      this.finish(other);
    }
  }

  /** Takes an order back, with the other one of its pair. */
  end(order: Order): void {
    this.pairEnd(order);
    this.finish(order);
  }

  finish(order: Order): void {
    if (order.isFinished) {
      return;
    }
    order.isFinished = true;
    order.changedAt = this.clock.now();
    this.leaveBook(order);
    this.open.delete(order);
    this.finished.push(order);
    order.lock?.leave();
    this.seat(order.market);
    this.tell('finish', order);
    if (order.filled > 0 && (order.takeProfit || order.stopLoss)) {
      this.due.push(() => this.guards.open(order));
    }
  }

  /** A market that closes for good gives back what its orders had set aside. */
  private closedLeave(): void {
    const left = [...this.open].filter(({ market }) => !this.markets.floor(market).isOpen);
    this.run(() => {
      for (const order of left) {
        this.end(order);
      }
    });
  }

  private leaveBook(order: Order): void {
    this.markets.floor(order.market).book.remove(order);
  }

  tell(type: ChangeType, order: Order): void {
    this.changed.emit({ type, order });
  }

  /** Keeps a market going as long as an order or a position hangs on it. */
  private seat(market: Market): void {
    const isHere = (each: { market: Market }) => each.market === market;
    const orders = [...this.open].filter(isHere);
    const positions = this.collateral.list().filter(isHere);
    const floor = this.markets.floor(market);
    if (orders.length + positions.length === 0) {
      floor.guests = null;
      return;
    }
    floor.guests = {
      feel: (low, high) =>
        orders.some((order) => {
          const { isActivated, isBuy, isRising, price, activation } = order;
          if (!isActivated) {
            return isRising ? activation <= high : activation >= low;
          }
          return isBuy ? price >= low : price <= high;
        }) ||
        positions.some((position) => {
          const price = this.collateral.liquidationPrice(position);
          return price !== null && (position.amount > 0 ? price >= low : price <= high);
        }),
      priceMoved: (price) => {
        this.due.push(() => this.priceReached(market, price));
        this.run(() => {});
      },
    };
  }

  /** Sets off the stop orders that wait for a price, and closes what lost its cover. */
  priceReached(market: Market, price: number): void {
    const reached = [...this.open].filter(
      (order) =>
        order.market === market &&
        !order.isActivated &&
        (order.isRising ? price >= order.activation : price <= order.activation),
    );
    for (const order of reached) {
      if (!order.isFinished) {
        order.isActivated = true;
        order.changedAt = this.clock.now();
        this.pairEnd(order);
        this.tell('update', order);
        this.execute(order);
      }
    }
    const here = this.collateral.list().filter((position) => position.market === market);
    for (const account of new Set(here.map((position) => position.account))) {
      this.keeper.check(account);
    }
  }
}
