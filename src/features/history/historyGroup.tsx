import type { BotType } from '#/shared/api/core/enums/botEnums';
import type { NavigationGroup } from '#/shared/navigation/core/NavigationGroup';
import { NO_TITLE } from '#/shared/navigation/core/navigationOptions';
import { stackScreen } from '#/shared/navigation/core/stackScreen';
import type { HistoryRouteParams } from './utils/historyNavigate';

declare module '#/shared/navigation/core/routes' {
  interface Routes {
    History: HistoryRouteParams | undefined;
    HistoryDepositDetails: { id: string };
    HistoryDepositRefund: { id: string };
    HistoryWithdrawDetails: { id: string };
    HistoryTransferDetails: { id: string };
    HistoryCodeDetails: { id: string };
    HistoryEarnDetails: { id: string; ticker: string; type: string };
    HistoryMiningPoolRewardDetails: { id: string };
    HistorySpotOrderDetails: { id: string };
    HistoryPositionDetails: { id: string };
    /** What holding a position on the market has cost; for guests too. */
    HistoryMarketFunding: { market: string };
    HistoryBorrowDetails: { id: string };
    HistoryInstitutionalLoanDetails: { id: string };
    HistoryBotDetails: { id: string; type: BotType };
    HistoryCognaraDetails: { id: string };
  }
}

export const historyGroup: NavigationGroup = () => (
  <>
    {stackScreen({
      name: 'History',
      getComponent: () => import('./screens/HistoryScreen').then((m) => m.HistoryScreen),
      options: NO_TITLE,
    })}
  </>
);
