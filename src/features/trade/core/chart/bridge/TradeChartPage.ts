import type { RefObject } from 'react';
import type { TradeChartPush, TradeChartReply } from './TradeChartMessage';

/** A chart page on the screen, as the app's parts reach it. */
export type TradeChartPage = { postMessage: (message: TradeChartPush | TradeChartReply) => void };

/** Empty while the page isn't on the screen. */
export type TradeChartPageRef = RefObject<TradeChartPage | null>;
