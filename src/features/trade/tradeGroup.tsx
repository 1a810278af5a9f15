/*
 * Registers the trade feature's stack screens and declares the params that each takes. The
 * declarations merge into the shared route types, so navigating to one of these names is checked
 * against them, while the group below ties the same names to their screens. A screen's module is
 * imported by a function, not at the top, so loading this group doesn't load the screens. A new
 * screen needs both its entry in `Routes` and its element in the group.
 */
import type { NavigationGroup } from '#/shared/navigation/core/NavigationGroup';
import { NO_HEADER } from '#/shared/navigation/core/navigationOptions';
import { routeScreen, stackScreen } from '#/shared/navigation/core/stackScreen';
import type { TradeIndicator } from './core/chart/TradeIndicator';
import type { TradeOrder } from './core/order/TradeOrder';
import type { TradeRouteChange } from './core/route/TradeRoute';

declare module '#/shared/navigation/core/routes' {
  interface Routes {
    /**
     * `mode` is any text here, not a `TradeMode`, since a link can fill it from its query; the
     * type doesn't promise that it is a known mode.
     */
    Chart: { market: string; mode?: string };
    ExpandChart: { market: string; mode?: string };
    Indicator: { market: string };
    IndicatorSettings: {
      indicator: TradeIndicator;
      /** The market of the preview; without one that of the last trade. */
      market?: string;
    };
    /**
     * The whole order travels in the params, whereas the position screens below are given no more
     * than an id.
     */
    TradeOrderEdit: { order: TradeOrder };
    TradePositionTpsl: { id: string };
    TradePositionCloseLimit: { id: string };
    TradePositionDetails: { id: string };
    /**
     * Both the params and the market in them may be left out, so the screen has to manage without
     * a market.
     */
    TradeCollateralBrackets: { market?: string } | undefined;
    TradeCollateralWeight: undefined;
    TradeFees: undefined;
    TradeSettings: undefined;
  }
  interface TabRoutes {
    /**
     * Trade is a tab and not a stack screen, hence the separate interface, and it has no element
     * in the group below. `useTradeRoute` reads these params: undefined counts as no change, and
     * params without a `tab` count as an opening for an order.
     */
    Trade: TradeRouteChange | undefined;
  }
}

export const tradeGroup: NavigationGroup = ({ t }) => (
  <>
    {routeScreen('Chart', () => import('./screens/chart/ChartScreen'))}
    {routeScreen('ExpandChart', () => import('./screens/chart/ExpandChartScreen'), {
      ...NO_HEADER,
      animation: 'fade',
    })}
    {routeScreen('Indicator', () => import('./screens/chart/IndicatorScreen'), {
      headerTitle: t('indicator.title'),
    })}
    {routeScreen('IndicatorSettings', () => import('./screens/chart/IndicatorSettingsScreen'))}
    {routeScreen('TradeOrderEdit', () => import('./screens/order/TradeOrderEditScreen'), {
      headerTitle: t('tradeEditOrder.title'),
    })}
    {routeScreen('TradePositionTpsl', () => import('./screens/position/TradePositionTpslScreen'), {
      headerTitle: t('modal.tpsl.title'),
    })}
    {stackScreen({
      name: 'TradePositionCloseLimit',
      // `stackScreen` is given the component itself, so the named export is picked from the
      // module; the `routeScreen` calls hand over the module's import as it is.
      getComponent: () =>
        import('./screens/position/TradePositionCloseLimit').then(
          (module) => module.TradePositionCloseLimit,
        ),
      options: { headerTitle: t('position.details.title') },
    })}
    {stackScreen({
      name: 'TradePositionDetails',
      getComponent: () =>
        import('./screens/position/PositionDetailsScreen').then(
          (module) => module.PositionDetailsScreen,
        ),
      options: { headerTitle: t('position.details.title') },
    })}
    {routeScreen(
      'TradeCollateralBrackets',
      () => import('./screens/marginTables/TradeCollateralBracketsScreen'),
      { headerTitle: t('trade.collateralBrackets.title') },
    )}
    {routeScreen(
      'TradeCollateralWeight',
      () => import('./screens/marginTables/TradeCollateralWeightScreen'),
      { headerTitle: t('trade.collateralWeight.title') },
    )}
    {routeScreen('TradeFees', () => import('./screens/TradeFeesScreen'), {
      headerTitle: t('trade.tradingFees.title'),
    })}
    {routeScreen('TradeSettings', () => import('./screens/TradeSettingsScreen'), {
      headerTitle: t('tradeSettings.title'),
    })}
  </>
);
