/*
 * Holds the fixed texts that analytics events use to say where or how something was done. Each set
 * is a constant and a type of the same name, so one import serves both as value and as type. The
 * texts on the right are what gets sent: a key can be renamed freely, but a new text splits the
 * event's data from what was collected before.
 */
import type { EnumValue } from '#/shared/other/core/EnumValue';

/**
 * `as const` keeps the exact texts; without it the type derived below would widen to any string.
 */
export const TradeCaptureChartSource = {
  Buttons: 'buttons',
  Chart: 'chart',
  MiniChart: 'mini_chart',
} as const;
export type TradeCaptureChartSource = EnumValue<typeof TradeCaptureChartSource>;

export const TradeCaptureViewMode = {
  Horizontal: 'horizontal',
  Vertical: 'vertical',
} as const;
export type TradeCaptureViewMode = EnumValue<typeof TradeCaptureViewMode>;

export const TradeCaptureChartOrderCloseMethod = {
  Back: 'back',
  ScreenSwitch: 'screen_switch',
  Swipe: 'swipe',
} as const;
export type TradeCaptureChartOrderCloseMethod = EnumValue<typeof TradeCaptureChartOrderCloseMethod>;

export const TradeCaptureFormSource = {
  ChartOrderSheet: 'chart_order_sheet',
  TradeScreen: 'trade_screen',
} as const;
export type TradeCaptureFormSource = EnumValue<typeof TradeCaptureFormSource>;

/**
 * A set with one value so far still gives the event's `location` a checked type.
 */
export const TradeSideChangeLocation = {
  Select: 'select',
} as const;
export type TradeSideChangeLocation = EnumValue<typeof TradeSideChangeLocation>;

/** Where an order form was submitted. */
export const TradeFormLocation = {
  Chart: 'chart',
  Edit: 'edit',
  Form: 'form',
  LimitClose: 'limit_close',
} as const;
export type TradeFormLocation = EnumValue<typeof TradeFormLocation>;
