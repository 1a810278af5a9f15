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
import type { TradeDepthCacheSide } from '../../core/orderBook/tradeDepthCache';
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

/** What the user's money buys at the prices of the order book. */
export function tradeFormDepthMaxGet(
  balances: Balances,
  book: Pick<TradeDepthCacheSide, 'rows'> | undefined,
  market: MarketMeta,
): string {
  let money = new Decimal(tradeFormMoneyMaxGet(balances, market));
  let most = new Decimal(0);
  for (const [price, amount] of book?.rows ?? []) {
    const cost = new Decimal(price).times(amount);
    if (money.lessThanOrEqualTo(cost)) {
      const part = money.div(price).toDecimalPlaces(tradeMarketAmountPrecision(market));
      return most.plus(part).toString();
    }
    money = money.minus(cost);
    most = most.plus(amount);
  }
  return most.toString();
}

/** What an amount costs at the prices of the order book, or as much of it as is on offer there. */
export function tradeFormDepthCostGet(
  book: Pick<TradeDepthCacheSide, 'rows'>,
  amount: string | undefined,
): string | undefined {
  let left = convertDecimal(amount);
  let cost = new Decimal(0);
  for (const [price, offered] of book.rows) {
    if (!left?.gt(0)) break;
    const taken = Decimal.min(left, offered);
    cost = cost.plus(taken.times(price));
    left = left.minus(taken);
  }
  return cost.gt(0) ? cost.toFixed() : undefined;
}
