/*
 * Estimates the fee of a whole grid by describing it as a single multi-limit order and passing
 * that to the shared estimate. The order's price is the mean of the grid's range, which is first
 * lifted to the best bid when selling. Rates and offers may be undefined; without offers the range
 * is used as it stands.
 */
import type { MarketMeta } from '#/features/markets/core/market/MarketMeta';
import type { TradeMode } from '#/features/markets/core/market/TradeMode';
import { tradeFormSideFromTrade } from '#/features/trade/core/order/TradeFormSide';
import type { TradeFee } from '#/features/trade/core/order/tradeFormArithmetic';
import {
  TradeFormLimitFlag,
  TradeFormOrderType,
} from '#/features/trade/core/order/tradeOrderEnums';
import type { TradeOffers } from '#/features/trade/core/orderBook/tradeOffers';
import type { TradeSideExtended } from '#/features/trade/core/position/TradeSideExtended';
import { Side } from '#/features/trade/core/Side';
import { tradeFormFeeEstimate } from '#/features/trade/utils/orderForm/tradeFormFeeEstimate';
import { Decimal } from '#/shared/other/decimal';
import { type GridParams, getGridAvgPrice } from '../core/gridModel';

export type GridFeeOrder = {
  grid: GridParams;
  market: MarketMeta;
  mode: TradeMode;
  side: TradeSideExtended;
};

/** A grid costs as much as one limit order of its amount at the mean of its prices. */
export function gridFeeEstimate(
  { grid, ...terms }: GridFeeOrder,
  rates: TradeFee | undefined,
  offers: TradeOffers | undefined,
) {
  const { amount, lowerPrice, postOnly, side, upperPrice } = grid;
  // False when buying and undefined when the book is empty; raise then returns each price
  // unchanged.
  const bid = side === Side.Sell && offers?.[0]?.[0];
  // Whatever is offered below the best bid is sold at that.
  const raise = (price: string) => (bid ? Decimal.max(price, bid).toFixed() : price);
  // With a bid of 99, a sale from 90 to 110 is averaged from 99 to 110, which gives 104.5. Five
  // equal orders would really fetch 102.6 on average, so the estimate leans high. A bid above the
  // range lifts both ends to the bid.
  const price = getGridAvgPrice({
    ...grid,
    lowerPrice: raise(lowerPrice),
    side: tradeFormSideFromTrade(side),
    upperPrice: raise(upperPrice),
  }).toFixed();
  const flag = postOnly ? TradeFormLimitFlag.PostOnly : undefined;
  const type = TradeFormOrderType.MultiLimit;
  // The side in terms is the extended one of the pressed button, not grid.side. The amount is in
  // base currency, hence isStock.
  const order = { ...terms, isStock: true, type, values: { amount, flag, price } };
  return tradeFormFeeEstimate(order, rates, offers);
}
