import type { MarketMeta } from '#/features/markets/core/market/MarketMeta';
import { marketMetaGuess } from '#/features/markets/core/market/marketMetaGuess';
import { marketIntoCollateralMode } from '#/features/markets/core/market/marketTradeMode';
import { TradeMode } from '#/features/markets/core/market/TradeMode';
import { positionSideTake } from '#/shared/api/core/answers/positionSides';
import { Decimal } from '#/shared/other/decimal';
import type { TradePositionSide } from '../position/TradePositionSide';
import { Side } from '../Side';
import type { TradeOrder, TradeOrderSocket } from './TradeOrder';
import type { TradeFee } from './tradeFormArithmetic';
import { tradeOrderTypeIsLimit, tradeOrderTypeIsMargin } from './tradeOrderTypes';

/** Nothing for spot orders, which belong to no position. */
export function tradeOrderPositionSide({
  position_side,
  type,
}: Pick<TradeOrderSocket, 'position_side' | 'type'>): TradePositionSide | undefined {
  return tradeOrderTypeIsMargin(type) ? positionSideTake(position_side) : undefined;
}

/** The limit price, or the price that sets a best-price order off. */
export function tradeOrderGuessExecutionPrice({
  activation_price,
  price,
  type,
}: Pick<TradeOrderSocket, 'activation_price' | 'price' | 'type'>): string | undefined {
  if (Number(price) > 0) return price;
  return tradeOrderTypeIsLimit(type) ? activation_price : undefined;
}

/** The amount in base currency that is filled. */
export function tradeOrderStockFilled({
  amount,
  deal_stock,
  left,
}: Pick<TradeOrderSocket, 'amount' | 'deal_stock' | 'left'>): string {
  return deal_stock ?? new Decimal(amount).minus(left).toFixed();
}

// Not used yet: for lists of open orders that tell what each is worth.
/** The whole value of an order: what was dealt and what is left at its price. */
export function tradeOrderLimitTotalGet(
  order: Pick<
    TradeOrderSocket,
    'activation_price' | 'deal_money' | 'left' | 'price' | 'side' | 'type'
  >,
  fee?: TradeFee | null,
): Decimal {
  const left = new Decimal(order.left).times(tradeOrderGuessExecutionPrice(order) || 0);
  const rate = (tradeOrderTypeIsMargin(order.type) && fee?.makerFee) || 0;
  const factor = order.side === Side.Buy ? new Decimal(1).plus(rate) : new Decimal(1).minus(rate);
  return left.times(factor).plus(order.deal_money);
}

export function tradeOrderIntoMode(
  { marketName, type }: Pick<TradeOrder, 'marketName' | 'type'>,
  market?: MarketMeta | null,
): TradeMode {
  return tradeOrderTypeIsMargin(type)
    ? marketIntoCollateralMode(market ?? marketMetaGuess(marketName))
    : TradeMode.Spot;
}
