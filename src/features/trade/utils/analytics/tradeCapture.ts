/*
 * Sends the trade feature's analytics events, one function for each event name. Most functions
 * pass their record on unchanged, so the property names in the types are also the names that are
 * sent, and renaming one changes the event. The level click is the exception: it turns the chart
 * surface into a source and sends the mode as `tradeType`. Events about an attempt carry its error
 * or null, so success and failure arrive under one name.
 */
import type { TradeMode } from '#/features/markets/core/market/TradeMode';
import type { CaptureErrorRecord } from '#/shared/capture/core/captureErrorMake';
import { type CaptureParams, captureEvent } from '#/shared/capture/core/captureRuntime';
import type { TradeChartType } from '../../core/chart/TradeChartType';
import { TradeChartOrderSurface } from '../../core/chartOrder/TradeChartOrder';
import type { TradeFormSide } from '../../core/order/TradeFormSide';
import type {
  TradeFormLimitFlag,
  TradeFormOrderType,
  TradeOrderType,
} from '../../core/order/tradeOrderEnums';
import type { TradePositionSide } from '../../core/position/TradePositionSide';
import {
  type TradeCaptureChartOrderCloseMethod,
  TradeCaptureChartSource,
  type TradeCaptureFormSource,
  type TradeCaptureViewMode,
  type TradeFormLocation,
  type TradeSideChangeLocation,
} from './tradeCaptureSources';

/**
 * Where an event happened; joined to the record types of events that concern one market in one
 * mode.
 */
type OnMarket = { market: string; mode: TradeMode };
/**
 * The error must be given even when there is none: null says that the attempt went well, and
 * leaving it out doesn't compile.
 */
type Outcome = { error: CaptureErrorRecord | null };

/**
 * Typed as a full record, so a new surface fails to compile until it is given a source here. The
 * preview is reported as `mini_chart`.
 */
const CHART_SOURCES: Record<TradeChartOrderSurface, TradeCaptureChartSource> = {
  [TradeChartOrderSurface.Chart]: TradeCaptureChartSource.Chart,
  [TradeChartOrderSurface.Preview]: TradeCaptureChartSource.MiniChart,
};

/**
 * The result type admits undefined, which matches the `source` that a price selection accepts.
 */
export function tradeCaptureChartSource(
  surface: TradeChartOrderSurface,
): TradeCaptureChartSource | undefined {
  return CHART_SOURCES[surface];
}

export function tradeCaptureChartLevelClick({
  market,
  mode,
  surface,
  viewMode,
}: OnMarket & { surface: TradeChartOrderSurface; viewMode: TradeCaptureViewMode }): void {
  captureEvent('mobile_trade_chart_level_click', {
    market,
    source: tradeCaptureChartSource(surface),
    tradeType: mode,
    viewMode,
  });
}

/**
 * Null stands for a distance that isn't known. As an example of the unit, a price half a percent
 * away from the last deal is 50.
 */
export const tradeCaptureChartPriceSelect = (
  record: OnMarket & {
    /** How far the price is from the last deal, in hundredths of a percent. */
    deltaFromLastBps: number | null;
    price: string;
    /**
     * Null when the price was picked without a side.
     */
    side: TradeFormSide | null;
    source: TradeCaptureChartSource | undefined;
    viewMode: TradeCaptureViewMode;
  },
) => captureEvent('mobile_trade_chart_price_select', record);

/**
 * Carries neither market nor mode, just how the chart order was closed and in which view.
 */
export const tradeCaptureChartOrderClose = (record: {
  method: TradeCaptureChartOrderCloseMethod;
  viewMode: TradeCaptureViewMode;
}) => captureEvent('mobile_trade_chart_order_close', record);

export const tradeCaptureChartTypeSelect = (type: TradeChartType) =>
  captureEvent('mobile_trade_chart_type_select', { type });

export const tradeCaptureSideChange = (
  record: OnMarket & {
    location: TradeSideChangeLocation;
    side: TradeFormSide;
    source: TradeCaptureFormSource;
  },
) => captureEvent('mobile_trade_side_change', record);

export const tradeCaptureOrderTypeSelect = (
  record: OnMarket & {
    side: TradeFormSide;
    source: TradeCaptureFormSource;
    value: TradeFormOrderType;
  },
) => captureEvent('mobile_trade_order_type_select', record);

/**
 * The flag may be null or undefined as well as a value, so an order without a flag can be reported
 * too.
 */
export const tradeCaptureLimitFlagSelect = (
  record: OnMarket & { limitFlag: TradeFormLimitFlag | null | undefined; side: TradeFormSide },
) => captureEvent('mobile_trade_limit_flag_select', record);

/** The form's values and what they were submitted for. */
export type TradeFormSubmitAnalytics = CaptureParams &
  OnMarket &
  Outcome & {
    limitFlag: TradeFormLimitFlag | null | undefined;
    location: TradeFormLocation;
    /**
     * Takes the order types of the form as well as those of an order, because a submission can
     * also come from editing an order.
     */
    orderType: TradeFormOrderType | TradeOrderType | undefined;
    positionSide: TradePositionSide | null | undefined;
    side: TradeFormSide;
  };

/**
 * The type includes `CaptureParams`, so the form's other values can go along with the named ones.
 */
export const tradeCaptureFormSubmit = (record: TradeFormSubmitAnalytics) =>
  captureEvent('mobile_trade_form_submit', record);

/**
 * Says whether each of the two prices is set, not what they are.
 */
export const tradeCaptureTpslSet = (
  record: Outcome & {
    hasStopLoss: boolean;
    hasTakeProfit: boolean;
    market: string;
    positionSide: TradePositionSide;
  },
) => captureEvent('mobile_trade_tpsl_set', record);

export const tradeCapturePriceAlertCreate = (
  record: Outcome & { market: string; periodicity: string; type: string },
) => captureEvent('mobile_trade_price_alert_create', record);

export const tradeCapturePriceAlertDelete = (record: Outcome & { all: boolean }) =>
  captureEvent('mobile_trade_price_alert_delete', record);

export const tradeCaptureLeverageClick = (source: string) =>
  captureEvent('mobile_trade_leverage_click', { source });

/**
 * The params are sent whole, so anything added to this type becomes part of the event.
 */
export function accountCaptureLeverageSet(params: {
  error: CaptureErrorRecord | null;
  leverage: number;
}): void {
  captureEvent('mobile_account_leverage_set', params);
}
