/*
 * Trades an order with the book and settles each of its deals. While the floor takes offers,
 * wanted limits the steps at a price and fill books a deal, so the order changes before take
 * returns. What is left then decides in execute whether the order rests in the book, waits again
 * as a starved stop, or finishes. In fill, money moves first, worked out from the order's old
 * totals; only then are the totals updated and the owner, the listeners and the guards told.
 */
import type { Clock } from '../clock';
import type { Decimal } from '../decimal';
import type { Ledger } from '../ledger';
import type { Deal } from '../market/Tape';
import { unitsDecimal } from '../market/units';
import type { Markets } from '../markets';
import { feeOf } from './Collateral';
import { feesOf } from './fees';
import { hasLimit, isStop, type Order } from './Order';
import type { OrderLocks } from './OrderLocks';
import type { Trading } from './Trading';

const FEE_DECIMALS = 8;

/** Orders meet the book here, and their deals are paid for. */
export class OrderDealing {
  constructor(
    private readonly trading: Trading,
    private readonly locks: OrderLocks,
    private readonly ledger: Ledger,
    private readonly markets: Markets,
    private readonly clock: Clock,
  ) {}

  /** Trades with the book; what is left of a limit order waits there. */
  execute(order: Order): void {
    const floor = this.markets.floor(order.market);
    const { filled } = order;
    floor.quoted();
    floor.take({
      trader: order.trader,
      isBuy: order.isBuy,
      limit: hasLimit(order) ? order.price : null,
      wanted: (price) => this.wanted(order, price),
      onFill: (deal) => this.fill(order, deal, false),
    });
    if (order.isFinished) return;
    if (hasLimit(order) && !order.ioc) {
      this.trading.overtake(order);
      floor.book.add(order);
      const need = this.locks.need(order);
      // Deals below the limit leave money over: a buy of 10 at 105 that got 4 at 100 has 1050 -
      // 400 = 650 locked and needs 630, so 20 go back. A lock shared by a pair keeps its size, as
      // the other order may still spend it.
      if (need && order.lock?.holders === 1) order.lock.resize(need);
      if (order.filled > 0) this.trading.tell('update', order);
    } else if (isStop(order) && this.isShort(order)) {
      // Read before it is overwritten: the first shortage is told and emitted, a repeated one is
      // told only if this round has traded something.
      const { isStarved } = order;
      Object.assign(order, { isActivated: false, isStarved: true });
      if (!isStarved || order.filled > filled) this.trading.tell('update', order);
      if (!isStarved) this.trading.starved.emit(order);
    } else {
      this.trading.finish(order);
    }
  }

  /** Whether an order would have traded more, had others offered it. */
  private isShort({ budget, filledMoney, isBuy, left, market, trader }: Order): boolean {
    if (!budget) return left > 0;
    // A rest that buys no whole step is no shortage.
    return budget.gt(filledMoney) && !this.markets.floor(market).book.best(!isBuy, trader);
  }

  private wanted(order: Order, price: number): number {
    if (order.isFinished) return 0;
    if (order.budget) {
      const unit = this.trading.collateral.money(order.market, price, 1);
      return order.budget.minus(order.filledMoney).div(unit).floor().toNumber();
    }
    if (order.lock && order.isBuy && !order.price) {
      const unit = this.trading.collateral.money(order.market, price, 1);
      // What earlier deals have paid too much counts, too.
      const ahead = order.owner ? 0 : this.locks.settled(order).money.minus(order.filledMoney);
      return Math.min(order.left, order.lock.left.plus(ahead).div(unit).floor().toNumber());
    }
    return order.reduceOnly
      ? Math.min(order.left, this.trading.collateral.closable(order))
      : order.left;
  }

  /** A deal of the order was made: its money moves. */
  fill(order: Order, deal: Deal, isMaker: boolean): void {
    const { market, mode, isBuy, owner } = order;
    const money = this.trading.collateral.money(market, deal.price, deal.amount);
    const stock = unitsDecimal(deal.amount, market.stockPrecision);
    const fees = feesOf(market, this.trading.feeDiscounts(order.account));
    const fee = owner
      ? // Rounded down, the fees of an order's deals never exceed what was set aside for them.
        money.times(isMaker ? fees.makerFee : fees.takerFee).toDecimalPlaces(FEE_DECIMALS)
      : feeOf(fees, isMaker, mode === 'spot' && isBuy ? stock : money);
    // Kept apart from the order until its money has moved, because moved compares these totals
    // with the old ones. Of two buys worth 0.004 each, at two decimals, the first costs 0.01 and
    // the second nothing.
    const filled = {
      filled: order.filled + deal.amount,
      filledMoney: order.filledMoney.plus(money),
      fee: order.fee.plus(fee),
    };
    let profit: Decimal | null = null;
    let opened = 0;
    if (mode === 'spot') {
      const moved = this.locks.moved(order, filled);
      const record = { kind: 'order', id: order.id };
      order.lock!.spend(isBuy ? moved.money : moved.stock, record);
      const ticker = isBuy ? market.stock : market.money;
      const change = { available: isBuy ? moved.stock : moved.money };
      this.ledger.write(order.account, owner?.wallet ?? 'spot', ticker, change, record, 'trade');
    } else {
      // Must be worked out before trade changes the position: a deal of 10 against 4 closable
      // opens 6.
      opened = Math.max(0, deal.amount - this.trading.collateral.closable(order));
      profit = this.trading.collateral.trade(order, deal.price, deal.amount, fee);
    }
    Object.assign(order, filled, { changedAt: this.clock.now() });
    // With a budget, left isn't what limits the order. A maker's must be lowered already when it
    // comes here, as the test for 0 below relies on it.
    if (!order.budget && !isMaker) order.left -= deal.amount;
    const { id: dealId, at, price, amount } = deal;
    const execution = { order, dealId, at, price, amount, isMaker, fee, profit };
    if (owner) owner.dealt(execution);
    else this.trading.executions.push(execution);
    this.trading.executed.emit(execution);
    // Needs left to be lowered by now: closed adds the steps back to learn how much was guarded.
    if (order.tpsl) this.trading.guards.closed(order, deal.amount);
    else this.trading.fired(order);
    if (order.left === 0 && !order.budget) {
      this.trading.finish(order);
    } else if (isMaker) {
      // A taker is told by execute, after all its deals.
      this.trading.tell('update', order);
    }
    if (mode !== 'spot') {
      this.trading.prices.watch(market);
      // Ends the guards of a position that the deal has turned round. Were bring first, it could
      // add the new part to those old guards, and the part would lose them here.
      this.trading.guards.follow(order);
      if (opened > 0) this.trading.guards.bring(order, opened);
    }
  }
}
