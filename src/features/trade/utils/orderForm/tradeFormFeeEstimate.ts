import type { MarketMeta } from '#/features/markets/core/market/MarketMeta';
import { TradeMode } from '#/features/markets/core/market/TradeMode';
import { Decimal } from '#/shared/other/decimal';
import type { TradeFee } from '../../core/order/tradeFormArithmetic';
import { TradeFormLimitFlag, TradeFormOrderType } from '../../core/order/tradeOrderEnums';
import type { TradeOffers } from '../../core/orderBook/tradeOffers';
import { tradeSideExtendedIntoParts } from '../../core/position/TradeSideExtended';
import { Side, tradeSideFlip } from '../../core/Side';
import type { TradeFormFeeEstimate } from './tradeFormFeeEstimateFormat';
import { tradeFormPriceHighest } from './tradeFormMax';
import type { TradeOrderTicket } from './tradeOrderTicket';

const { Market, StopMarket } = TradeFormOrderType;

export type TradeFormFeeOrder = TradeOrderTicket & {
  /** The side of the order book whose best price it follows. */
  bookSide?: Side;
  /** Whether the amount is in base currency, not money to spend. */
  isStock: boolean;
  market: MarketMeta;
};

type HighestPrice = {
  /** The highest one that the order names. */
  own?: Decimal.Value;
  /** The best price on this side of the order book may be higher. */
  bookSide?: Side;
};

/** What decides the highest price at which an order may be filled. */
export function tradeFormFeePrice({
  bookSide,
  side,
  type,
  values,
}: TradeFormFeeOrder): HighestPrice {
  const { side: tradeSide } = tradeSideExtendedIntoParts(side);
  const { activationPrice, flag } = values;
  if (bookSide) return { bookSide };
  if (type === Market) return { bookSide: tradeSideFlip(tradeSide) };
  const own = tradeFormPriceHighest(values, type)!;
  if (tradeSide === Side.Buy || flag === TradeFormLimitFlag.PostOnly) return { own };
  // Who sells gets what is bid, also above the order's own price.
  return activationPrice ? { own: Decimal.max(own, activationPrice) } : { bookSide: Side.Buy, own };
}

/** Nothing until the order book is there, where that decides. */
function priceFind(
  { bookSide, own }: HighestPrice,
  offers: TradeOffers | undefined,
): Decimal.Value | undefined {
  if (!bookSide) return own;
  if (!offers) return undefined;
  const best = offers[0]?.[0];
  return own && best ? Decimal.max(own, best) : (best ?? own);
}

/** What an order costs when it is filled whole; `offers` are those of its side of the order book. */
export function tradeFormFeeEstimate(
  order: TradeFormFeeOrder,
  rates: TradeFee | undefined,
  offers?: TradeOffers,
): TradeFormFeeEstimate {
  const { isStock, market, mode, side, type, values } = order;
  const price = new Decimal(priceFind(tradeFormFeePrice(order), offers));

  const amount = new Decimal(values.amount);
  // Spot orders pay their fee out of what they bring.
  const isPaidInStock =
    mode === TradeMode.Spot && tradeSideExtendedIntoParts(side).side === Side.Buy;
  const counted = isStock ? amount.times(price) : amount.div(price);
  const base = isStock === isPaidInStock ? amount : counted;

  const isPostOnly = values.flag === TradeFormLimitFlag.PostOnly;
  return {
    amount: base.times(new Decimal(isPostOnly ? rates?.makerFee : rates?.takerFee)),
    isMost: !isPostOnly && type !== Market && type !== StopMarket,
    ticker: isPaidInStock ? market.stockTicker : market.moneyTicker,
  };
}
