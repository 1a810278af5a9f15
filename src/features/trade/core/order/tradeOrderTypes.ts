import { HistoryOrderType, TradeOrderType, TradeOrderTypeTrade } from './tradeOrderEnums';

const { Market, MarginMarket, Normalization, StockMarket } = TradeOrderTypeTrade;
const { Limit, StopLimit, StopMarket } = TradeOrderTypeTrade;
const { MarginLimit, MarginStopLimit, MarginStopMarket } = TradeOrderTypeTrade;

type Numbers = readonly number[];
const MARGIN: Numbers = [
  MarginLimit,
  MarginMarket,
  MarginStopLimit,
  MarginStopMarket,
  Normalization,
];
const LIMIT: Numbers = [Limit, MarginLimit, StopLimit, MarginStopLimit];
const STOP: Numbers = [StopLimit, StopMarket, MarginStopLimit, MarginStopMarket];

export function tradeOrderTypeIsMargin(type: number): boolean {
  return MARGIN.includes(type);
}

/** Whether orders of the type carry a limit price. */
export function tradeOrderTypeIsLimit(type: number): boolean {
  return LIMIT.includes(type);
}

/** Whether orders of the type wait for a price that sets them off. */
export function tradeOrderTypeIsStop(type: number): boolean {
  return STOP.includes(type);
}

const PLAIN: Record<number, TradeOrderType | undefined> = {
  [Limit]: TradeOrderType.Limit,
  [MarginLimit]: TradeOrderType.Limit,
  [Market]: TradeOrderType.Market,
  [MarginMarket]: TradeOrderType.Market,
  [Normalization]: TradeOrderType.Market,
  [StockMarket]: TradeOrderType.Market,
  [StopLimit]: TradeOrderType.StopLimit,
  [MarginStopLimit]: TradeOrderType.StopLimit,
  [StopMarket]: TradeOrderType.StopMarket,
  [MarginStopMarket]: TradeOrderType.StopMarket,
};

export function tradeOrderTypeFromTrade(type: number): TradeOrderType | undefined {
  return PLAIN[type];
}

const HISTORY: Record<number, HistoryOrderType | undefined> = {
  [Limit]: HistoryOrderType.Limit,
  [Market]: HistoryOrderType.Market,
  [Normalization]: HistoryOrderType.Normalization,
  [StockMarket]: HistoryOrderType.MarketStock,
  [StopLimit]: HistoryOrderType.StopLimit,
  [StopMarket]: HistoryOrderType.StopMarket,
  [MarginLimit]: HistoryOrderType.MarginLimit,
  [MarginMarket]: HistoryOrderType.MarginMarket,
  [MarginStopLimit]: HistoryOrderType.MarginStopLimit,
  [MarginStopMarket]: HistoryOrderType.MarginStopMarket,
};

/** The type's name in the history and in texts; `isPlain` leaves out whether it is on margin. */
export function tradeOrderTypeIntoHistory(
  type: number,
  isPlain = false,
): HistoryOrderType | undefined {
  const history = HISTORY[type];
  return isPlain && history ? (WITHOUT_MARGIN[history] ?? history) : history;
}

const WITHOUT_MARGIN: { readonly [Type in HistoryOrderType]?: HistoryOrderType } = {
  [HistoryOrderType.MarginLimit]: HistoryOrderType.Limit,
  [HistoryOrderType.MarginMarket]: HistoryOrderType.Market,
  [HistoryOrderType.MarginStopLimit]: HistoryOrderType.StopLimit,
  [HistoryOrderType.MarginStopMarket]: HistoryOrderType.StopMarket,
};

const HISTORY_OF_PLAIN: { readonly [Type in TradeOrderType]?: HistoryOrderType } = {
  [TradeOrderType.Limit]: HistoryOrderType.Limit,
  [TradeOrderType.Market]: HistoryOrderType.Market,
  [TradeOrderType.MarketStock]: HistoryOrderType.MarketStock,
  [TradeOrderType.Normalization]: HistoryOrderType.Normalization,
  [TradeOrderType.StopLimit]: HistoryOrderType.StopLimit,
  [TradeOrderType.StopMarket]: HistoryOrderType.StopMarket,
};

/** The same for a type that doesn't tell whether it is on margin; pairs have no name there. */
export function tradeOrderTypePlainIntoHistory(type: TradeOrderType): HistoryOrderType | undefined {
  return HISTORY_OF_PLAIN[type];
}

/** The order type of a record of the history, or null for a type that the app doesn't know. */
export function tradeOrderTypeFromHistory(type: string): TradeOrderType | null {
  const plain = WITHOUT_MARGIN[type as HistoryOrderType] ?? type;
  const [match] = Object.entries(HISTORY_OF_PLAIN).find(([, history]) => history === plain) ?? [];
  return (match as TradeOrderType | undefined) ?? null;
}
