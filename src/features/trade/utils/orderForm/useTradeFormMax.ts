import { keepPreviousData } from '@tanstack/react-query';
import type { MarketMeta } from '#/features/markets/core/market/MarketMeta';
import { TradeMode } from '#/features/markets/core/market/TradeMode';
import { queryConfigSkip } from '#/shared/api/core/query/queryConfigSkip';
import { useQueryRealtime } from '#/shared/api/core/query/useQueryRealtime';
import { balanceSpotQuery } from '#/shared/currency/balance/balanceSpotQuery';
import { type FormHandle, useDebouncedValue, useFormValue } from '#/shared/designSystem';
import { Decimal } from '#/shared/other/decimal';
import { tradeCollateralMaxAmountQuery } from '../../core/collateral/tradeCollateralMaxAmountQuery';
import { TradeFormSide } from '../../core/order/TradeFormSide';
import { TradeFormOrderType } from '../../core/order/tradeOrderEnums';
import { useTradeOffers } from '../../core/orderBook/useTradeOffers';
import {
  type TradeSideExtended,
  tradeSideExtendedIntoParts,
  tradeSideExtendedIsClosing,
} from '../../core/position/TradeSideExtended';
import { tradePositionClosableOf } from '../../core/position/tradePositionClosable';
import { useTradePositionList } from '../../core/position/useTradePositionList';
import { Side } from '../../core/Side';
import type { TradeFormValues } from './TradeFormValues';
import {
  tradeFormDepthCostGet,
  tradeFormDepthMaxGet,
  tradeFormMoneyMaxGet,
  tradeFormPriceHighest,
  tradeFormSpotMaxGet,
  tradeFormStockMaxGet,
} from './tradeFormMax';

type TradeFormMaxOrder = {
  form: FormHandle<TradeFormValues>;
  market: MarketMeta;
  mode: TradeMode;
  type: TradeFormOrderType;
};

const PRICE_WAIT = 300;

const { Market, StopMarket } = TradeFormOrderType;

/** Whether the order book says what the order costs: a spot market buy that names its amount. */
function useIsByDepth({ form, mode, type }: TradeFormMaxOrder, side: TradeFormSide): boolean {
  const isStock = useFormValue(form, ({ values }) => values.isStock ?? false);
  return mode === TradeMode.Spot && type === Market && side === TradeFormSide.Buy && isStock;
}

/** What the typed amount costs by the order book; nothing for orders that say it themselves. */
export function useTradeFormDepthCost(
  order: TradeFormMaxOrder,
  side: TradeFormSide,
): string | undefined {
  const enabled = useIsByDepth(order, side);
  const amount = useFormValue(order.form, ({ values }) => values.amount);
  return useTradeOffers(order.market, Side.Sell, {
    enabled,
    select: (asks) => tradeFormDepthCostGet(asks, amount),
  });
}

function useSpotMax(order: TradeFormMaxOrder, side: TradeFormSide): string | undefined {
  const { form, market, mode, type } = order;
  const isSpot = mode === TradeMode.Spot;
  const price = useFormValue(form, ({ values }) => tradeFormPriceHighest(values, type));
  const isByDepth = useIsByDepth(order, side);
  const asks = useTradeOffers(market, Side.Sell, { enabled: isByDepth });
  const { data: balances } = useQueryRealtime(balanceSpotQuery(), { enabled: isSpot });
  if (!balances) return undefined;
  if (isByDepth) return tradeFormDepthMaxGet(balances, asks, market);
  if (side === TradeFormSide.Sell) return tradeFormStockMaxGet(balances, market);
  if (type === Market || type === StopMarket) return tradeFormMoneyMaxGet(balances, market);
  // How much the money buys depends on the price.
  return price ? tradeFormSpotMaxGet({ balances, market, price, side }) : undefined;
}

function useCollateralMax(
  { form, market, mode, type }: TradeFormMaxOrder,
  side: TradeSideExtended | undefined,
): string | undefined {
  const reduceOnly = useFormValue(form, ({ values }) => values.reduceOnly ?? false);
  // A best price changes all the time; without a price the exchange takes the current one.
  const typed = useFormValue(form, ({ values }) =>
    values.bboType ? undefined : tradeFormPriceHighest(values, type),
  );
  return useTradeCollateralMax({ market, mode, price: typed, reduceOnly, side });
}

/** The most that a margin or futures order can trade at a price that is being typed. */
export function useTradeCollateralMax({
  market,
  mode,
  price: typed,
  reduceOnly,
  side,
}: Pick<TradeFormMaxOrder, 'market' | 'mode'> & {
  price: string | undefined;
  reduceOnly: boolean;
  side: TradeSideExtended | undefined;
}): string | undefined {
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
  const closes = !!side && (reduceOnly || tradeSideExtendedIsClosing(side));
  const { data: closable } = useTradePositionList({
    enabled: closes,
    // A text stays the same at the many changes of a position that aren't its amount.
    select: (positions) => side && tradePositionClosableOf(positions, market, side).toString(),
  });
  // Where the exchange doesn't tell it, it isn't known.
  if (data === undefined || Number.isNaN(data)) return undefined;
  // Some exchanges tell only what can be opened.
  return (closes && closable ? Decimal.min(data, closable) : new Decimal(data)).toString();
}

/** Decimal texts, one for each button of a form; nothing where the maximum isn't known yet. */
export type TradeFormMaxima = readonly (string | undefined)[];

/**
 * One slider for two buttons: what can be opened either way, or the larger of the two positions,
 * since often there is only one to close.
 */
export function tradeFormMaxShared(
  maxima: TradeFormMaxima,
  side: TradeFormSide,
): string | undefined {
  const known = maxima.filter((max) => max !== undefined);
  if (known.length < maxima.length) return undefined;
  const max = side === TradeFormSide.Close ? Decimal.max(...known) : Decimal.min(...known);
  return max.toString();
}

/** The most that an order can trade, for each of the form's buttons. */
export function useTradeFormMax(
  order: TradeFormMaxOrder,
  side: TradeFormSide,
  [first, second]: readonly TradeSideExtended[],
): TradeFormMaxima {
  const spot = useSpotMax(order, side);
  const collateral = useCollateralMax(order, first);
  const other = useCollateralMax(order, second);
  if (order.mode === TradeMode.Spot) return [spot];
  return second ? [collateral, other] : [collateral];
}
