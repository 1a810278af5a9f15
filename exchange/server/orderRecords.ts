/*
 * Turns the engine's orders, order pairs and positions into the plain records that the app's types
 * describe. Whole ticks and steps become decimal strings at the market's own precision, and ids
 * become numbers through idNumber. orderRecord is the base: the records for pairs and for
 * triggering orders wrap what it returns. Positions take a separate path, which asks Trading for
 * the liquidation price, profit, margin and guarding orders. No state is kept here, so a record
 * shows the engine as it was at the call.
 */
import type {
  TradeConditionalOrderOco,
  TradeConditionalOrderOto,
} from '#/features/trade/core/order/TradeConditionalOrder';
import type { TradeOrderSocket } from '#/features/trade/core/order/TradeOrder';
import {
  TradeOrderTypeTrade,
  TradeOrderUpdateType,
} from '#/features/trade/core/order/tradeOrderEnums';
import type { TradePosition } from '#/features/trade/core/position/TradePosition';
import { Side } from '#/features/trade/core/Side';
import { idNumber } from '../engine/idNumber';
import { unitsDecimal } from '../engine/market/units';
import type { Order, OrderPair } from '../engine/trading/Order';
import type { ChangeType, Trading } from '../engine/trading/Trading';

const { Limit, Market, StopLimit, StopMarket } = TradeOrderTypeTrade;
const { MarginLimit, MarginMarket, MarginStopLimit, MarginStopMarket } = TradeOrderTypeTrade;

const SPOT_TYPES = { limit: Limit, market: Market, stop_limit: StopLimit, stop_market: StopMarket };
const COLLATERAL_TYPES = {
  limit: MarginLimit,
  market: MarginMarket,
  stop_limit: MarginStopLimit,
  stop_market: MarginStopMarket,
};

export const UPDATE_TYPES: Record<ChangeType, TradeOrderUpdateType> = {
  put: TradeOrderUpdateType.Put,
  update: TradeOrderUpdateType.Update,
  finish: TradeOrderUpdateType.Finish,
};

function typeOf(order: Order): TradeOrderTypeTrade {
  // Tested first, so a forced order gets this type whatever its mode and kind.
  if (order.isForced) return TradeOrderTypeTrade.Normalization;
  if (order.mode !== 'spot') return COLLATERAL_TYPES[order.kind];
  // A spot market buy without a budget is sized in stock and needs its own type. With a budget it
  // is sized in money and stays Market, as does a market sell.
  const isByStock = order.kind === 'market' && order.isBuy && !order.budget;
  return isByStock ? TradeOrderTypeTrade.StockMarket : SPOT_TYPES[order.kind];
}

export function orderRecord(order: Order): TradeOrderSocket {
  const { market, budget, bboRole, filledMoney } = order;
  const price = (ticks: number) => unitsDecimal(ticks, market.moneyPrecision).toFixed();
  const amount = (steps: number) => unitsDecimal(steps, market.stockPrecision).toFixed();
  // With a budget, amount and left are money: a budget of 100 with 40 filled leaves 60. Otherwise
  // both are stock. An order with a bboRole shows '0' as its price, and its real price moves to
  // activation_price unless it has an activation of its own. Times are divided by 1000, and
  // position_side is absent for spot. isOco stays false for a paired order that has tpsl set.
  return {
    id: idNumber(order.id),
    market: market.tradeName,
    side: order.isBuy ? Side.Buy : Side.Sell,
    type: typeOf(order),
    price: bboRole ? '0' : price(order.price),
    amount: budget ? budget.toFixed() : amount(order.amount),
    left: budget ? budget.minus(filledMoney).toFixed() : amount(order.left),
    deal_stock: amount(order.filled),
    deal_money: filledMoney.toFixed(),
    activation_price: price(order.activation || (bboRole ? order.price : 0)),
    activated: order.isActivated ? 1 : 0,
    ...(order.mode !== 'spot' && { position_side: order.positionSide }),
    ctime: order.createdAt / 1000,
    mtime: order.changedAt / 1000,
    post_only: order.postOnly ?? false,
    ioc: order.ioc ?? false,
    reduce_only: order.reduceOnly ?? false,
    bbo_role: bboRole ?? null,
    client_order_id: order.clientOrderId ?? '',
    tpsl: order.tpsl ?? null,
    tpslScope: order.tpslScope,
    take_profit: order.takeProfit ? price(order.takeProfit) : null,
    stop_loss: order.stopLoss ? price(order.stopLoss) : null,
    isOco: order.pair !== null && !order.tpsl,
  };
}

export function pairRecord({
  id,
  stopLoss,
  takeProfit,
}: OrderPair): TradeConditionalOrderOco<TradeOrderSocket> {
  // The id is the pair's own; each leg keeps its own id inside its record.
  return {
    id: idNumber(id),
    type: 'oco',
    stop_loss: orderRecord(stopLoss),
    take_profit: orderRecord(takeProfit),
  };
}

/** Whether an order opens others once it is filled. */
export function orderTriggers({ kind, mode, stopLoss, takeProfit }: Order): boolean {
  // A market order gives false even with a stop loss or take profit set, and so does any spot
  // order.
  return mode !== 'spot' && kind !== 'market' && Boolean(stopLoss || takeProfit);
}

export function triggerRecord(order: Order): TradeConditionalOrderOto<TradeOrderSocket> {
  // The wrapper repeats the order's own id. What it would open appears only as the take_profit and
  // stop_loss prices inside trigger_order.
  return { id: idNumber(order.id), type: 'oto', trigger_order: orderRecord(order) };
}

/**
 * Taken from what the engine's list returns, so a change of that type shows up here when
 * compiling.
 */
type Held = ReturnType<Trading['collateral']['list']>[number];

export function positionRecord(position: Held, trading: Trading): TradePosition {
  const { collateral } = trading;
  const { market, amount, cost } = position;
  // An empty position has no liquidation price; the null becomes an empty string below.
  const liquidation = amount === 0 ? null : collateral.liquidationPrice(position);
  const stock = unitsDecimal(amount, market.stockPrecision);
  // The entry price ignores the sign of the amount: a cost of 300 over a stock of -2 gives 150.
  // With an amount of 0 the quotient is meaningless, so base_price tests the amount before using
  // it. Rounding keeps at least 8 places: a money precision of 2 gives 8, one of 7 gives 9.
  const entry = cost.div(stock.abs());
  // Orders of another scope are left out, so tp_id and sl_id name only those that guard the
  // position as a whole.
  const guards = trading.guards.of(position).filter(({ tpslScope }) => tpslScope === 'position');
  const guardId = (tpsl: 'tp' | 'sl') => guards.find((order) => order.tpsl === tpsl)?.id ?? null;
  return {
    id: idNumber(position.id),
    market: market.tradeName,
    amount: stock.toFixed(),
    base_price:
      amount === 0 ? '0' : entry.toDecimalPlaces(Math.max(8, market.moneyPrecision + 2)).toFixed(),
    liq_price:
      liquidation === null ? '' : unitsDecimal(liquidation, market.moneyPrecision).toFixed(),
    pnl: collateral.profit(position).toFixed(),
    margin: collateral.margin(position).toFixed(),
    position_side: position.side,
    tpsl: { sl_id: idNumber(guardId('sl')), tp_id: idNumber(guardId('tp')) },
  };
}
