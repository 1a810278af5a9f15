import { TradeErrorCode } from '#/features/trade/core/order/tradeOrderEnums';
import { fail } from '../fail';
import { type Collateral, closingTerms, type Position } from './Collateral';
import { type Order, pairOther } from './Order';
import type { Trading } from './Trading';

/** The prices that guard a position; 0 means none. */
type Guards = {
  takeProfit: number;
  stopLoss: number;
};

/** Refuses guards that would close a position as soon as it stands at this price. */
export function guardsCheck(
  { takeProfit, stopLoss }: Partial<Guards>,
  isLong: boolean,
  price: number,
): void {
  const gainAt = (guard: number) => (isLong ? guard - price : price - guard);
  if (takeProfit && gainAt(takeProfit) <= 0) {
    fail(422, 'The take-profit price is on the wrong side of the market price', {
      code: TradeErrorCode.TakeProfitSide,
    });
  }
  if (stopLoss && gainAt(stopLoss) >= 0) {
    fail(422, 'The stop-loss price is on the wrong side of the market price', {
      code: TradeErrorCode.StopLossSide,
    });
  }
}

/**
 * The take-profit and stop-loss orders of positions. A guard belongs to a position or to a part of
 * it, never to the order that has brought it:
 *
 * - The guards that are set on a position itself are always as large as it.
 * - An order only carries the prices of guards. Whatever a deal of it opens, or adds to a position,
 *   is guarded at once, as a part; what it closes brings none. A part's guards don't grow with the
 *   position, nor does a guard to which the user has given a size. They shrink with a position that
 *   is smaller than they are.
 * - Two guards that came together are taken back together. What one of them closes is no longer
 *   guarded by the other.
 * - A new part brings no guard that the position has itself: at the same price, or set after the
 *   order was placed, when the user had the last word. Parts with the same guards share them.
 * - Guards that at one price cover all of the position at present, together or alone, are shown as
 *   the position's own, and give way to what is set on the position. Those of smaller parts stay.
 */
export class PositionGuards {
  constructor(private readonly trading: Trading) {}

  /** Sets the take-profit and the stop-loss of a whole position. */
  set(position: Position, guards: Guards): void {
    this.trading.run(() => {
      guardsCheck(guards, position.amount > 0, this.trading.collateral.mark(position.market));
      const { stopLoss, takeProfit } = guards;
      const replaced = this.of(position).filter(
        ({ activation, tpsl, tpslScope }) =>
          tpslScope === 'position' || activation === (tpsl === 'tp' ? takeProfit : stopLoss),
      );
      for (const order of replaced) this.trading.finish(order);
      this.place(position, guards, Math.abs(position.amount));
    });
  }

  /** The orders that guard a position or a part of it. */
  of({ account, market, side }: Position): Order[] {
    return this.trading
      .orders(account, market)
      .filter(({ tpsl, positionSide, mode }) => mode !== 'spot' && tpsl && positionSide === side);
  }

  /** Guards what a deal of an order has added to a position. The price hasn't been told yet. */
  bring(order: Order, steps: number): void {
    const position = this.trading.collateral.find(order)!;
    const all = this.of(position);
    const missing = (tpsl: 'tp' | 'sl', price = 0) => {
      const own = all.find((each) => !each.isPart && each.tpsl === tpsl);
      return own && (own.activation === price || own.id > order.id) ? 0 : price;
    };
    const takeProfit = missing('tp', order.takeProfit);
    const stopLoss = missing('sl', order.stopLoss);
    if (!takeProfit && !stopLoss) return;
    const alike = all.find((guard) => {
      const other = pairOther(guard);
      const [tp, sl] = guard.tpsl === 'tp' ? [guard, other] : [other, guard];
      return (
        (tp?.activation ?? 0) === takeProfit &&
        (sl?.activation ?? 0) === stopLoss &&
        (!other || other.left === guard.left)
      );
    });
    if (!alike) {
      this.place(position, { takeProfit, stopLoss }, steps, true);
      return;
    }
    for (const guard of [alike, pairOther(alike)]) {
      if (guard) this.resize(guard, guard.left + steps);
    }
    this.scopesMark(order);
  }

  private place(
    position: Position,
    { takeProfit, stopLoss }: Guards,
    amount: number,
    isPart = false,
  ): void {
    const guardMake = (tpsl: 'tp' | 'sl', activation: number) => {
      const guard = this.trading.make({
        ...closingTerms(position),
        kind: 'stop_market',
        amount,
        activation,
        tpsl,
        isPart,
      });
      guard.isRising = (tpsl === 'tp') === position.amount > 0;
      guard.tpslScope = amount === Math.abs(position.amount) ? 'position' : 'partial';
      return guard;
    };
    const tp = takeProfit ? guardMake('tp', takeProfit) : null;
    const sl = stopLoss ? guardMake('sl', stopLoss) : null;
    if (tp && sl) {
      this.trading.pairStart(tp, sl);
    } else if (tp ?? sl) {
      this.trading.start((tp ?? sl)!);
    }
    this.scopesMark(closingTerms(position));
  }

  /** Tells the guards that together close all of a position at their price from those of parts. */
  scopesMark(owner: Parameters<Collateral['find']>[0]): void {
    const position = this.trading.collateral.find(owner);
    if (!position) return;
    const all = this.of(position);
    for (const guard of all) {
      const together = all
        .filter(({ activation, tpsl }) => activation === guard.activation && tpsl === guard.tpsl)
        .reduce((total, { left }) => total + left, 0);
      const scope = together >= Math.abs(position.amount) ? 'position' : 'partial';
      if (scope === guard.tpslScope) continue;
      guard.tpslScope = scope;
      this.trading.tell('update', guard);
    }
  }

  /** What a guard has closed is no longer guarded by the other one of its pair. */
  closed(guard: Order, steps: number): void {
    const other = pairOther(guard);
    if (other) {
      const guarded = Math.max(guard.left + steps, other.left);
      this.resize(other, Math.min(other.left, guarded - steps));
    }
  }

  /** Keeps the orders that only reduce a position from growing larger than it. */
  follow(owner: Order): void {
    const { account, market, positionSide } = owner;
    const amount = this.trading.collateral.find(owner)?.amount ?? 0;
    const held = Math.abs(amount);
    const followers = this.trading
      .orders(account, market)
      .filter((order) => order.reduceOnly && order.positionSide === positionSide);
    for (const order of followers) {
      const isOpposite = order.isBuy === amount < 0;
      const isGrowing = order.tpsl && !order.isPart;
      if (isOpposite) this.resize(order, isGrowing ? held : Math.min(order.left, held));
      else this.trading.end(order);
    }
    this.scopesMark(owner);
  }

  private resize(order: Order, left: number): void {
    if (left <= 0) {
      this.trading.finish(order);
      return;
    }
    if (left === order.left) return;
    order.left = left;
    order.amount = order.filled + left;
    this.trading.tell('update', order);
  }
}
