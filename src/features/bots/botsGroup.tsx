import type { TradeChartOrderLine } from '#/features/trade/core/chart/bridge/TradeChartOrderLine';
import type { BotRiskLevel, BotType } from '#/shared/api/core/enums/botEnums';
import type { NavigationGroup } from '#/shared/navigation/core/NavigationGroup';
import type { BotDetails } from './core/bot';

declare module '#/shared/navigation/core/routes' {
  interface Routes {
    BotChart: { market: string } & ({ orders: TradeChartOrderLine[] } | { bot: BotDetails });
    /** `id` is a bot to replicate; `riskLevel` is that of a chosen template. */
    BotCreate: { id?: string; market?: string; riskLevel?: BotRiskLevel; type: BotType };
    /** A link may come without the type. */
    BotDetails: { id: string; type?: BotType };
    BotEdit: { id: string; type: BotType };
    BotSpotDcaIncreaseInvestment: { id: string };
    BotSpotDcaManuallyBuy: { id: string };
    BotSpotGridIncreaseInvestment: { id: string };
  }
}

export const botsGroup: NavigationGroup = () => null;
