import type { MarketMeta } from '#/features/markets/core/market/MarketMeta';
import type {
  TradeConditionalOrder,
  TradeConditionalOrderOco,
  TradeConditionalOrderSocket,
} from './TradeConditionalOrder';
import type { TradeOrder, TradeOrderSocket } from './TradeOrder';
import { TradeOrderConditionalType } from './tradeOrderEnums';
import { tradeOrderTypeIsStop } from './tradeOrderTypes';
import { tradeOrderPositionSide, tradeOrderStockFilled } from './tradeOrderValues';

type Market = Pick<MarketMeta, 'market'> | null | undefined;

/** A market that the list of markets lacks keeps its name on the trade socket. */
export function tradeOrderFromTrade(order: TradeOrderSocket, market: Market): TradeOrder {
  return {
    ...order,
    // Only a stop order waits to be set off, whatever others say of themselves.
    activated: tradeOrderTypeIsStop(order.type) && !Number(order.activated) ? 0 : 1,
    deal_stock: tradeOrderStockFilled(order),
    marketName: market?.market ?? order.market,
    position_side: tradeOrderPositionSide(order),
  };
}

function tradeOrderConditionalOcoFromTrade(
  record: TradeConditionalOrderOco<TradeOrderSocket>,
  market: Market,
): TradeConditionalOrderOco {
  // Of what guards a position, one may be missing.
  const take = (order: TradeOrderSocket) => order && tradeOrderFromTrade(order, market);
  return { ...record, stop_loss: take(record.stop_loss), take_profit: take(record.take_profit) };
}

export function tradeOrderConditionalFromTrade(
  record: TradeConditionalOrderSocket,
  market: Market,
): TradeConditionalOrder {
  return record.type === TradeOrderConditionalType.Oco
    ? tradeOrderConditionalOcoFromTrade(record, market)
    : { ...record, trigger_order: tradeOrderFromTrade(record.trigger_order, market) };
}

/** The order whose market and position side stand for the whole record. */
export function tradeOrderConditionalInner<Order>(record: TradeConditionalOrder<Order>): Order {
  return record.type === TradeOrderConditionalType.Oco
    ? (record.take_profit ?? record.stop_loss)
    : record.trigger_order;
}
