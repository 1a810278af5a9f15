/*
 * Keeps what the trade screen should look like the next time it's drawn: the last route, the
 * chart, the order book, the order type and a few flags. Values that differ by market are records
 * keyed by the market, and a market without an entry is at the default named beside the field.
 * Components read the state, and changes go through the `actions` in it, which `tradeStoreActions`
 * also hands to code that doesn't subscribe.
 */
import { MARKET_BTC_STABLE } from '#/features/markets/core/market/marketConstants';
import { TradeTab } from '#/features/markets/core/market/TradeTab';
import { type Store, storeCreate } from '#/shared/other/core/store/storeCreate';
import type { TradeChartLine } from '../chart/TradeChartLine';
import { TradeChartStyle } from '../chart/TradeChartStyle';
import { TradeChartType } from '../chart/TradeChartType';
import { TradeFormOrderType } from '../order/tradeOrderEnums';
import { TradeDepthStyle } from '../orderBook/TradeDepthStyle';
import type { TradeRoute } from '../route/TradeRoute';
import { TradeStorePerformance } from './TradeStorePerformance';

type TradeSettings = {
  /** What the trade screen showed last. */
  lastRouteV2: TradeRoute;
  /** Chart interval by market; "15" where none was chosen. */
  intervals: Record<string, string>;
  /** The user's quick intervals: the keys, in the order of the selector. */
  quickIntervals: Record<string, true>;
  chartType: TradeChartType;
  chartStyle: TradeChartStyle;
  /** Only false hides a line. */
  chartLines: { [Line in TradeChartLine]?: boolean };
  chartIsCandleCountdownEnabled: boolean;
  /** Price step of the order book by market; "0" is the market's own. */
  aggregations: Record<string, string>;
  depthStyle: TradeDepthStyle;
  performance: TradeStorePerformance;
  isFuturesDisclaimerShown: boolean;
  /** The strip of favourites in the trade screen's header. */
  isFavoritesCycleVisible: boolean;
  /** Whether that strip had something to show last time; nothing before the first time. */
  hasFavorites?: boolean;
  orderType: TradeFormOrderType;
};

type TradeActions = {
  setAggregation: (market: string, aggregation: string) => void;
  setChartIsCandleCountdownEnabled: (isEnabled: boolean) => void;
  setChartLineVisible: (line: TradeChartLine, isVisible: boolean) => void;
  setChartStyle: (style: TradeChartStyle) => void;
  setChartType: (type: TradeChartType) => void;
  setDepthStyle: (style: TradeDepthStyle) => void;
  setFavoritesCycleVisible: (isVisible: boolean) => void;
  setFuturesDisclaimerShown: () => void;
  setHasFavorites: (hasFavorites: boolean) => void;
  setInterval: (market: string, interval: string) => void;
  setLastRoute: (route: TradeRoute) => void;
  setOrderType: (type: TradeFormOrderType) => void;
  setPerformance: (performance: TradeStorePerformance) => void;
  setQuickIntervals: (intervals: string[]) => void;
};

type TradeState = TradeSettings & { actions: TradeActions };

export const tradeStore: Store<TradeState> = storeCreate(
  (set) => ({
    lastRouteV2: { market: MARKET_BTC_STABLE, mode: TradeTab.Spot },
    intervals: {},
    quickIntervals: { 15: true, '1h': true, '4h': true, '1D': true },
    chartType: TradeChartType.Chart,
    chartStyle: TradeChartStyle.Candles,
    chartLines: {},
    chartIsCandleCountdownEnabled: true,
    aggregations: {},
    depthStyle: TradeDepthStyle.Both,
    performance: TradeStorePerformance.High,
    isFuturesDisclaimerShown: false,
    isFavoritesCycleVisible: true,
    orderType: TradeFormOrderType.LimitSimple,
    actions: {
      // Makes a new record instead of writing into the old one, so whoever compares by reference
      // sees the change. The other markets keep their entries, and choosing "0" is stored like any
      // other step.
      setAggregation: (market, aggregation) =>
        set(({ aggregations }) => ({ aggregations: { ...aggregations, [market]: aggregation } })),
      setChartIsCandleCountdownEnabled: (chartIsCandleCountdownEnabled) =>
        set({ chartIsCandleCountdownEnabled }),
      // Showing a line again stores true and doesn't remove the entry; a reader must treat true
      // and a missing entry alike.
      setChartLineVisible: (line, isVisible) =>
        set(({ chartLines }) => ({ chartLines: { ...chartLines, [line]: isVisible } })),
      setChartStyle: (chartStyle) => set({ chartStyle }),
      setChartType: (chartType) => set({ chartType }),
      setDepthStyle: (depthStyle) => set({ depthStyle }),
      setFavoritesCycleVisible: (isFavoritesCycleVisible) => set({ isFavoritesCycleVisible }),
      // Goes one way: no action here sets the flag back to false.
      setFuturesDisclaimerShown: () => set({ isFuturesDisclaimerShown: true }),
      setHasFavorites: (hasFavorites) => set({ hasFavorites }),
      setInterval: (market, interval) =>
        set(({ intervals }) => ({ intervals: { ...intervals, [market]: interval } })),
      // The route is replaced whole, so a `side` or `tab` left out of the new one doesn't linger
      // from the last.
      setLastRoute: (lastRouteV2) => set({ lastRouteV2 }),
      setOrderType: (orderType) => set({ orderType }),
      setPerformance: (performance) => set({ performance }),
      // Turns the list into keys, so a duplicate counts once and an empty list leaves no quick
      // interval. JavaScript puts whole-number keys first, in ascending order, whatever the order
      // of the list: ['1h', '15', '5'] is read back as 5, 15, 1h.
      setQuickIntervals: (intervals) =>
        set({ quickIntervals: Object.fromEntries(intervals.map((key) => [key, true as const])) }),
    },
  }),
  { name: 'store.trade', version: 1 },
);

export function tradeStoreActions(): TradeActions {
  return tradeStore.getState().actions;
}
