/*
 * Handles a buy or sell button by preparing a limit order at the last known price. It works in two
 * steps: the checks, the price and the analytics event happen at once, while the write to the
 * chart order store is handed to onPick, so the caller decides when the order begins.
 */
import type { MarketMeta } from '#/features/markets/core/market/MarketMeta';
import type { TradeMode } from '#/features/markets/core/market/TradeMode';
import { tradeMarketPricePrecision } from '#/features/markets/core/market/tradePrecision';
import { queryGet } from '#/shared/api/core/query/queryGet';
import { Decimal } from '#/shared/other/decimal';
import {
  TradeChartOrderPriceSource,
  TradeChartOrderSideSource,
  TradeChartOrderSurface,
} from '../../core/chartOrder/TradeChartOrder';
import {
  tradeChartLastPriceGet,
  tradeModeIsHedge,
} from '../../core/chartOrder/tradeChartOrderMarketState';
import { tradeChartOrderStoreActions } from '../../core/chartOrder/tradeChartOrderStore';
import {
  tradeOrderRestrictionConfigQuery,
  tradeOrderRestrictionTradeType,
} from '../../core/order/restriction/tradeOrderRestrictionConfigQuery';
import { tradeOrderRestrictionChartLimitFormType } from '../../core/order/restriction/tradeOrderRestrictionTypes';
import { TradeFormSide } from '../../core/order/TradeFormSide';
import { tradeCaptureChartPriceSelect } from '../../utils/analytics/tradeCapture';
import {
  TradeCaptureChartSource,
  TradeCaptureViewMode,
} from '../../utils/analytics/tradeCaptureSources';

type Press = {
  direction: typeof TradeFormSide.Buy | typeof TradeFormSide.Sell;
  market: MarketMeta;
  mode: TradeMode;
  /** Receives the step that begins the order. */
  onPick: (begin: () => void) => void;
};

/**
 * Prepares an order at the last price, from what is loaded already. False when it can't: the market
 * takes no order from the chart, or its last price isn't known.
 */
export function tradeChartOrderButtonPress({ direction, market, mode, onPick }: Press): boolean {
  const tradeType = tradeOrderRestrictionTradeType(mode);
  const rules = queryGet(tradeOrderRestrictionConfigQuery({ market: market.market, tradeType }));
  const lastPrice = tradeChartLastPriceGet(market);
  // All refusals come before the event and the callback, so a false result has changed nothing and
  // the caller can do something else with the press.
  if (!rules || !lastPrice || !tradeOrderRestrictionChartLimitFormType(rules, mode)) return false;

  // Cuts digits off and never rounds away from zero: with two decimals, 1.239 becomes 1.23 where
  // rounding to the nearest would give 1.24.
  const price = new Decimal(lastPrice)
    .toDecimalPlaces(tradeMarketPricePrecision(market), Decimal.ROUND_DOWN)
    .toString();
  // The price stems from the last price itself, so the distance is 0 by definition, even when
  // digits were cut. In hedge mode the side is null here, though the order below still gets its
  // direction. The event is sent whether or not the caller ever runs the step.
  tradeCaptureChartPriceSelect({
    deltaFromLastBps: 0,
    market: market.market,
    mode,
    price,
    side: tradeModeIsHedge(mode) ? null : direction,
    source: TradeCaptureChartSource.Buttons,
    viewMode: TradeCaptureViewMode.Vertical,
  });
  // The step closes over the price read at the press, so running it later doesn't pick up a newer
  // one. It always writes to the Chart surface, and priceLineId is null because no line was
  // dragged.
  onPick(() =>
    tradeChartOrderStoreActions().set(TradeChartOrderSurface.Chart, {
      destination: TradeFormSide.Open,
      direction,
      directionSource: TradeChartOrderSideSource.Button,
      isMarket: false,
      market: market.market,
      price,
      priceLineId: null,
      priceSource: TradeChartOrderPriceSource.Default,
    }),
  );
  return true;
}
