/*
 * Registers the screens of the history and the parameters that each takes. The declaration types
 * the routes, and the group ties each name to a screen module. A new screen needs an entry in
 * both, and one in `historyLinks` if a link is to open it.
 */
import type { BotType } from '#/shared/api/core/enums/botEnums';
import type { HistoryRouteParams } from '#/shared/appMode/historyNavigate';
import type { NavigationGroup } from '#/shared/navigation/core/NavigationGroup';
import { routeScreen } from '#/shared/navigation/core/stackScreen';

/**
 * This merges into the shared `Routes` interface and replaces nothing there, so a route's name has
 * to be unique across the app.
 */
declare module '#/shared/navigation/core/routes' {
  interface Routes {
    /**
     * The history also opens without parameters; `historySelectionOpen` then leaves the selection
     * as it is.
     */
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
    /**
     * The id is required and the type is not: in a link the id is part of the path, while the type
     * is an optional query.
     */
    HistoryBotDetails: { id: string; type?: BotType };
    HistoryCognaraDetails: { id: string };
  }
}

/**
 * Each module is imported inside a function, so it is loaded when that function is called and not
 * along with this group. A static import of a screen here would undo that.
 */
export const historyGroup: NavigationGroup = () => (
  <>
    {routeScreen('History', () => import('./screens/HistoryScreen'))}
    {routeScreen('HistoryDepositDetails', () => import('./money/HistoryDepositDetailsScreen'))}
    {routeScreen('HistoryWithdrawDetails', () => import('./money/HistoryWithdrawDetailsScreen'))}
    {routeScreen('HistoryTransferDetails', () => import('./money/HistoryTransferDetailsScreen'))}
    {routeScreen('HistoryCodeDetails', () => import('./money/HistoryCodeDetailsScreen'))}
    {routeScreen('HistoryDepositRefund', () => import('./money/HistoryDepositRefundScreen'))}
    {routeScreen('HistoryEarnDetails', () => import('./products/HistoryEarnDetailsScreen'))}
    {routeScreen('HistoryBorrowDetails', () => import('./products/HistoryBorrowDetailsScreen'))}
    {routeScreen(
      'HistoryInstitutionalLoanDetails',
      () => import('./products/HistoryInstitutionalLoanDetailsScreen'),
    )}
    {routeScreen('HistoryBotDetails', () => import('./products/HistoryBotDetailsScreen'))}
    {routeScreen('HistoryCognaraDetails', () => import('./products/HistoryCognaraDetailsScreen'))}
    {routeScreen(
      'HistoryMiningPoolRewardDetails',
      () => import('./pool/HistoryMiningPoolRewardDetailsScreen'),
    )}
    {routeScreen(
      'HistorySpotOrderDetails',
      () => import('./trading/HistorySpotOrderDetailsScreen'),
    )}
    {routeScreen('HistoryPositionDetails', () => import('./trading/HistoryPositionDetailsScreen'))}
    {routeScreen(
      'HistoryMarketFunding',
      () => import('./trading/marketFunding/HistoryMarketFundingScreen'),
    )}
  </>
);
