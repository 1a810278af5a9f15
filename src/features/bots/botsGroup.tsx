import type { TradeChartOrderLine } from '#/features/trade/core/chart/bridge/TradeChartOrderLine';
import type { BotRiskLevel, BotType } from '#/shared/api/core/enums/botEnums';
import type { NavigationGroup } from '#/shared/navigation/core/NavigationGroup';
import { NO_TITLE } from '#/shared/navigation/core/navigationOptions';
import { stackScreen } from '#/shared/navigation/core/stackScreen';
import { featureIsHiddenForever } from '#/shared/other/features/featureStatus';
import type { BotDetails } from './core/bot';

declare module '#/shared/navigation/core/routes' {
  interface Routes {
    BotChart: { market: string } & ({ orders: TradeChartOrderLine[] } | { bot: BotDetails });
    /** `id` is a bot to replicate; `riskLevel` is that of a chosen template. */
    BotCreate: { id?: string; market?: string; riskLevel?: BotRiskLevel; type?: BotType };
    BotDetails: { fromLiteHistory?: boolean; id: string; type?: BotType };
    BotEdit: { id: string; type: BotType };
    BotSpotDcaIncreaseInvestment: { id: string };
    BotSpotDcaManuallyBuy: { id: string };
    BotSpotGridIncreaseInvestment: { id: string };
  }
}

/** The details stay when the feature is gone: the history still leads there. */
export const botsGroup: NavigationGroup = ({ features, t }) => (
  <>
    {stackScreen({
      name: 'BotDetails',
      getComponent: () => import('./screens/BotDetailsScreen').then((m) => m.BotDetailsScreen),
      options: NO_TITLE,
    })}
    {!featureIsHiddenForever(features.tradingBot) && (
      <>
        {stackScreen({
          name: 'BotCreate',
          getId: ({ params }) => [params?.type, params?.market, params?.id].join('/'),
          getComponent: () => import('./create/BotCreateScreen').then((m) => m.BotCreateScreen),
          options: NO_TITLE,
        })}
        {stackScreen({
          name: 'BotEdit',
          getComponent: () => import('./edit/BotEditScreen').then((m) => m.BotEditScreen),
          options: NO_TITLE,
        })}
        {stackScreen({
          name: 'BotSpotGridIncreaseInvestment',
          getComponent: () =>
            import('./edit/BotSpotGridIncreaseInvestmentScreen').then(
              (m) => m.BotSpotGridIncreaseInvestmentScreen,
            ),
          options: { headerTitle: t('bots.increaseInvestment.title') },
        })}
        {stackScreen({
          name: 'BotSpotDcaIncreaseInvestment',
          getComponent: () =>
            import('./edit/BotSpotDcaIncreaseInvestmentScreen').then(
              (m) => m.BotSpotDcaIncreaseInvestmentScreen,
            ),
          options: { headerTitle: t('bots.increaseInvestment.title') },
        })}
        {stackScreen({
          name: 'BotSpotDcaManuallyBuy',
          getComponent: () =>
            import('./edit/BotSpotDcaManuallyBuyScreen').then((m) => m.BotSpotDcaManuallyBuyScreen),
          options: { headerTitle: t('bots.manuallyBuy.title') },
        })}
        {stackScreen({
          name: 'BotChart',
          getComponent: () => import('./screens/BotChartScreen').then((m) => m.BotChartScreen),
          options: NO_TITLE,
        })}
      </>
    )}
  </>
);
