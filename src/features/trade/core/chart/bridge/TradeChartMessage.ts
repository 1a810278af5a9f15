import type { TradeChartBar } from '#/features/markets/core/market/TradeChartBar';
import type { TradeChartEventCrossHairMoveValue } from '../TradeChartEventCrossHairMoveValue';
import type { ChartPositionLine } from './ChartPositionLine';
import type { ChartPriceLine } from './ChartPriceLine';
import type { TradeChartConfig } from './TradeChartConfig';
import type { TradeChartDeal } from './TradeChartDeal';
import type { TradeChartOrderLine, TradeChartOrderLines } from './TradeChartOrderLine';
import type { TradeChartStudy } from './TradeChartStudy';

/** The page's request for candles; times are in seconds. */
export type TradeChartBarsRequest = {
  method: 'get_bars';
  id: number;
  market: string;
  resolution: string;
  params: { firstDataRequest: boolean; from: number; to: number };
};

/** Points from two edges of the page. */
export type TradeChartReadoutPlace = {
  bottom?: number;
  left?: number;
  right?: number;
  top?: number;
};

/** The candle under the crosshair. */
export type TradeChartCrosshair = {
  /** The candle's start, in milliseconds. */
  time: number;
  /** When it closes. */
  end: number;
  /** Where the candle before it closed, if there is one. */
  previousClose: number | null;
  values: Record<TradeChartEventCrossHairMoveValue, number>;
  /** Where the candle can be read out without covering what is to be seen or pressed. */
  place: TradeChartReadoutPlace;
};

/** What the chart page sends. */
export type TradeChartMessage =
  | { method: 'chart_ready' }
  | { method: 'load' }
  | { method: 'symbol_updated' }
  | { method: 'subscribe'; event: 'init' | 'set_studies' }
  | { method: 'unsubscribe'; event: string }
  | { method: 'get_symbol'; id: number; market: string }
  | { method: 'get_time'; id: number }
  | TradeChartBarsRequest
  | { method: 'cancel_order'; orderId: TradeChartOrderLine['id'] }
  | { method: 'close_position'; positionId: ChartPositionLine['id'] }
  | { method: 'chart.tap'; price: number }
  | { method: 'crossHair.plusClick'; price: number }
  | { method: 'price_line.move'; price: number }
  /** Null: the crosshair has gone. */
  | { method: 'crossHair.move'; crosshair: TradeChartCrosshair | null };

export type TradeChartReply = { id: number; payload: unknown };

export type TradeChartPush =
  | { method: 'init' | 'set_config'; payload: TradeChartConfig }
  | { method: `bar.${string}`; payload: TradeChartBar[] }
  | { method: 'alerts' | 'orders' | 'tpsl_orders'; payload: TradeChartOrderLines }
  | { method: 'deals'; payload: TradeChartDeal[] }
  | { method: 'set_positions'; payload: ChartPositionLine[] }
  | { method: 'set_price_line'; payload: ChartPriceLine | null }
  | { method: 'set_studies'; payload: TradeChartStudy[] };
