import { keepPreviousData } from '@tanstack/react-query';
import { queryConfigSkip } from '#/shared/api/core/query/queryConfigSkip';
import { useQueryRealtime } from '#/shared/api/core/query/useQueryRealtime';
import { balanceSpotQuery } from '#/shared/currency/balance/balanceSpotQuery';
import { type FormHandle, useDebouncedValue, useFormValue } from '#/shared/designSystem';
import { Decimal } from '#/shared/other/decimal';
import { tradeCollateralMaxAmountQuery } from '../../core/collateral/tradeCollateralMaxAmountQuery';
import type { MarketMeta } from '../../core/market/MarketMeta';
import { TradeFormOrderType } from '../../core/order/TradeFormOrderType';
import { TradeFormSide } from '../../core/order/TradeFormSide';
import type { TradeDepthCache } from '../../core/orderBook/tradeDepthCache';
import { useDepth } from '../../core/orderBook/useDepth';
import {
  type TradeSideExtended,
  tradeSideExtendedIntoParts,
} from '../../core/position/TradeSideExtended';
import { TradeMode } from '../../core/TradeMode';
import type { TradeFormValues } from './TradeFormValues';
import {
  tradeFormDepthMaxGet,
  tradeFormMoneyMaxGet,
  tradeFormSpotMaxGet,
  tradeFormStockMaxGet,
} from './tradeFormMax';

export type TradeFormMaxOrder = {
  form: FormHandle<TradeFormValues>;
  market: MarketMeta;
  mode: TradeMode;
  type: TradeFormOrderType;
};

const PRICE_WAIT = 300;

function selectAsks({ asks }: TradeDepthCache) {
  return asks;
}

/** The price that the order may cost at most, if it has one of its own. */
function priceHighest({ price, stopLimitPrice }: TradeFormValues, type: TradeFormOrderType) {
  const hasTwo = type === TradeFormOrderType.Oco && price && stopLimitPrice;
  return hasTwo ? Decimal.max(price, stopLimitPrice).toString() : price;
}

const { Market, StopMarket } = TradeFormOrderType;

function useSpotMax({ form, market, mode, type }: TradeFormMaxOrder, side: TradeFormSide): string {
  const isSpot = mode === TradeMode.Spot;
  const isStock = useFormValue(form, ({ values }) => values.isStock ?? false);
  const price = useFormValue(form, ({ values }) => priceHighest(values, type));
  const isBuyOfAmount = isSpot && type === Market && side === TradeFormSide.Buy && isStock;
  const { data: asks } = useDepth(market, { enabled: isBuyOfAmount, select: selectAsks });
  const { data: balances } = useQueryRealtime(balanceSpotQuery(), { enabled: isSpot });
  if (isBuyOfAmount) return tradeFormDepthMaxGet(balances, asks, market);
  if (type !== Market && type !== StopMarket) {
    return tradeFormSpotMaxGet({ balances, market, price, side });
  }
  return side === TradeFormSide.Sell
    ? tradeFormStockMaxGet(balances, market)
    : tradeFormMoneyMaxGet(balances, market);
}

function useCollateralMax(
  { form, market, mode, type }: TradeFormMaxOrder,
  side: TradeSideExtended | undefined,
): string {
  const reduceOnly = useFormValue(form, ({ values }) => values.reduceOnly ?? false);
  // A best price changes all the time; without a price the exchange takes the current one.
  const typed = useFormValue(form, ({ values }) =>
    values.bboType ? undefined : priceHighest(values, type),
  );
  const price = useDebouncedValue(typed, PRICE_WAIT);
  const config =
    side && mode !== TradeMode.Spot
      ? tradeCollateralMaxAmountQuery({
          ...tradeSideExtendedIntoParts(side),
          marketTrade: market.tradeMarketName,
          price,
          reduceOnly,
        })
      : queryConfigSkip();
  const { data } = useQueryRealtime<number>(config, { placeholderData: keepPreviousData });
  return new Decimal(data ?? 0).toString();
}

/** The most that an order can trade, for each of the form's buttons: a decimal text. */
export function useTradeFormMax(
  order: TradeFormMaxOrder,
  side: TradeFormSide,
  [first, second]: readonly TradeSideExtended[],
): readonly string[] {
  const spot = useSpotMax(order, side);
  const collateral = useCollateralMax(order, first);
  const other = useCollateralMax(order, second);
  if (order.mode === TradeMode.Spot) return [spot];
  return second ? [collateral, other] : [collateral];
}
