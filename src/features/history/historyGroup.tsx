import type { BotType } from '#/shared/api/core/enums/botEnums';
import type { HistoryRouteParams } from '#/shared/appMode/historyNavigate';
import type { NavigationGroup } from '#/shared/navigation/core/NavigationGroup';
import { NO_TITLE } from '#/shared/navigation/core/navigationOptions';
import { stackScreen } from '#/shared/navigation/core/stackScreen';

declare module '#/shared/navigation/core/routes' {
  interface Routes {
    History: HistoryRouteParams | undefined;
    HistoryDepositDetails: { id: string };
    HistoryDepositRefund: { id: string };
    HistoryWithdrawDetails: { id: string };
    HistoryTransferDetails: { id: string };
    HistoryCodeDetails: { id: string };
    /** Without a kind it is looked for among both. */
    HistoryEarnDetails: { id?: string; ticker: string; type?: string };
    HistoryMiningPoolRewardDetails: { id: string };
    HistorySpotOrderDetails: { id: string };
    HistoryPositionDetails: { id: string };
    /** What holding a position on the market has cost; for guests too. */
    HistoryMarketFunding: { market: string };
    HistoryBorrowDetails: { id: string };
    HistoryInstitutionalLoanDetails: { id: string };
    HistoryBotDetails: { id: string; type?: BotType };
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
    {stackScreen({
      name: 'HistoryDepositDetails',
      getComponent: () =>
        import('./money/HistoryDepositDetailsScreen').then((m) => m.HistoryDepositDetailsScreen),
    })}
    {stackScreen({
      name: 'HistoryWithdrawDetails',
      getComponent: () =>
        import('./money/HistoryWithdrawDetailsScreen').then((m) => m.HistoryWithdrawDetailsScreen),
    })}
    {stackScreen({
      name: 'HistoryTransferDetails',
      getComponent: () =>
        import('./money/HistoryTransferDetailsScreen').then((m) => m.HistoryTransferDetailsScreen),
    })}
    {stackScreen({
      name: 'HistoryCodeDetails',
      getComponent: () =>
        import('./money/HistoryCodeDetailsScreen').then((m) => m.HistoryCodeDetailsScreen),
    })}
    {stackScreen({
      name: 'HistoryDepositRefund',
      getComponent: () =>
        import('./money/HistoryDepositRefundScreen').then((m) => m.HistoryDepositRefundScreen),
      options: NO_TITLE,
    })}
    {stackScreen({
      name: 'HistoryEarnDetails',
      getComponent: () =>
        import('./products/HistoryEarnDetailsScreen').then((m) => m.HistoryEarnDetailsScreen),
    })}
    {stackScreen({
      name: 'HistoryBorrowDetails',
      getComponent: () =>
        import('./products/HistoryBorrowDetailsScreen').then((m) => m.HistoryBorrowDetailsScreen),
    })}
    {stackScreen({
      name: 'HistoryInstitutionalLoanDetails',
      getComponent: () =>
        import('./products/HistoryInstitutionalLoanDetailsScreen').then(
          (m) => m.HistoryInstitutionalLoanDetailsScreen,
        ),
    })}
    {stackScreen({
      name: 'HistoryBotDetails',
      getComponent: () =>
        import('./products/HistoryBotDetailsScreen').then((m) => m.HistoryBotDetailsScreen),
    })}
    {stackScreen({
      name: 'HistoryCognaraDetails',
      getComponent: () =>
        import('./products/HistoryCognaraDetailsScreen').then((m) => m.HistoryCognaraDetailsScreen),
    })}
    {stackScreen({
      name: 'HistoryMiningPoolRewardDetails',
      getComponent: () =>
        import('./pool/HistoryMiningPoolRewardDetailsScreen').then(
          (m) => m.HistoryMiningPoolRewardDetailsScreen,
        ),
    })}
    {stackScreen({
      name: 'HistorySpotOrderDetails',
      getComponent: () =>
        import('./trading/HistorySpotOrderDetailsScreen').then(
          (m) => m.HistorySpotOrderDetailsScreen,
        ),
    })}
    {stackScreen({
      name: 'HistoryPositionDetails',
      getComponent: () =>
        import('./trading/HistoryPositionDetailsScreen').then(
          (m) => m.HistoryPositionDetailsScreen,
        ),
    })}
    {stackScreen({
      name: 'HistoryMarketFunding',
      getComponent: () =>
        import('./trading/marketFunding/HistoryMarketFundingScreen').then(
          (m) => m.HistoryMarketFundingScreen,
        ),
    })}
  </>
);
