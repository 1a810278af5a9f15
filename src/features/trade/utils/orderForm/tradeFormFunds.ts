// Whether the user's balance pays for an order, before it is sent.
import type { MarketMeta } from '#/features/markets/core/market/MarketMeta';
import { TradeMode } from '#/features/markets/core/market/TradeMode';
import { queryGet } from '#/shared/api/core/query/queryGet';
import { balanceSpotQuery } from '#/shared/currency/balance/balanceSpotQuery';
import { convertDecimal } from '#/shared/other/core/convertDecimal';
import { tradeCollateralMaxAmountQuery } from '../../core/collateral/tradeCollateralMaxAmountQuery';
import { TradeFormSide } from '../../core/order/TradeFormSide';
import { TradeFormOrderType } from '../../core/order/tradeOrderEnums';
import {
  type TradeSideExtended,
  tradeSideExtendedIntoParts,
} from '../../core/position/TradeSideExtended';
import type { TradeFormValues } from './TradeFormValues';
import { tradeFormPriceHighest } from './tradeFormMax';

type Order = {
  /** By the order book, of a spot market buy that names its amount; nothing while it isn't known. */
  depthCost?: string;
  /** Whether the amount is in base currency, not money to spend. */
  isStock: boolean;
  /** The most that the order can trade, in the unit of its amount; nothing while it isn't known. */
  max: string | undefined;
  side: TradeFormSide;
  type: TradeFormOrderType;
  values: TradeFormValues;
};

export function tradeFormIsAboveMax({ max, values }: Pick<Order, 'max' | 'values'>): boolean {
  return max !== undefined && (convertDecimal(values.amount)?.gt(max) ?? false);
}

/** What a spot order takes from the balance; "more" than that holds while the price isn't known. */
export function tradeFormNeed(order: Order): string | undefined {
  const { depthCost, isStock, side, type, values } = order;
  if (side === TradeFormSide.Sell || !isStock) return values.amount;
  if (type === TradeFormOrderType.Market) return depthCost;
  const price = values.bboType ? undefined : convertDecimal(tradeFormPriceHighest(values, type));
  if (price) return convertDecimal(values.amount)?.times(price).toFixed();
  return tradeFormIsAboveMax(order) ? 'more' : undefined;
}

/**
 * Whether an order is known to be refused for want of money. What isn't known, such as how much a
 * market has on offer beyond the book in sight, the exchange judges.
 */
export function tradeFormIsUnpaid(
  order: Order & { market: MarketMeta; mode: TradeMode; pressed: TradeSideExtended },
): boolean {
  const { isStock, market, mode, pressed, side, type, values } = order;
  if (mode === TradeMode.Spot) {
    const isByDepth = type === TradeFormOrderType.Market && isStock && side === TradeFormSide.Buy;
    if (!isByDepth) return tradeFormIsAboveMax(order);
    const spot = queryGet(balanceSpotQuery());
    const cost = spot && convertDecimal(tradeFormNeed(order));
    return cost?.gt(spot?.[market.moneyTicker]?.available ?? 0) ?? false;
  }
  if (side === TradeFormSide.Close || values.reduceOnly) return false;
  // What the form shows may still be the maximum at an earlier price.
  const max = queryGet(
    tradeCollateralMaxAmountQuery({
      ...tradeSideExtendedIntoParts(pressed),
      marketTrade: market.tradeMarketName,
      price: values.bboType ? undefined : tradeFormPriceHighest(values, type),
      reduceOnly: false,
    }),
  );
  return tradeFormIsAboveMax({ max: max?.toString(), values });
}
