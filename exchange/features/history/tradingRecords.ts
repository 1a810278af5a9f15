/*
 * Turns the engine's orders, executions and positions into the records that the history answers
 * with; nothing here changes them or keeps state. The engine counts prices and amounts in whole
 * units, which are scaled by the market's precisions and written as plain decimal text, while
 * moments become seconds. A position's size, average prices and profit are worked out from its
 * `changes`, where a profit marks a deal that closed something. The routes filter orders with the
 * same type and status functions that fill the records, so both agree.
 */
import type { HistoryDeal, HistoryOrder } from '#/features/history/trading/core/historyOrders';
import type {
  HistoryFunding,
  HistoryPosition,
  HistoryPositionState,
} from '#/features/history/trading/core/historyPositions';
import {
  HistoryOrderStatus,
  HistoryPositionStateType,
  HistoryPositionStatus,
} from '#/features/history/trading/core/historyTradingEnums';
import { HistoryOrderType } from '#/features/trade/core/order/tradeOrderEnums';
import { Side } from '#/features/trade/core/Side';
import { secondsOf } from '../../engine/clock';
import { Decimal } from '../../engine/decimal';
import { idNumber } from '../../engine/idNumber';
import { unitsDecimal } from '../../engine/market/units';
import type { Market } from '../../engine/markets';
import type { Position } from '../../engine/trading/Collateral';
import type { Execution, Order } from '../../engine/trading/Order';
import type { Trading } from '../../engine/trading/Trading';

/**
 * Keyed by the order's kind. The same kind has another history type on collateral, so the mode has
 * to pick the table first.
 */
const SPOT_TYPES = {
  limit: HistoryOrderType.Limit,
  market: HistoryOrderType.Market,
  stop_limit: HistoryOrderType.StopLimit,
  stop_market: HistoryOrderType.StopMarket,
};
const COLLATERAL_TYPES = {
  limit: HistoryOrderType.MarginLimit,
  market: HistoryOrderType.MarginMarket,
  stop_limit: HistoryOrderType.MarginStopLimit,
  stop_market: HistoryOrderType.MarginStopMarket,
};

const sideOf = (isBuy: boolean) => (isBuy ? Side.Buy : Side.Sell);
/**
 * With a money precision of 2, 10010000 ticks become '100100'. `toFixed` without an argument keeps
 * all decimals and never writes an exponent.
 */
const priceText = (market: Market, ticks: number) =>
  unitsDecimal(ticks, market.moneyPrecision).toFixed();
const amountText = (market: Market, steps: number) =>
  unitsDecimal(steps, market.stockPrecision).toFixed();

/** What a deal costs is taken from what it brings: the bought currency, or money. */
function feeTickerOf({ isBuy, market, mode }: Order): string {
  // Buying on BTC_USDT in spot mode costs BTC; selling there, or any collateral deal, costs USDT.
  return mode === 'spot' && isBuy ? market.stock : market.money;
}

export function orderTypeOf(order: Order): HistoryOrderType {
  // Comes first, so a forced order is told as such whatever its mode and kind.
  if (order.isForced) return HistoryOrderType.Normalization;
  if (order.mode !== 'spot') return COLLATERAL_TYPES[order.kind];
  // A spot market purchase is either for a sum of money, which has a budget, or for an amount of
  // the currency, which has a type of its own.
  const isByStock = order.kind === 'market' && order.isBuy && !order.budget;
  return isByStock ? HistoryOrderType.MarketStock : SPOT_TYPES[order.kind];
}

/** A sum of money is spent when the rest is too small to trade. */
export function orderStatusOf(order: Order): HistoryOrderStatus {
  const { amount, budget, filled, filledMoney, market } = order;
  // Meant for finished orders: one that still waits without a deal would be called canceled too.
  if (filled === 0) return HistoryOrderStatus.Canceled;
  // An order for 150 that bought for 149.9499 has 0.0501 left. If the market's least total is
  // above that, it counts as filled, though the budget was never used up exactly.
  const isFilled = budget ? budget.minus(filledMoney).lt(market.minTotal) : filled >= amount;
  return isFilled ? HistoryOrderStatus.Filled : HistoryOrderStatus.PartlyFilled;
}

export function orderRecord(order: Order, { locks }: Trading): HistoryOrder {
  const { budget, filledMoney, isBuy, market, mode } = order;
  // A sale brings whole cents: what is cut off counts as a part of its fee.
  const isSale = mode === 'spot' && !isBuy;
  // The difference between what the deals brought and what was settled holds both the fee and the
  // cut-off part: 10.005 brought and 9.99 settled give 0.015.
  const fee = isSale ? filledMoney.minus(locks.settled(order).money) : order.fee;
  // An order is given by amount or by money, so one of `amount` and `total` is null and the other
  // is set.
  return {
    id: idNumber(order.id),
    market: market.name,
    mode,
    side: sideOf(order.isBuy),
    type: orderTypeOf(order),
    status: orderStatusOf(order),
    price: priceText(market, order.price),
    activationPrice: priceText(market, order.activation),
    amount: budget ? null : amountText(market, order.amount),
    total: budget?.toFixed() ?? null,
    filledAmount: amountText(market, order.filled),
    filledTotal: filledMoney.toFixed(),
    fee: fee.toFixed(),
    feeTicker: feeTickerOf(order),
    positionSide: mode === 'spot' ? null : order.positionSide,
    postOnly: order.postOnly ?? false,
    reduceOnly: order.reduceOnly ?? false,
    clientOrderId: order.clientOrderId ?? '',
    rpi: false,
    tpsl: order.tpsl ?? null,
    createdAt: secondsOf(order.createdAt),
    finishedAt: secondsOf(order.changedAt),
  };
}

/**
 * The route for deals dates and finds them by this same text, so it has to stay equal to the id in
 * the record.
 */
export const dealIdOf = ({ dealId, order }: Execution) => `${order.id}-${dealId}`;

export function dealRecord(deal: Execution): HistoryDeal {
  const { amount, at, fee, isMaker, order, price } = deal;
  const { market } = order;
  const money = unitsDecimal(price, market.moneyPrecision);
  return {
    id: dealIdOf(deal),
    orderId: idNumber(order.id),
    market: market.name,
    mode: order.mode,
    side: sideOf(order.isBuy),
    price: money.toFixed(),
    amount: amountText(market, amount),
    total: money.times(unitsDecimal(amount, market.stockPrecision)).toFixed(),
    fee: fee.toFixed(),
    feeTicker: feeTickerOf(order),
    isMaker,
    createdAt: secondsOf(at),
  };
}

/**
 * Deals that open have no profit and count as 0; the leading 0 makes an empty list add up to 0.
 */
const sum = (values: (Decimal | null)[]) => Decimal.sum(0, ...values.map((value) => value ?? 0));

/** Its first deal says where a position points. */
export const isLong = ({ changes }: Position) => changes[0]!.amount > 0;

/**
 * Expects a closed position. Without a closing deal the average closing price would be 0 divided
 * by 0, which is NaN.
 */
export function positionRecord(position: Position): HistoryPosition {
  const { changes, fundings, market } = position;
  // A profit of exactly zero still counts as closing, because a Decimal is an object and so
  // truthy. Only a missing profit makes a deal an opening one.
  const closing = changes.filter(({ profit }) => profit);
  const opening = changes.filter(({ profit }) => !profit);
  // Sales have negative amounts, so sizes are added without their sign. Applied to the opening
  // deals this gives all that was ever opened, which can be more than was held at one time.
  const size = (deals: typeof changes) =>
    sum(deals.map(({ amount }) => unitsDecimal(Math.abs(amount), market.stockPrecision)));
  // The mean price weighted by amount: 0.01 at 100000 and 0.005 at 100300 cost 1501.5 together,
  // and divided by 0.015 that is 100100.
  const average = (deals: typeof changes) => {
    const money = sum(
      deals.map(({ amount, price }) =>
        unitsDecimal(Math.abs(amount), market.stockPrecision).times(
          unitsDecimal(price, market.moneyPrecision),
        ),
      ),
    );
    // A division may not end, so it is cut to 8 decimals, or to two more than the market's prices
    // have if that is more.
    const decimals = Math.max(8, market.moneyPrecision + 2);
    return money.div(size(deals)).toDecimalPlaces(decimals).toFixed();
  };
  const profit = sum(changes.map((change) => change.profit));
  const fee = sum(changes.map((change) => change.fee));
  // The result is profit less fees plus the signed funding payments: 12, 1.5 and -0.5 give 10.
  // Whether it was a liquidation is read from the last deal alone.
  return {
    id: idNumber(position.id),
    market: market.name,
    side: sideOf(isLong(position)),
    positionSide: position.side,
    status: changes.at(-1)!.isForced
      ? HistoryPositionStatus.Liquidation
      : HistoryPositionStatus.Closed,
    amount: size(opening).toFixed(),
    basePrice: average(opening),
    price: average(closing),
    profit: profit.toFixed(),
    fee: fee.toFixed(),
    result: profit
      .minus(fee)
      .plus(sum(fundings.map(({ payment }) => payment)))
      .toFixed(),
    margin: position.marginMost.toFixed(),
    createTime: secondsOf(position.openedAt),
    closeTime: secondsOf(position.closedAt ?? 0),
  };
}

/** The newest first. */
export function positionStates({ changes, market }: Position): HistoryPositionState[] {
  // Ids are given in order of time before the list is turned round, so the opening keeps id 1.
  // `map` makes a new array, and `reverse` leaves the position's own changes alone.
  return changes
    .map((change, index): HistoryPositionState => {
      const { amount, at, fee, isForced, price, profit } = change;
      const isLast = index === changes.length - 1;
      const { Close, Increase, Liquidation, Open, Reduce } = HistoryPositionStateType;
      // Changes of 0.01, 0.005 and -0.015 become Open, Increase and Close. A closing deal before
      // the last is a Reduce, and a forced one a Liquidation wherever it stands. For an open
      // position the latest reduction would read as Close, so callers pass closed ones.
      const closingType = isForced ? Liquidation : isLast ? Close : Reduce;
      return {
        id: String(index + 1),
        type: profit ? closingType : index === 0 ? Open : Increase,
        amount: amountText(market, Math.abs(amount)),
        price: priceText(market, price),
        fee: fee.toFixed(),
        profit: profit?.toFixed() ?? null,
        createdAt: secondsOf(at),
      };
    })
    .reverse();
}

/**
 * Works for open positions as well. The id joins the position and the second of the payment, so it
 * stays the same each time the list is made.
 */
export function fundingRecords(position: Position): HistoryFunding[] {
  const { fundings, id, market } = position;
  return fundings.map(({ at, payment, rate, value }) => ({
    id: `${id}-${secondsOf(at)}`,
    positionId: idNumber(id),
    market: market.name,
    side: sideOf(isLong(position)),
    rate,
    value: value.toFixed(),
    amount: payment.toFixed(),
    ticker: market.money,
    createdAt: secondsOf(at),
  }));
}
