import type { BareRouteName } from '#/shared/navigation/core/routes';
import type { EnumValue } from '#/shared/other/core/EnumValue';

export const TradeMoreAction = {
  Alerts: 'alerts',
  Analytics: 'analytics',
  Fees: 'fees',
  Brackets: 'brackets',
  CollateralWeight: 'collateralWeight',
  /** Brings the closed strip of favourites back. */
  FavoritesShow: 'favoritesShow',
  FavoritesEdit: 'favoritesEdit',
  /** Explains the screen once more. */
  Guide: 'guide',
  Settings: 'settings',
  Support: 'support',
} as const;
export type TradeMoreAction = EnumValue<typeof TradeMoreAction>;

/** The actions that just open a screen. */
export const TRADE_MORE_ROUTES: { readonly [Action in TradeMoreAction]?: BareRouteName } = {
  [TradeMoreAction.Analytics]: 'Analytics',
  [TradeMoreAction.CollateralWeight]: 'TradeCollateralWeight',
  [TradeMoreAction.FavoritesEdit]: 'FavoriteMarkets',
  [TradeMoreAction.Fees]: 'TradeFees',
  [TradeMoreAction.Settings]: 'TradeSettings',
  [TradeMoreAction.Support]: 'Support',
};
