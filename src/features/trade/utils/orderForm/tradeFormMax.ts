import type { MarketMeta } from '#/features/markets/core/market/MarketMeta';
import {
  tradeMarketAmountPrecision,
  tradeMarketPricePrecision,
} from '#/features/markets/core/market/tradePrecision';
import type { BalanceSpot } from '#/shared/currency/balance/balanceSpot';
import { convertDecimal } from '#/shared/other/core/convertDecimal';
import { Decimal } from '#/shared/other/decimal';
import { TradeFormSide } from '../../core/order/TradeFormSide';
import { tradeFormMaxBuyGet } from '../../core/order/tradeFormArithmetic';
import { TradeFormOrderType } from '../../core/order/tradeOrderEnums';
import { type TradeOffers, tradeOffersTake } from '../../core/orderBook/tradeOffers';
import { Side } from '../../core/Side';
import type { TradeFormValues } from './TradeFormValues';

type Balances = BalanceSpot | undefined;

const { Market, Oco, StopMarket } = TradeFormOrderType;

/** The price that an order will cost at most, as far as it says one. */
export function tradeFormPriceHighest(
  { activationPrice, price, stopLimitPrice }: TradeFormValues,
  type: TradeFormOrderType,
): string | undefined {
  if (type === Market) return undefined;
  if (type === StopMarket) return activationPrice;
  return type === Oco && price && stopLimitPrice
    ? Decimal.max(price, stopLimitPrice).toString()
    : price;
}

function available(balances: Balances, ticker: string): Decimal {
  return new Decimal(balances?.[ticker]?.available || 0);
}

/** What a spot order can sell. */
export function tradeFormStockMaxGet(balances: Balances, market: MarketMeta): string {
  return available(balances, market.stockTicker)
    .toDecimalPlaces(tradeMarketAmountPrecision(market))
    .toString();
}

/** What a spot order at this price can trade at most, in base currency. */
export function tradeFormSpotMaxGet({
  balances,
  market,
  price,
  side,
}: {
  balances: Balances;
  market: MarketMeta;
  price: string | undefined;
  side: TradeFormSide;
}): string {
  if (!balances || !price) return '0';
  if (side === TradeFormSide.Sell) return tradeFormStockMaxGet(balances, market);
  const most = tradeFormMaxBuyGet(price, available(balances, market.moneyTicker).toString());
  return (most ?? new Decimal(0)).toDecimalPlaces(tradeMarketAmountPrecision(market)).toString();
}

/** What a spot buy can spend. */
export function tradeFormMoneyMaxGet(balances: Balances, market: MarketMeta): string {
  return available(balances, market.moneyTicker)
    .toDecimalPlaces(tradeMarketPricePrecision(market))
    .toString();
}

/** What the user's money buys of what others offer. */
export function tradeFormDepthMaxGet(
  balances: Balances,
  asks: TradeOffers | undefined,
  market: MarketMeta,
): string {
  const total = tradeFormMoneyMaxGet(balances, market);
  const { amount } = tradeOffersTake(asks ?? [], { side: Side.Buy, total });
  return amount.toDecimalPlaces(tradeMarketAmountPrecision(market)).toString();
}

/** What an amount costs, or as much of it as others offer. */
export function tradeFormDepthCostGet(
  asks: TradeOffers,
  typed: string | undefined,
): string | undefined {
  const amount = convertDecimal(typed) ?? 0;
  const { total } = tradeOffersTake(asks, { amount, side: Side.Buy });
  return total.gt(0) ? total.toFixed() : undefined;
}
