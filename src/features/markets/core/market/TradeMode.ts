import type { EnumValue } from '#/shared/other/core/EnumValue';
import { TradeTab } from './TradeTab';

/** How a market is traded. */
export const TradeMode = {
  Spot: 'spot',
  Margin: 'margin',
  Futures: 'futures',
  TradFi: 'tradFi',
} as const;
export type TradeMode = EnumValue<typeof TradeMode>;

const MODE_BY_TAB: { readonly [Tab in TradeTab]?: TradeMode } = {
  [TradeTab.Spot]: TradeMode.Spot,
  [TradeTab.Margin]: TradeMode.Margin,
  [TradeTab.Futures]: TradeMode.Futures,
  [TradeTab.TradFi]: TradeMode.TradFi,
};

const TAB_BY_MODE = {
  [TradeMode.Spot]: TradeTab.Spot,
  [TradeMode.Margin]: TradeTab.Margin,
  [TradeMode.Futures]: TradeTab.Futures,
  [TradeMode.TradFi]: TradeTab.TradFi,
} as const;

/** Nothing for the tabs on which the user places no orders of their own. */
export function tradeTabIntoMode(tab: TradeTab): TradeMode | undefined {
  return MODE_BY_TAB[tab];
}

export function tradeModeIntoTab(mode: TradeMode): TradeTab {
  return TAB_BY_MODE[mode];
}

/** The mode in the paths of the order API, which knows TradFi markets as futures. */
export type TradeApiMode = Exclude<TradeMode, typeof TradeMode.TradFi>;

export function tradeModeIntoApi(mode: TradeMode): TradeApiMode {
  return mode === TradeMode.TradFi ? TradeMode.Futures : mode;
}

/** The modes in which orders stand on collateral. */
export type TradeModeCollateral = Exclude<TradeMode, typeof TradeMode.Spot>;

// Not used yet: for collateral requests that name their mode.
export function tradeModeIntoCollateralApi(
  mode: TradeMode,
): typeof TradeMode.Futures | typeof TradeMode.Margin {
  return tradeModeIsFuturesLike(mode) ? TradeMode.Futures : TradeMode.Margin;
}

export function tradeModeIsFuturesLike(mode: TradeMode): boolean {
  return mode === TradeMode.Futures || mode === TradeMode.TradFi;
}
