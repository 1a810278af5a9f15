/*
 * Lets a new or changed order pass, or ends in an error at the first rule that it breaks. Market
 * and account come first, then position and margin for all but spot orders, then rights, smallest
 * sizes and what the book offers now. The order is not only read: one that isn't spot can come out
 * as reduce-only, with a smaller amount and left. Given the order as it was before a change, the
 * margin that it held counts as available, and an activation price that stays the same isn't
 * judged again.
 */
import { TradeErrorCode } from '#/features/trade/core/order/tradeOrderEnums';
import { TradePositionMode } from '#/features/trade/core/position/TradePositionMode';
import { TradePositionSide } from '#/features/trade/core/position/TradePositionSide';
import { Decimal } from '../decimal';
import { fail, failField } from '../fail';
import { unitsDecimal } from '../market/units';
import type { Markets } from '../markets';
import { rightRequire } from '../rights';
import type { Collateral } from './Collateral';
import { isStop, type Order } from './Order';
import type { OrderLocks } from './OrderLocks';
import { guardsCheck } from './PositionGuards';

/** Refuses orders that may not be placed, or may not become what a change makes of them. */
export class OrderCheck {
  constructor(
    private readonly markets: Markets,
    private readonly collateral: Collateral,
    private readonly locks: OrderLocks,
  ) {}

  /** `old` is the order before a change. */
  check(order: Order, old?: Order): void {
    const { account, market, mode, budget } = order;
    const floor = this.markets.floor(market);
    if (!floor.isOpen) fail(422, 'The market is closed');
    // A forced close passes a paused market, but neither a closed one nor an account that isn't
    // open.
    if (market.isDisabled && !order.isForced) fail(422, 'Trading on this market is paused');
    if (account.state !== 'open') fail(403, 'Trading is not available on this account');
    // Goes before the rest because it may make the order reduce-only and cut its amount: the right
    // that is asked for, the exemption from the smallest sizes and the money below depend on that.
    if (mode !== 'spot') this.collateralCheck(order, old);
    rightsCheck(order);
    const price = order.price || order.activation || this.collateral.mark(market);
    const money = budget ?? this.collateral.money(market, price, order.amount);
    const amount = unitsDecimal(order.amount, market.stockPrecision);
    if (!order.reduceOnly && !order.isForced && !order.owner) {
      if (!budget && amount.lt(market.minAmount)) {
        refuseSmall(`The smallest amount is ${market.minAmount} ${market.stock}`);
      }
      if (money.lt(market.minTotal)) {
        refuseSmall(`The smallest total is ${market.minTotal} ${market.money}`);
      }
    }
    if (order.kind === 'market' && !floor.quoted().best(!order.isBuy, order.trader)) {
      fail(422, 'Nobody offers anything at the moment');
    }
    if (order.postOnly && order.isActivated && floor.quoted().crosses(order)) {
      failField('postOnly', 'The order would trade at once');
    }
    // It would go off at once, or wait for a price on the side that nobody had in mind.
    const isMoved = isStop(order) && order.activation !== old?.activation;
    if (isMoved && !order.tpsl && order.activation === this.collateral.mark(market)) {
      failField(
        'activationPrice',
        'The market is at this price already: choose a higher or lower one',
      );
    }
  }

  /**
   * Where the market will stand when the order trades, and what it will pay: a limit beyond the
   * market is met at once, by what others offer.
   */
  private entryPrices(order: Order): number[] {
    const { activation, isActivated, isBuy, left, market, price } = order;
    const { money, steps } = this.locks.estimate(order, left);
    // Dividing by the cost of the same steps at one tick gives the average price in ticks: 3 steps
    // at 100 and 1 at 104 make 404 / 4 = 101. With nothing offered, the empty array adds no price.
    const offered = steps > 0 ? money.div(this.collateral.money(market, 1, steps)).toNumber() : [];
    const starts = isActivated ? [this.collateral.mark(market)].concat(offered) : [activation];
    return starts.map((start) => (price ? (isBuy ? Math.min : Math.max)(price, start) : start));
  }

  private collateralCheck(order: Order, old?: Order): void {
    const { account, market, mode, positionSide } = order;
    const isOffered = mode === 'margin' ? market.isMargin : market.kind !== 'spot';
    if (!isOffered) fail(422, 'The market isn’t traded this way');
    // Margin positions are one-way on every account.
    const isHedge =
      mode === 'futures' && this.collateral.settingsOf(account).mode === TradePositionMode.Hedge;
    // Hedge positions need a side and one-way positions must not name one, so it is a misfit when
    // both are true or both false.
    if (isHedge === (positionSide === TradePositionSide.OneWay)) {
      failField('positionSide', 'Does not fit the position mode');
    }
    const closes = positionSide === (order.isBuy ? 'hedge_short' : 'hedge_long');
    order.reduceOnly ||= closes;
    if (order.reduceOnly) {
      const closable = this.collateral.closable(order);
      if (closable === 0) failField('reduceOnly', 'There is no position to reduce');
      // The amount includes what is filled, closable only what can still go: of an order for 10
      // with 3 filled and 5 closable, amount becomes 8 and left 5.
      order.amount = Math.min(order.amount, closable + order.filled);
      order.left = order.amount - order.filled;
    }
    if (order.takeProfit || order.stopLoss) {
      for (const price of this.entryPrices(order)) guardsCheck(order, order.isBuy, price);
    }
    if (order.tpsl && order.activation !== old?.activation) {
      const guard = order.tpsl === 'tp' ? 'takeProfit' : 'stopLoss';
      // A guard trades against its position, so one that sells guards a long.
      guardsCheck({ [guard]: order.activation }, !order.isBuy, this.collateral.mark(market));
    }
    const { free } = this.collateral.state(account);
    const need = this.collateral.orderMargin(order);
    const kept = old ? this.collateral.orderMargin(old) : new Decimal(0);
    // With 50 free and 80 kept, a need of 120 passes. An order that needs nothing passes even when
    // free is below zero.
    if (!order.isForced && need.gt(0) && need.gt(free.plus(kept))) {
      failField('amount', 'Not enough free margin');
    }
  }
}

/** A position can always be closed. */
function rightsCheck({ account, isForced, mode, reduceOnly }: Order): void {
  if (mode === 'spot') rightRequire(account, 'spotEnabled');
  else if (!reduceOnly && !isForced) rightRequire(account, 'collateralEnabled');
}

export function refuseSmall(message: string): never {
  return fail(422, message, { code: TradeErrorCode.MinAmount, errors: { amount: [message] } });
}
