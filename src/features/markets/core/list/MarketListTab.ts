/*
 * Ties the tabs to trade modes in both directions and decides by them which markets a tab holds. A
 * tab with a mode asks whether the market is traded in that mode; the favourites have none and go
 * by the star alone. One market can thus match several tabs.
 */
import type { EnumValue } from '#/shared/other/core/EnumValue';
import type { MarketMeta } from '../market/MarketMeta';
import { marketMetaIsTradeMode } from '../market/marketTradeMode';
import { TradeMode } from '../market/TradeMode';

/** The tabs of the market lists, as links name them. */
export const MarketListTab = {
  Favorite: 'favorite',
  Spot: 'spot',
  Margin: 'margin',
  Futures: 'futures',
  TradFi: 'tradFi',
} as const;
export type MarketListTab = EnumValue<typeof MarketListTab>;

type MarketKind = Pick<MarketMeta, 'isFutures' | 'isMargin' | 'isTradFiFutures'>;

export function marketListTabIsValid(value: unknown): value is MarketListTab {
  return Object.values<unknown>(MarketListTab).includes(value);
}

export function marketMatchesListTab(
  market: MarketKind,
  tab: MarketListTab,
  isFavorite: boolean,
): boolean {
  const mode = marketListTabIntoTradeMode(tab);
  // The star matters only without a mode. A caller that passes true lets the favourites tab accept
  // any market.
  return mode ? marketMetaIsTradeMode(market, mode) : isFavorite;
}

/**
 * A tab without an entry here is treated as the favourites by `marketMatchesListTab`.
 */
const MODES: { readonly [Tab in MarketListTab]?: TradeMode } = {
  [MarketListTab.Spot]: TradeMode.Spot,
  [MarketListTab.Margin]: TradeMode.Margin,
  [MarketListTab.Futures]: TradeMode.Futures,
  [MarketListTab.TradFi]: TradeMode.TradFi,
};

/**
 * The reverse of `MODES`; the two have to change together.
 */
const TABS = {
  [TradeMode.Spot]: MarketListTab.Spot,
  [TradeMode.Margin]: MarketListTab.Margin,
  [TradeMode.Futures]: MarketListTab.Futures,
  [TradeMode.TradFi]: MarketListTab.TradFi,
} as const;

/** Nothing for the favourites, which are traded in several modes. */
export function marketListTabIntoTradeMode(tab: MarketListTab): TradeMode | undefined {
  return MODES[tab];
}

export function tradeModeIntoMarketListTab(mode: TradeMode): MarketListTab {
  return TABS[mode];
}
