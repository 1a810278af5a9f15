import type { BotType } from '#/shared/api/core/enums/botEnums';
import type { NavigationGroup } from '#/shared/navigation/core/NavigationGroup';
import type { HistoryRouteParams } from './utils/historyNavigate';

declare module '#/shared/navigation/core/routes' {
  interface Routes {
    History: HistoryRouteParams | undefined;
    HistoryDepositDetails: { id: string };
    HistoryWithdrawDetails: { id: string };
    HistoryEarnDetails: { id: string; ticker: string; type: string };
    HistoryBotDetails: { id: string; type: BotType };
    HistoryCognaraDetails: { id: string };
  }
}

export const historyGroup: NavigationGroup = () => null;
