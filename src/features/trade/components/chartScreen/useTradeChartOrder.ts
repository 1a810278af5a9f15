/*
 * Ties the prices of a chart page to the order record of one surface in the chart order store, in
 * both directions. Messages from the page open or move the record, and an effect posts the
 * record's price back as the draggable line. Each change of price from the page is also announced
 * on the event bus, for forms that take it over. The component must pass page messages to onEvent
 * and respect its answer, since true means that the message is used up.
 */
import { useEffect } from 'react';
import type { MarketMeta } from '#/features/markets/core/market/MarketMeta';
import type { TradeMode } from '#/features/markets/core/market/TradeMode';
import { tradeMarketPricePrecision } from '#/features/markets/core/market/tradePrecision';
import { userActBegin } from '#/platform/touchPause';
import { colorWithOpacity, type Theme, useStore, useTheme } from '#/shared/designSystem';
import { eventBusEmit } from '#/shared/eventbus/eventBus';
import { Decimal } from '#/shared/other/decimal';
import type { ChartPriceLine } from '../../core/chart/bridge/ChartPriceLine';
import type { TradeChartMessage } from '../../core/chart/bridge/TradeChartMessage';
import {
  TradeChartOrderPriceSource,
  type TradeChartOrderRecord,
  TradeChartOrderSideSource,
  TradeChartOrderSurface,
} from '../../core/chartOrder/TradeChartOrder';
import {
  tradeChartLastPriceGet,
  tradeModeIsHedge,
} from '../../core/chartOrder/tradeChartOrderMarketState';
import {
  tradeChartOrderDeltaBps,
  tradeChartOrderSide,
} from '../../core/chartOrder/tradeChartOrderRules';
import {
  tradeChartOrderGet,
  tradeChartOrderStore,
  tradeChartOrderStoreActions,
} from '../../core/chartOrder/tradeChartOrderStore';
import { TradeFormSide } from '../../core/order/TradeFormSide';
import {
  tradeCaptureChartLevelClick,
  tradeCaptureChartPriceSelect,
  tradeCaptureChartSource,
} from '../../utils/analytics/tradeCapture';
import type { TradeCaptureViewMode } from '../../utils/analytics/tradeCaptureSources';
import type { TradeChartPageTurn } from './useTradeChartPage';

type TradeChartOrderOptions = TradeChartPageTurn & {
  /** Whether prices of this chart begin orders. */
  isEnabled: boolean;
  market: MarketMeta;
  mode: TradeMode;
  surface: TradeChartOrderSurface;
  viewMode: TradeCaptureViewMode;
};

/** The one line that the user can drag. */
const LINE_ID = 'order';
/** A market order isn't bound to the line's price; dragging the line makes it a limit order. */
const OPACITY_DIMMED = 0.4;

function lineMake(
  { isMarket, price, priceLineId }: TradeChartOrderRecord,
  { color }: Theme,
): ChartPriceLine {
  // For a market order the factor also scales the handle's border: 0.2 * 0.4 gives 0.08 instead of
  // 0.2.
  const opacity = isMarket ? OPACITY_DIMMED : 1;
  return {
    price,
    isPriceFromLine: priceLineId === LINE_ID,
    lineColor: colorWithOpacity(color.iconSecondary, opacity),
    dragColor: color.accentBlackInvert,
    handleBackgroundColor: color.bgLayer2,
    handleBorderColor: colorWithOpacity(color.accentBlackInvert, 0.2 * opacity),
    handleTextColor: colorWithOpacity(color.textHead, opacity),
    labelBackgroundColor: color.bgLayer3,
  };
}

/** Lets the user begin an order at a price of the chart, and shows its price there. */
export function useTradeChartOrder({
  isEnabled,
  market,
  mode,
  surface,
  turn,
  tvRef,
  viewMode,
}: TradeChartOrderOptions) {
  const theme = useTheme();
  const order = useStore(tradeChartOrderStore, ({ orders }) => orders[surface]);
  // A surface holds one record, which may belong to a market seen before. Comparing the markets
  // keeps its price off this chart, and a record without a price has no line either.
  const shown = isEnabled && order?.market === market.market && order.price ? order : undefined;

  useEffect(() => {
    if (!turn) return;
    // Null is posted as well, so clearing the order or disabling the hook takes the line away.
    const payload = shown ? lineMake(shown, theme) : null;
    tvRef.current?.postMessage({ method: 'set_price_line', payload });
  }, [shown, theme, turn, tvRef]);

  /** The page reckons with floats: what it means is the nearest step. */
  const priceText = (price: number) =>
    new Decimal(price)
      .toDecimalPlaces(tradeMarketPricePrecision(market), Decimal.ROUND_HALF_UP)
      .toString();

  /** A finger has set it on the page, whose touches the app doesn't hear: whoever presses next means this price. */
  const formTell = (price: string) => {
    // Has to come before the event: listeners run with it and may ask whether the user is acting.
    userActBegin();
    eventBusEmit('tradeChartPrice', { price, surface });
  };

  // Writes a whole new record. The direction is null with an Auto source, as a bare price doesn't
  // say whether the user buys or sells; the last price is stored beside it.
  const open = (price: number) => {
    // With two decimals 1.2999999 becomes 1.3, since toString drops trailing zeros.
    const text = priceText(price);
    tradeChartOrderStoreActions().set(surface, {
      destination: TradeFormSide.Open,
      direction: null,
      directionSource: TradeChartOrderSideSource.Auto,
      isMarket: false,
      lastPrice: tradeChartLastPriceGet(market),
      market: market.market,
      price: text,
      priceLineId: null,
      priceSource: TradeChartOrderPriceSource.Chart,
    });
    formTell(text);
  };

  // Changes an order that exists. pick makes sure of that, and a drag needs the line, which is
  // posted only while there is an order to show.
  const move = (price: number, isFromLine: boolean) => {
    const text = priceText(price);
    const { setIsMarket, setPrice, setPriceSource } = tradeChartOrderStoreActions();
    // The line's id travels through the record to lineMake, where it becomes isPriceFromLine and
    // tells the page that the price came from its own line. A tap passes null, which also wipes
    // the id left by an earlier drag.
    setPrice(surface, text, isFromLine ? LINE_ID : null, tradeChartLastPriceGet(market));
    setPriceSource(surface, TradeChartOrderPriceSource.Chart);
    setIsMarket(surface, false);
    formTell(text);
  };

  const capturePriceSelect = (price: number) => {
    const last = tradeChartLastPriceGet(market);
    // A side is reported only for the chart's own surface, and not in hedge mode. It is judged
    // from the picked price against the last one: 1.3 over 1.239 reads as sell.
    const hasSide = surface === TradeChartOrderSurface.Chart && !tradeModeIsHedge(mode);
    // The distance and side are reckoned from the raw price, whereas the reported price is the
    // rounded text.
    tradeCaptureChartPriceSelect({
      deltaFromLastBps: tradeChartOrderDeltaBps(price, last),
      market: market.market,
      mode,
      price: priceText(price),
      side: hasSide ? tradeChartOrderSide(price, last) : null,
      source: tradeCaptureChartSource(surface),
      viewMode,
    });
  };

  const pick = (price: number) => {
    // Captured before the store changes, and for new and moved orders alike.
    capturePriceSelect(price);
    // Asks the store directly instead of using the order from the last render. Of two taps in
    // quick succession, the second then finds the record of the first and moves it.
    if (tradeChartOrderGet(surface, market.market)) move(price, false);
    else open(price);
  };

  return {
    capturePriceSelect,
    move,
    open,
    /** True keeps the message from everybody else. */
    onEvent: (message: TradeChartMessage): boolean => {
      // A disabled hook uses up nothing, so the component's other handlers still get taps.
      if (!isEnabled) return false;
      switch (message.method) {
        // Goes straight to move and not through pick, so a drag captures no price selection here.
        case 'price_line.move':
          move(message.price, true);
          return true;
        // One press gives two events, the click on the level and then the price selection from
        // pick.
        case 'crossHair.plusClick':
          tradeCaptureChartLevelClick({ market: market.market, mode, surface, viewMode });
          pick(message.price);
          return true;
        case 'chart.tap':
          pick(message.price);
          return true;
        default:
          return false;
      }
    },
  };
}
