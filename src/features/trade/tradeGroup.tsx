import { t } from '#/shared/localization/t';
import type { NavigationGroup } from '#/shared/navigation/core/NavigationGroup';
import { NO_HEADER, NO_TITLE } from '#/shared/navigation/core/navigationOptions';
import { stackScreen } from '#/shared/navigation/core/stackScreen';
import type { TradeIndicator } from './core/chart/TradeIndicator';
import type { TradeOrder } from './core/order/TradeOrder';
import type { TradeRouteChange } from './core/route/TradeRoute';

declare module '#/shared/navigation/core/routes' {
  interface Routes {
    Chart: { market: string; mode?: string };
    ExpandChart: { market: string; mode?: string };
    Indicator: { market: string };
    IndicatorSettings: {
      indicator: TradeIndicator;
      /** The market of the preview; without one that of the last trade. */
      market?: string;
    };
    TradeOrderEdit: { order: TradeOrder };
    TradePositionTpsl: { id: number };
    TradePositionCloseLimit: { id: number };
    TradePositionDetails: { id: number };
    TradeCollateralBrackets: { market?: string } | undefined;
    TradeCollateralWeight: undefined;
    TradeFees: undefined;
    TradeSettings: undefined;
  }
  interface TabRoutes {
    Trade: TradeRouteChange | undefined;
  }
}

export const tradeGroup: NavigationGroup = () => (
  <>
    {stackScreen({
      name: 'Chart',
      getComponent: () =>
        import('./screens/chart/ChartScreen').then((module) => module.ChartScreen),
      options: NO_TITLE,
    })}
    {stackScreen({
      name: 'ExpandChart',
      getComponent: () =>
        import('./screens/chart/ExpandChartScreen').then((module) => module.ExpandChartScreen),
      options: { ...NO_HEADER, animation: 'fade' },
    })}
    {stackScreen({
      name: 'Indicator',
      getComponent: () =>
        import('./screens/chart/IndicatorScreen').then((module) => module.IndicatorScreen),
      options: () => ({ headerTitle: t('indicator.title') }),
    })}
    {stackScreen({
      name: 'IndicatorSettings',
      getComponent: () =>
        import('./screens/chart/IndicatorSettingsScreen').then(
          (module) => module.IndicatorSettingsScreen,
        ),
      options: NO_TITLE,
    })}
    {stackScreen({
      name: 'TradeOrderEdit',
      getComponent: () =>
        import('./screens/order/TradeOrderEditScreen').then(
          (module) => module.TradeOrderEditScreen,
        ),
      options: () => ({ headerTitle: t('tradeEditOrder.title') }),
    })}
    {stackScreen({
      name: 'TradePositionTpsl',
      getComponent: () =>
        import('./screens/position/TradePositionTpslScreen').then(
          (module) => module.TradePositionTpslScreen,
        ),
      options: () => ({ headerTitle: t('modal.tpsl.title') }),
    })}
    {stackScreen({
      name: 'TradePositionCloseLimit',
      getComponent: () =>
        import('./screens/position/TradePositionCloseLimit').then(
          (module) => module.TradePositionCloseLimit,
        ),
      options: () => ({ headerTitle: t('position.details.title') }),
    })}
    {stackScreen({
      name: 'TradePositionDetails',
      getComponent: () =>
        import('./screens/position/PositionDetailsScreen').then(
          (module) => module.PositionDetailsScreen,
        ),
      options: () => ({ headerTitle: t('position.details.title') }),
    })}
    {stackScreen({
      name: 'TradeCollateralBrackets',
      getComponent: () =>
        import('./screens/marginTables/TradeCollateralBracketsScreen').then(
          (module) => module.TradeCollateralBracketsScreen,
        ),
      options: () => ({ headerTitle: t('trade.collateralBrackets.title') }),
    })}
    {stackScreen({
      name: 'TradeCollateralWeight',
      getComponent: () =>
        import('./screens/marginTables/TradeCollateralWeightScreen').then(
          (module) => module.TradeCollateralWeightScreen,
        ),
      options: () => ({ headerTitle: t('trade.collateralWeight.title') }),
    })}
    {stackScreen({
      name: 'TradeFees',
      getComponent: () =>
        import('./screens/TradeFeesScreen').then((module) => module.TradeFeesScreen),
      options: () => ({ headerTitle: t('trade.tradingFees.title') }),
    })}
    {stackScreen({
      name: 'TradeSettings',
      getComponent: () =>
        import('./screens/TradeSettingsScreen').then((module) => module.TradeSettingsScreen),
      options: () => ({ headerTitle: t('tradeSettings.title') }),
    })}
  </>
);
