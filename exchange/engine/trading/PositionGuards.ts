import { TradeErrorCode } from '#/features/trade/core/order/tradeOrderEnums';
import { fail } from '../fail';
import { closingTerms, type Position } from './Collateral';
import type { Order } from './Order';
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

/** The take-profit and stop-loss orders of positions. */
export class PositionGuards {
  constructor(private readonly trading: Trading) {}

  /** Sets the take-profit and the stop-loss of a whole position. */
  set(position: Position, guards: Guards): void {
    this.trading.run(() => {
      guardsCheck(guards, position.amount > 0, this.trading.collateral.mark(position.market));
      for (const order of this.of(position)) {
        if (order.tpslScope === 'position') this.trading.finish(order);
      }
      this.place(position, guards, 'position', Math.abs(position.amount));
    });
  }

  /** The orders that guard a position or a part of it. */
  of({ account, market, side }: Position): Order[] {
    return this.trading
      .orders(account, market)
      .filter(({ tpsl, positionSide, mode }) => mode !== 'spot' && tpsl && positionSide === side);
  }

  /** An order that carried guards has been filled: they come into force. */
  open(order: Order): void {
    const position = this.trading.collateral.find(order);
    if (!position) return;
    const held = Math.abs(position.amount);
    const isWhole = held <= order.filled;
    if (isWhole) {
      for (const guard of this.of(position)) this.trading.finish(guard);
    }
    const guards = { takeProfit: order.takeProfit ?? 0, stopLoss: order.stopLoss ?? 0 };
    const amount = Math.min(held, order.filled);
    this.place(position, guards, isWhole ? 'position' : 'partial', amount);
  }

  private place(
    position: Position,
    { takeProfit, stopLoss }: Guards,
    tpslScope: 'position' | 'partial',
    amount: number,
  ): void {
    const guardMake = (tpsl: 'tp' | 'sl', activation: number) => {
      const guard = this.trading.make({
        ...closingTerms(position),
        kind: 'stop_market',
        amount,
        activation,
        tpsl,
        tpslScope,
      });
      guard.isRising = (tpsl === 'tp') === position.amount > 0;
      return guard;
    };
    const tp = takeProfit ? guardMake('tp', takeProfit) : null;
    const sl = stopLoss ? guardMake('sl', stopLoss) : null;
    if (tp && sl) {
      this.trading.pairStart(tp, sl);
    } else if (tp ?? sl) {
      this.trading.start((tp ?? sl)!);
    }
    this.trading.prices.reached(position.market);
  }

  /** Orders that only reduce a position never stay larger than it. */
  follow(traded: Order): void {
    const { account, market, positionSide } = traded;
    const amount = this.trading.collateral.find(traded)?.amount ?? 0;
    const held = Math.abs(amount);
    const followers = this.trading
      .orders(account, market)
      .filter((order) => order.reduceOnly && order.positionSide === positionSide);
    for (const order of followers) {
      const isOpposite = order.isBuy === amount < 0;
      if (held === 0 || !isOpposite) {
        this.trading.end(order);
      } else if (order.left > held || (order.tpslScope === 'position' && order.left !== held)) {
        order.left = held;
        order.amount = order.filled + held;
        this.trading.tell('update', order);
      }
    }
  }
}
