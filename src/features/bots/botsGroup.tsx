/*
 * Registers the bot screens and types the parameters of their routes. BotDetails is registered
 * whatever the feature's status, while the other screens need tradingBot not to be hidden forever.
 * Each screen sits behind a dynamic import, so its module is requested only when its loader runs.
 */
import type { TradeChartOrderLine } from '#/features/trade/core/chart/bridge/TradeChartOrderLine';
import type { BotRiskLevel, BotType } from '#/shared/api/core/enums/botEnums';
import type { NavigationGroup } from '#/shared/navigation/core/NavigationGroup';
import { routeScreen, stackScreen } from '#/shared/navigation/core/stackScreen';
import { featureIsHiddenForever } from '#/shared/other/features/featureStatus';
import type { BotDetails } from './core/bot';

/**
 * This merges into the shared Routes interface and exists for types only. A route works once its
 * name is also registered in the group below.
 */
declare module '#/shared/navigation/core/routes' {
  interface Routes {
    /**
     * The caller gives ready lines or a bot, and the market in both cases.
     */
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
    {routeScreen('BotDetails', () => import('./screens/BotDetailsScreen'))}
    {!featureIsHiddenForever(features.tradingBot) && (
      <>
        {stackScreen({
          name: 'BotCreate',
          // Missing parts become empty texts but keep their slashes: a type "a" and a market "b"
          // without an id give "a/b/". riskLevel isn't included, so two openings that differ only
          // in it share an id.
          getId: ({ params }) => [params?.type, params?.market, params?.id].join('/'),
          getComponent: () => import('./create/BotCreateScreen').then((m) => m.BotCreateScreen),
        })}
        {routeScreen('BotEdit', () => import('./edit/BotEditScreen'))}
        {routeScreen(
          'BotSpotGridIncreaseInvestment',
          () => import('./edit/BotSpotGridIncreaseInvestmentScreen'),
          { headerTitle: t('bots.increaseInvestment.title') },
        )}
        {routeScreen(
          'BotSpotDcaIncreaseInvestment',
          () => import('./edit/BotSpotDcaIncreaseInvestmentScreen'),
          { headerTitle: t('bots.increaseInvestment.title') },
        )}
        {routeScreen('BotSpotDcaManuallyBuy', () => import('./edit/BotSpotDcaManuallyBuyScreen'), {
          headerTitle: t('bots.manuallyBuy.title'),
        })}
        {routeScreen('BotChart', () => import('./screens/BotChartScreen'))}
      </>
    )}
  </>
);
